/*
 * Runs the growing of devils: enhancing with materials, evolving to the next rarity, awakening,
 * and the hub that points to their tutorials. The handlers that act first check the devil, its
 * materials and the price, then take payment, and only then change the devil. Prices for enhancing
 * and evolving are worked out from the same terms that the opening requests send, so what is shown
 * and what is charged rest on the same tables. Practice devils are registered at the start, and
 * payForGrowth waives the price for them.
 */
#include "game/features/growth/awakening.h"
#include "game/features/growth/enhancing.h"
#include "game/features/growth/evolving.h"
#include "game/http/define/Facility.h"
#include "game/http/define/Item.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/growth.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/facilities.h"
#include "server/growth.h"
#include "server/prizes.h"
#include "server/stock.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

namespace Define = Ashgrove::Server::Define;
namespace Awakening = Growth::Awakening;
namespace Enhancing = Growth::Enhancing;
namespace Evolving = Growth::Evolving;
using namespace Define::Tutorial;

// The numbers of growing, read from the world data and the same for all players of a language.
struct GrowthWorld {
    Array<int> enhance_costs, evolve_costs, material_exp;  // by rarity
    int race_bns = 0, lv_bns = 0;
    // great_percent is applied to the whole experience, so 150 means half as much again, and the
    // default of 100 adds nothing.
    int great_chance = 0, great_percent = 100;
    int lesson_base = 0, lesson_material = 0;    // kinds of rarity 1
    Http::LoginBonus::SCLoginBonusLimited card;  // gets a stamp for the first evolution of a day
    FIELDS(enhance_costs, evolve_costs, material_exp, race_bns, lv_bns, great_chance, great_percent, lesson_base,
           lesson_material, card)
};

// A player's progress on the card. stampCard binds the two fields by position, so their order here
// matters.
struct EvolutionCard {
    static constexpr const char* savedAs = "evolution_card";
    int stamps = 0, lastDay = 0;
    FIELDS(stamps, lastDay)
};

const GrowthWorld& growthWorld(const Player& player) {
    return player.game->world<GrowthWorld>("growth", player.language);
}

// Serves both the opening requests and the acting ones, since a cost can't be worked out without
// the table and the discount that are filled in here.
void fillPrices(const Player& player, const Array<int>& costs, Http::Growth::PricedResponse& reply) {
    fillStock(player, reply);
    reply.money = std::make_shared<Http::Item::SCItem>();
    reply.money->id = Define::Item::GOLD;
    reply.money->num = player.macca;
    reply.cost_tbl = costs;
    reply.fac_discount = facilityBonus(player, Define::Facility::BUILDUP);
}

void fillTerms(const Player& player, Enhancing::Terms& terms) {
    const GrowthWorld& world = growthWorld(player);
    fillPrices(player, world.enhance_costs, terms);
    terms.rare_tbl = world.material_exp;
    terms.race_bns = world.race_bns;
    terms.lv_bns = world.lv_bns;
}

// Growing the tutorial's devils is free, and ends it. Says whether it was that.
bool payForGrowth(Player& player, int lock, int tutorial, const Growth::Selection& selection, std::optional<int> cost) {
    // The order counts: a locked facility refuses even practice, and so does a rarity without a
    // price. Practice then returns before anything is taken.
    refuseIfLocked(player, lock);
    if (!cost) throw Refusal{Code::DATA_NOT_EXIST, "There is no price for this rarity."};
    if (practise(player, tutorial, selection)) return endTutorial(player, tutorial);
    take(player, macca(*cost));
    return false;
}

// Tells whether the tutorial of evolving has something to work with among the player's own devils.
bool hasRipeDevil(const Player& player) { return std::ranges::any_of(player.devils, Evolving::isReady); }

// Compares each part by itself with what is owned, so a price should name an item once. An empty
// price can be paid by anyone.
bool canPay(const Player& player, const Awakening::Price& price) {
    return std::ranges::all_of(price, [&](const SCPrize& part) { return owned(player, part) >= part.num; });
}

// Its tutorial brings all that its devil needs, once.
bool canPractiseAwakening(const Player& player) {
    // The first time it is true whatever the player owns, because openAwakening hands out the
    // materials. After that the player must own the price of the lesson's devil, without a scroll.
    return !hasEverPractised(player, INGAME_BUILDUP_AWAKEN) ||
           canPay(player, Awakening::priceOf(*makeDevil(growthWorld(player).lesson_base), false));
}

void openHub(Player& player, const Http::Buildup::BuildupRequest&, Http::Buildup::BuildupResponse& reply) {
    using namespace Define::LockMenu;
    // Gives no hint for a locked facility, so the player isn't sent to a closed door.
    const auto unlessLocked = [&](int lock, int tutorial) {
        return player.locks.contains(lock) ? nullptr : igt(player, {tutorial});
    };
    reply.facility = facilityOf(player, Define::Facility::BUILDUP);
    reply.igt = unlessLocked(FACILITY_BUILDUP_ENHANCE, INGAME_BUILDUP);  // it sends them there
    reply.igt_skill = unlessLocked(FACILITY_BUILDUP_SKILL, INGAME_BUILDUP_LEARN);
    // igt_skill is empty when locked or when there is nothing to teach, so it is tested before its
    // prefix is changed.
    if (reply.igt_skill && hasPractisedPoints(player)) reply.igt_skill->prfx += "again";
    reply.igt_maga = unlessLocked(FACILITY_BUILDUP_MAGATAMA, INGAME_BUILDUP_MAGATAMA);
    // Evolving is taught after enhancing, so its hint is held back while that tutorial is pending.
    if (!player.pendingTutorials.contains(INGAME_BUILDUP_ENHANCE))
        reply.igt_evo = unlessLocked(FACILITY_BUILDUP_EVOLVE, INGAME_BUILDUP_EVOLVE);
    // Relies on the ids from INGAME_BUILDUP to INGAME_BUILDUP_MAGATAMA following one another. What
    // is no longer pending counts as finished.
    for (int tutorial = INGAME_BUILDUP; tutorial <= INGAME_BUILDUP_MAGATAMA; ++tutorial)
        if (!player.pendingTutorials.contains(tutorial)) reply.finished_tutorial_id.entries().push_back(tutorial);
}

void enhance(Player& player, const Http::Enhance::EnhanceExecRequest& request,
             Http::Enhance::EnhanceExecResponse& reply) {
    // The terms have to be filled before the stock and the cost are made from them.
    Enhancing::Terms terms;
    fillTerms(player, terms);
    const Growth::Stock stock(terms, Enhancing::ITEM_TYPE);
    const auto selection = selectionOf(player, request, Enhancing::ITEM_TYPE, Enhancing::SLOTS);
    // Checked before payment, so a devil that can't grow costs the player nothing.
    if (Enhancing::refuseBase(stock.duties, *selection.base))
        throw Refusal{Code::CARD_EXP_ADD_ERROR, "It is at its top level."};
    payForGrowth(player, Define::LockMenu::FACILITY_BUILDUP_ENHANCE, INGAME_BUILDUP_ENHANCE, selection,
                 Enhancing::Cost(terms, selection));

    // Worked out while the materials are still there, as consume uses them up below.
    const int exp = Enhancing::PlusExp(terms, stock, selection);
    reply.success = player.game->chance(growthWorld(player).great_chance);
    // Multiplies before it divides, so that the fraction is lost once, at the end: 125 at 150
    // percent is 18750 / 100 = 187.
    gainExp(*selection.base, reply.success ? exp * growthWorld(player).great_percent / 100 : exp);
    consume(player, selection);
    note(player, Deed::enhanced, selection.base->id);
    reply.result_devil = selection.base;
    reply.money = player.macca;
}

// Gives the card with its new stamp, or nothing if the card is full or has had today's stamp.
std::shared_ptr<Http::LoginBonus::SCLoginBonusLimited> stampCard(Player& player, const DevilPointer& evolved) {
    const auto card = std::make_shared<Http::LoginBonus::SCLoginBonusLimited>(growthWorld(player).card);
    // These are references into the player's state, so the changes below stay with the player.
    auto& [stamps, lastDay] = player.state<EvolutionCard>();
    const int today = player.game->clock.today();
    // A full card is tested first and leaves lastDay as it was. The exchange then stores today and
    // compares the day that was there before, so a second evolution on the same day stops here.
    if (size_t(stamps) >= card->items.size() || std::exchange(lastDay, today) == today) return nullptr;
    // Days count from 1 and items from 0: with 2 stamps so far, day becomes 3 and the present is
    // items[2].
    card->day = ++stamps;
    card->devil = evolved;
    sendPresent(player, *card->items[size_t(card->day - 1)], card->title);
    return card;
}

void evolve(Player& player, const Http::Evolve::EvolveExecRequest& request, Http::Evolve::EvolveExecResponse& reply) {
    const DevilPointer base = heldDevil(player, request.base_devil);
    if (!Evolving::isReady(*base))
        throw Refusal{
            // At the top rarity the limit is the reason given, and below it the level is.
            base->rarity >= Evolving::TOP_RARITY ? Code::CARD_CANNOT_EVOLVE_LIMIT : Code::CARD_CANNOT_EVOLVE_LEVEL,
            "It can't evolve."};
    // A devil takes as many materials as it has stars: one of rarity 3 needs 3 slots filled.
    const auto selection = selectionOf(player, request, Evolving::ITEM_TYPE, size_t(base->rarity));
    const auto isRefused = [&](const DevilPointer& material) {
        return Evolving::refuseMaterial({}, selection, *material).has_value();
    };
    // isFull is asked first, because isRefused looks into the devil of every slot.
    if (!selection.isFull() || std::ranges::any_of(selection.slots, isRefused))
        throw Refusal{Code::CARD_CANNOT_EVOLVE_LESS, "It takes as many of its rarity as it has stars."};
    Evolving::Terms terms;
    fillPrices(player, growthWorld(player).evolve_costs, terms);
    // Paid before the rarity goes up, since the cost is that of the rarity the devil is leaving.
    const bool isPractice = payForGrowth(player, Define::LockMenu::FACILITY_BUILDUP_EVOLVE, INGAME_BUILDUP_EVOLVE,
                                         selection, Evolving::Cost(terms, base));

    consume(player, selection);
    // The devil starts again at level 1 of the new rarity, and refresh comes last so that it works
    // from the new values.
    ++base->rarity;
    base->lv = 1;
    base->exp = 0;
    refresh(*base);
    note(player, Deed::evolved, base->id);
    reply.result_devil = base;
    reply.money = player.macca;
    // Practice earns no stamp, and so leaves the day's stamp for a real evolution.
    if (!isPractice) reply.limited_bonus = stampCard(player, base);
}

// The tutorial waits until the player has found a material.
void openAwakening(Player& player, const Http::Awaken::AwakenRequest&, Http::Awaken::AwakenResponse& reply) {
    const auto isHeld = [](const Http::Item::SCItem& material) { return material.num > 0; };
    if (std::ranges::any_of(awakeItemsOf(player), isHeld)) {
        // Has to be read before beginPractice, which may change the answer.
        const bool isFirst = !hasEverPractised(player, INGAME_BUILDUP_AWAKEN);
        beginPractice(player, INGAME_BUILDUP_AWAKEN, reply);
        // beginPractice has put the lesson's devils into the reply. The first time, the player is
        // given the price of awakening each of them, without a scroll.
        if (isFirst)
            for (const int64_t pupil : reply.tut_ingr_devils)
                for (const SCPrize& material : Awakening::priceOf(*findDevil(player, pupil), false))
                    give(player, material);
    } else {
        reply.igt = igt(player, {INGAME_BUILDUP_AWAKEN_NG});
    }

    // Filled after the gifts, so that the lists already contain them.
    fillStock(player, reply);
    const SCPrize scroll = Awakening::scroll();
    reply.item = awakeItemsOf(player);
    // The scroll goes behind the materials, at the end of the list.
    reply.item.entries().push_back(std::make_shared<Http::Item::SCItem>(scroll.id, owned(player, scroll)));
    reply.awaken_bonus = awakenBonus;
}

void awaken(Player& player, const Http::Awaken::AwakenExecRequest& request, Http::Awaken::AwakenExecResponse& reply) {
    refuseIfLocked(player, Define::LockMenu::FACILITY_BUILDUP_AWAKEN);
    // Noted before the tutorial can end below, while the practice devils are still known as such.
    const bool isPractice = std::ranges::count(practiceDevils(player, INGAME_BUILDUP_AWAKEN), request.devil) > 0;
    const DevilPointer devil = ownDevil(player, request.devil);
    if (Awakening::refuseBase(dutiesOf(player), *devil))
        throw Refusal{devil->is_awk ? Code::CARD_CANNOT_AWAKE_ALREADY_AWAKE : Code::CARD_CANNOT_AWAKE_GATE_PLAYING,
                      "It can't awaken."};
    const Awakening::Price price = Awakening::priceOf(*devil, request.use_scroll != 0);
    // The whole price is checked before any part is taken, so a player who lacks one part doesn't
    // lose the others.
    if (!canPay(player, price))
        throw Refusal{request.use_scroll ? Code::CARD_NOT_HAVE_AWAKEN_SECRET_TICKET
                                         : Code::CARD_ENHANCE_MATERIAL_ITEMS_INSUFFICIENT,
                      "The player hasn't what it takes."};

    for (const SCPrize& part : price) take(player, part);
    // Awakening a devil of one's own ends the tutorial too, if what is left no longer pays for the
    // lesson. This is why it comes after the payment.
    if (isPractice || !canPractiseAwakening(player)) endTutorial(player, INGAME_BUILDUP_AWAKEN);
    endTutorial(player, INGAME_BUILDUP_AWAKEN_NG);
    // Set before refresh, so that the devil is worked out anew as an awakened one.
    devil->is_awk = true;
    refresh(*devil);
    note(player, Deed::awakened, devil->id);
    reply.result_devil = devil;
}

}  // namespace

void addGrowthHub(Server& server, Game& game) {
    // Each practice names how to make its devils, first the ones to grow and then the materials.
    // They are made when asked for, from the world data in the player's language.
    addPractice(game, INGAME_BUILDUP_ENHANCE, [](const Player& player) {
        const GrowthWorld& world = growthWorld(player);
        return Practice{{makeDevil(world.lesson_base)}, {makeDevil(world.lesson_material)}};
    });
    addPractice(
        game, INGAME_BUILDUP_EVOLVE,
        [](const Player& player) {
            const GrowthWorld& world = growthWorld(player);
            // The lesson's devil has rarity 1 and is made at that rarity's top level, so that it
            // is ready to evolve.
            const int top = Ashgrove::Common::Context::GetDevilMaxLevel(1);
            return Practice{{makeDevil(world.lesson_base, top)}, {makeDevil(world.lesson_material)}};
        },
        hasRipeDevil);
    // This practice has no devils as materials, since awakening is paid for with items.
    addPractice(
        game, INGAME_BUILDUP_AWAKEN,
        [](const Player& player) { return Practice{{makeDevil(growthWorld(player).lesson_base)}}; },
        canPractiseAwakening);
    game.onLogin.push_back([](Player& player) {
        for (auto& stone : player.stones) refresh(stone);
        std::ranges::for_each(player.devils, renewAwakening);
    });

    server.on<Http::Buildup::BuildupRequest>(openHub);
    // Practice begins before the terms are filled, so that the devils it brings are in the stock
    // sent along.
    server.on<Http::Enhance::EnhanceRequest>([](Player& player, const auto&, auto& reply) {
        beginPractice(player, INGAME_BUILDUP_ENHANCE, reply);
        fillTerms(player, reply);
    });
    server.on<Http::Evolve::EvolveRequest>([](Player& player, const auto&, auto& reply) {
        beginPractice(player, INGAME_BUILDUP_EVOLVE, reply);
        fillPrices(player, growthWorld(player).evolve_costs, reply);
    });
    server.on<Http::Enhance::EnhanceExecRequest>(enhance);
    server.on<Http::Evolve::EvolveExecRequest>(evolve);
    server.on<Http::Awaken::AwakenRequest>(openAwakening);
    server.on<Http::Awaken::AwakenExecRequest>(awaken);
}

}  // namespace GameServer
