/*
 * Lets a player set, remove, enhance and sell stones. A stone lies either in player.stones or in
 * the mgtms of a devil, and setting and removing move it between the two. Setting, removing and
 * enhancing pass checkStoneWork before they change anything, and the last two are priced from the
 * same terms that the opening screen sends. While the tutorial's stone is lent, work on it is free
 * and it can't be sold.
 */
#include "game/features/magatama/rules.h"
#include "game/http/define/Facility.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/event/records.h"
#include "game/http/master/growth.h"
#include "game/http/master/master.h"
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
namespace StoneRules = Ashgrove::Game::Magatama;
namespace StoneMessages = Http::Magatama;

struct StoneWorld {
    int event_discount = 0;  // per cent off enhancing
    int boost_chance = 0;    // that an incense adds to a true upgrade's
    int lesson_stone = 0;    // its kind
    int many_stones = 0;     // from which on selling is explained
    FIELDS(event_discount, boost_chance, lesson_stone, many_stones)
};

const StoneWorld& stoneWorld(const Player& player) { return player.game->world<StoneWorld>("magatama"); }

// Null means that no devil wears it, which is how the callers tell a stone in the stock.
DevilPointer wearerOf(const Player& player, int64_t stone) {
    for (const auto& devil : player.devils)
        if (std::ranges::count(devil.mgtms, stone, &StoneMessages::SCMagatama::uniq) > 0)
            return findDevil(player, devil.uniq);
    return nullptr;
}

// The newest devil that can wear the tutorial's stone without losing one of its own.
DevilPointer lessonWearer(const Player& player) {
    StoneMessages::SCMagatama stone;
    stone.id = stoneWorld(player).lesson_stone;
    const auto busy = devilsInDungeon(player);
    // Counts down with an unsigned index: three devils are visited as 2, 1, 0, and an empty list
    // not at all.
    for (size_t i = player.devils.size(); i-- > 0;) {
        const DevilPointer& devil = player.devils[i];
        const StonePointer worn = devil->equippedMaga(stone.BD()->part);
        // A devil that wears the lesson's own stone counts as free, because lessonStone takes that
        // stone off when the lesson begins.
        const bool isFree = !worn || worn->uniq == player.state<StoneLesson>().stone;
        if (isFree && std::ranges::count(busy, devil->uniq) == 0) return devil;
    }
    return nullptr;
}

bool learnsStones(const Player& player) {
    return player.pendingTutorials.contains(Define::Tutorial::INGAME_BUILDUP_MAGATAMA) &&
           !player.locks.contains(Define::LockMenu::FACILITY_BUILDUP_MAGATAMA);
}

// The stone must not refer to an entry of devil.mgtms, since std::erase moves those entries while
// it still compares with it.
void takeOff(Player& player, Http::Devil::SCDevil& devil, const StonePointer& stone) {
    std::erase(devil.mgtms.entries(), stone);
    player.stones.entries().push_back(stone);
    refresh(devil);
}

// The tutorial begins with its stone in the stock and on its first level, also when it was broken off before.
int64_t lessonStone(Player& player) {
    // A reference, so the number of a newly added stone is kept in the player's state.
    int64_t& uniq = player.state<StoneLesson>().stone;
    // Taking it off comes first: a worn stone isn't in the stock, and the next check would add a
    // second one.
    if (const DevilPointer wearer = wearerOf(player, uniq)) takeOff(player, *wearer, ownStone(player, uniq));
    if (std::ranges::count(player.stones, uniq, &StoneMessages::SCMagatama::uniq) == 0)
        uniq = addStone(player, stoneWorld(player).lesson_stone)->uniq;
    const StonePointer stone = ownStone(player, uniq);
    stone->lv = 1;
    refresh(*stone);
    return uniq;
}

void fillStoneTerms(const Player& player, StoneMessages::MagatamaResponse& terms) {
    using namespace Define::Game;
    const auto announce = [&](int type, int value, int64_t end) {
        terms.notifications.entries().push_back(
            std::make_shared<Http::Home::SCNotification>(type, "", value, true, false, "", end));
    };
    terms.fac_discount = facilityBonus(player, Define::Facility::BUILDUP);
    // The player's own boost and an open event announce the same type with the value 100; they
    // differ in when they end.
    if (isBoosted(player, ITEM_EFFECT_MAGATAMA_FREE))
        announce(NOTIFICATION_TYPE_MAGATAMA_RELEASE, 100, player.boosts.at(ITEM_EFFECT_MAGATAMA_FREE));
    for (const auto& event : Ashgrove::Common::Context::GetOpenEvent(player.game->clock.now())) {
        if (event->event_type == EVENT_TYPE_MAGATAMA_RELEASE)
            announce(NOTIFICATION_TYPE_MAGATAMA_RELEASE, 100, event->term_end);
        if (event->event_type == EVENT_TYPE_MAGATAMA_DISCOUNT)
            announce(NOTIFICATION_TYPE_MAGATAMA_DISCOUNT, stoneWorld(player).event_discount, event->term_end);
    }
}

StoneRules::Prices pricesFor(const Player& player) {
    StoneMessages::MagatamaResponse terms;
    // The terms are filled by the same function as for the screen's reply, so that the charge and
    // the screen follow the same discounts.
    fillStoneTerms(player, terms);
    return StoneRules::Prices::at(player.game->clock.now(), terms);
}

void payForStone(Player& player, const StonePointer& stone, std::optional<int> price) {
    // Stands before the price check, so a lent stone needs no price at all.
    if (stone->uniq == lentStone(player)) return;
    if (!price) throw Refusal{Code::DATA_NOT_EXIST, "There is no price for this stone."};
    take(player, macca(*price));
}

void checkStoneWork(const Player& player, const DevilPointer& wearer) {
    refuseIfLocked(player, Define::LockMenu::FACILITY_BUILDUP_MAGATAMA);
    // The wearer is null for a stone in the stock, and then the lock is all that counts.
    if (wearer && std::ranges::count(devilsInDungeon(player), wearer->uniq) > 0)
        throw Refusal{Code::CARD_CANNOT_COMBINE_GATE_PLAYING, "The devil is in the gate dungeon."};
}

void openStones(Player& player, const StoneMessages::MagatamaRequest&, StoneMessages::MagatamaResponse& reply) {
    using namespace Define::Tutorial;
    if (learnsStones(player)) {
        // Must come before fillStock and the copy of player.stones below, because it may add a
        // stone, take one off a devil and reset its level.
        reply.in_game_tutorial_mgtm = lessonStone(player);
        reply.igt = igt(player, {INGAME_BUILDUP_MAGATAMA});
        if (reply.igt) reply.tut_ingr_devils = {lessonWearer(player)->uniq};
    } else if (int(player.stones.size()) >= stoneWorld(player).many_stones) {
        reply.igt = igt(player, {INGAME_MAGATAMA_SET_EFFECT, INGAME_MAGATAMA_SELL});
    } else {
        reply.igt = igt(player, {INGAME_MAGATAMA_SET_EFFECT});
    }
    fillStock(player, reply);
    fillStoneTerms(player, reply);
    reply.mgtm_max = player.stoneRoom;
    reply.mgtms = player.stones;
    reply.new_mgtms.entries().assign(player.newStones.begin(), player.newStones.end());
    reply.money = std::make_shared<Http::Item::SCItem>(Define::Item::GOLD, player.macca);
}

void setStone(Player& player, const StoneMessages::MagatamaSetRequest& request,
              StoneMessages::MagatamaSetResponse& reply) {
    const DevilPointer devil = ownDevil(player, request.devil_uniq);
    const StonePointer stone = ownStone(player, request.mgtm);
    checkStoneWork(player, devil);
    if (stone->part != request.part) throw Refusal{Code::MAGATAMA_NOT_MATCH, "It is made for another part."};
    if (wearerOf(player, stone->uniq)) throw Refusal{Code::MAGATAMA_ANOTHER_DEVIL_EQUIPPED, "A devil wears it."};
    takeFromStock(player, stone);
    // The stone worn on that part until now isn't put back in the stock. A player who wants to
    // keep it has to have it removed first, which has its price.
    std::erase(devil->mgtms.entries(), devil->equippedMaga(stone->part));
    devil->mgtms.entries().push_back(stone);
    refresh(*devil);
    note(player, Deed::stoneSet, stone->id);
    reply.result_devil = devil;
}

void removeStone(Player& player, const StoneMessages::MagatamaRemoveRequest& request,
                 StoneMessages::MagatamaRemoveResponse& reply) {
    const DevilPointer devil = ownDevil(player, request.devil_uniq);
    const StonePointer stone = devil->equippedMaga(request.part);
    checkStoneWork(player, devil);
    if (!stone) throw Refusal{Code::MAGATAMA_NOT_HAVE, "It wears none there."};
    // Paid before the stone comes off, so a refusal for want of a price leaves it on the devil.
    payForStone(player, stone, pricesFor(player).RemoveCost(*stone));
    takeOff(player, *devil, stone);
    reply.result_devil = devil;
    reply.makka = player.macca;
}

void enhanceStone(Player& player, const StoneMessages::MagatamaEnhanceRequest& request,
                  StoneMessages::MagatamaEnhanceResponse& reply) {
    const StonePointer stone = ownStone(player, request.mgtm);
    const DevilPointer wearer = wearerOf(player, stone->uniq);
    checkStoneWork(player, wearer);
    if (StoneRules::isAtTopLevel(*stone)) throw Refusal{Code::MAGATAMA_MAX_LEVEL, "It is at its top level."};
    // The price is for the try: it is paid before the chance is drawn, and a failure gives nothing
    // back.
    payForStone(player, stone, pricesFor(player).EnhancePrice(*stone));

    int chance = Ashgrove::Common::Context::GetMagatamaTrueUpgradeProbability(StoneRules::rarityOf(*stone), stone->lv);
    // The chance counts for a true upgrade alone, as others succeed without a draw. From 30, with
    // a boost_chance of 20, it becomes 50.
    if (isBoosted(player, Define::Game::ITEM_EFFECT_MAGATAMA_ENHANCE)) chance += stoneWorld(player).boost_chance;
    reply.success = !StoneRules::isTrueUpgrade(*stone) || player.game->chance(chance);
    if (reply.success) ++stone->lv;
    refresh(*stone);
    if (wearer) refresh(*wearer);
    // Noted after a failed try too.
    note(player, Deed::stoneEnhanced, stone->id);
    reply.result_mgtm = stone;
    reply.result_devil = wearer;
    reply.makka = player.macca;
}

// One that is named twice isn't the player's any more the second time.
void sellStones(Player& player, const StoneMessages::MagatamaSellRequest& request,
                StoneMessages::MagatamaSellResponse& reply) {
    for (const int64_t uniq : request.mgtms) {
        const StonePointer stone = ownStone(player, uniq);
        // takeFromStock both tests and removes: it fails for a stone that isn't in the stock, such
        // as a worn one. The lent one is refused before that call and so stays there.
        if (uniq == lentStone(player) || !takeFromStock(player, stone))
            throw Refusal{Code::MAGATAMA_CANNOT_SOLD, "It is lent, or a devil wears it."};
        reply.price += stone->prc;
    }
    // Paid once for the whole list: stones priced 100 and 250 give 350.
    give(player, macca(reply.price));
}

}  // namespace

void addMagatama(Server& server, Game& game) {
    // openStones follows lessonWearer's pointer when it gives this lesson, so the condition has to
    // demand such a devil.
    game.part<LessonConditions>()[Define::Tutorial::INGAME_BUILDUP_MAGATAMA] = [](const Player& player) {
        return lessonWearer(player) != nullptr;
    };
    server.on<StoneMessages::MagatamaRequest>(openStones);
    server.on<StoneMessages::MagatamaSetRequest>(setStone);
    server.on<StoneMessages::MagatamaRemoveRequest>(removeStone);
    server.on<StoneMessages::MagatamaEnhanceRequest>(enhanceStone);
    server.on<StoneMessages::MagatamaSellRequest>(sellStones);
    server.on<StoneMessages::MagatamaCheckedRequest>([](Player& player, const auto& request, auto&) {
        for (const int64_t uniq : request.chk_mgtms) player.newStones.erase(uniq);
    });
}

}  // namespace GameServer
