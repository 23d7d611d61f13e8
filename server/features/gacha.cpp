/*
 * Runs summoning: the lobby, the draws, the trade of pieces for a devil or for money, and a web
 * page that shows a banner's rates. Banners come from the world data, and bannersOf fits copies of
 * them to the player: what they own, when an offer ends, whether the next draw is a gift. Draws,
 * exchanges and sales look their banner up again through bannerOf, so a request names an id while
 * the price and the terms come from the server. The page has no player and reads the world data as
 * it stands.
 */
#include "game/common/labels/icons.h"
#include "game/features/gacha/draws.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/gacha/messages.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/MasterData.h"
#include "server/Server.h"
#include "server/WebSite.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/offers.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/tutorials.h"

namespace GameServer {
namespace Summoning {
namespace {

using namespace Http::Gacha;
using Http::DevilSkill::SCSkill;
namespace Define = Ashgrove::Server::Define;

// Devils that are equally likely: those named, or all of a rarity that the compendium lists.
struct Pool {
    // permille is the share of the whole pool, split evenly among its devils: 30 permille over 3
    // devils gives each a chance of 10 in 1000.
    int permille = 0, rarity = 0;
    std::vector<int> featured;
    FIELDS(permille, rarity, featured)
};

struct Banner {
    SCGacha entry;
    std::vector<Pool> pools;
    int skillPercent = 0;  // how many bring a skill along
    bool isOffer = false;  // open only as long as the offer of a summoning
    // isGift is left out here, since bannersOf works it out for each player and it is no part of
    // the content.
    FIELDS(entry, pools, skillPercent, isOffer)
    bool isGift = false;  // its next draw is the player's first
};

// content/world/gacha.json
struct World {
    std::vector<Banner> banners;
    int firstDevil = 0, firstArchetype = 0;  // of the tutorial
    std::vector<int> skills;
    std::vector<std::string> greetings;  // by the way a kind speaks
    std::string boxIsFull, featured, skillNote;
    FIELDS(banners, firstDevil, firstArchetype, skills, greetings, boxIsFull, featured, skillNote)
};

const World& worldOf(const Player& player) { return player.game->world<World>("gacha", player.language); }

// As this player sees them now. The first draw of the first one is a gift.
std::vector<Banner> bannersOf(Player& player) {
    std::vector<Banner> open;
    // Each banner is copied, because the world data is shared and the changes below hold for this
    // player alone.
    for (Banner banner : worldOf(player).banners) {
        SCGacha& entry = banner.entry;
        entry.material.own = owned(player, entry.material);
        // open holds the banners that have passed so far, so the gift goes to the first one the
        // player can see. If the first in the data is skipped, the next one gets it.
        banner.isGift = open.empty() && player.pendingTutorials.contains(Define::Tutorial::INGAME_GACHA);
        if (banner.isGift) entry.material.num = 0;
        // An offer's banner takes its end from the player's own notice, and without a notice it
        // isn't listed.
        if (banner.isOffer) {
            const auto notice = offerGachaOf(player);
            if (!notice) continue;
            entry.end_ts = notice->end_ts;
        }
        // An exchange banner disappears once the player has none of its pieces, unless
        // is_keep_piece holds it open.
        if (entry.category != Numbers::GACHA_CATEGORY_EXCHANGE || entry.is_keep_piece || entry.material.own > 0)
            open.push_back(banner);
    }
    return open;
}

// Finds the banner a request means, or refuses. The id is sought first in the world data and then
// among the player's open banners, so one that has closed gets a different code from one that
// never existed.
Banner bannerOf(Player& player, int id, bool isExchange) {
    if (player.locks.contains(isExchange ? Define::LockMenu::GACHA_DEVIL_PIECE : Define::LockMenu::GACHA))
        throw Refusal{Code::FACILITY_LOCK, "This is locked."};
    const auto isIt = [id](const Banner& banner) { return banner.entry.id == id; };
    if (std::ranges::none_of(worldOf(player).banners, isIt))
        throw Refusal{Code::GACHA_INVALID_ID, "There is no such entry."};
    const auto open = bannersOf(player);
    const auto found = std::ranges::find_if(open, isIt);
    if (found == open.end()) throw Refusal{Code::GACHA_FINISH, "It is over."};
    // Keeps a piece banner from being drawn on through execute, and a summoning banner from being
    // exchanged or sold.
    if ((found->entry.category == Numbers::GACHA_CATEGORY_EXCHANGE) != isExchange)
        throw Refusal{Code::GACHA_INVALID_TYPE, "It isn't used so."};
    return *found;
}

// Takes the given amount of the banner's material, whatever number the entry itself names: for
// draws the cost that drawsOf gives, for a sale the number of pieces.
void pay(Player& player, const SCGacha& entry, int64_t amount) {
    SCPrize cost = entry.material;
    cost.num = int(amount);
    take(player, cost);
}

// Joins the named devils with those of the pool's rarity, without removing doubles: an id that is
// in the list twice is twice as likely. Devils without a positive pictures_no are passed over.
std::vector<int> kindsOf(const Pool& pool) {
    std::vector<int> kinds = pool.featured;
    for (const auto& kind : Context::master().devil)
        if (kind->rarity == pool.rarity && kind->pictures_no > 0) kinds.push_back(kind->id);
    return kinds;
}

// Relies on roll(n) giving 0 to n - 1. The index is checked by at(), so a wrong one throws and
// never reads past the end.
template <class T>
const T& anyOf(Game& game, const std::vector<T>& all) {
    return all.at(size_t(game.roll(int(all.size()))));
}

// Walks the pools, taking each share off the roll until it falls below zero. With shares of 30,
// 170 and 800, a roll of 150 becomes 120, then -50, so the second pool is chosen.
int rollKind(Game& game, const Banner& banner) {
    int roll = game.roll(1000);
    for (const Pool& pool : banner.pools)
        if ((roll -= pool.permille) < 0) return anyOf(game, kindsOf(pool));
    // Reached when the shares add up to less than 1000 and the roll lies beyond them.
    throw Refusal{Code::GACHA_INVALID_LINEUP, "Its rates don't add up."};
}

// One that goes to the present box has no uniq yet.
std::shared_ptr<SCGachaExecDevil> summon(Player& player, const Banner& banner) {
    Game& game = *player.game;
    const World& world = worldOf(player);
    const bool isPremium = banner.entry.category == Numbers::GACHA_CATEGORY_PREMIUM;
    // A gift is the same devil with the same archetype for everyone. Otherwise the archetype is
    // rolled for premium banners, from 0 up to and including DEVIL_ARCHETYPE_CON, and is 0
    // elsewhere.
    const int kind = banner.isGift ? world.firstDevil : rollKind(game, banner);
    const int archetype = banner.isGift ? world.firstArchetype
                          : isPremium   ? game.roll(Numbers::DEVIL_ARCHETYPE_CON + 1)
                                        : 0;
    // Read before give, so that it tells how the compendium stood without this devil.
    const bool isNew = !player.compendium.contains(kind);
    const Given given = give(player, SCPrize{Numbers::PRIZE_TYPE_DEVIL, kind, 1, std::to_string(archetype)});

    const auto drawn = std::make_shared<SCGachaExecDevil>();
    // -1 stands for no extra skill, as 0 is a valid slot.
    drawn->premium_skill_idx = -1;
    const auto& slots = given.devil->BD()->skl;
    const auto slot = std::ranges::find(slots, true, &Http::Devil::SCBDDevilSkill::is_learn);
    // A gift never gets an extra skill, and the chance is rolled only if the devil has a slot
    // marked is_learn.
    if (!banner.isGift && slot != slots.end() && game.chance(banner.skillPercent)) {
        auto& own = given.devil->skl;
        std::vector<int> skills = world.skills;
        // Skills the devil already knows are dropped, so the extra one is never a double.
        std::erase_if(skills, [&](int skill) { return std::ranges::count(own, skill, &SCSkill::id) > 0; });
        drawn->premium_skill_idx = int(std::distance(slots.begin(), slot));
        // The place found in the BD's slots is used in the devil's own list, so the two must run
        // in parallel.
        own.entries().at(size_t(drawn->premium_skill_idx)) = std::make_shared<SCSkill>(anyOf(game, skills), 1);
    }
    // Copies just the devil's part of the reply, and does so after the skill is set, so that the
    // player sees it.
    static_cast<Http::Devil::SCDevil&>(*drawn) = *given.devil;
    drawn->is_new = isNew;
    // Greetings lie in rows of four, one column for each speak_type, and the kind picks one of
    // three rows. For speak_type 2 and kind 7 the row is 7 % 3 = 1, so the index is 2 + 4 = 6. The
    // last remainder wraps it round if the list is shorter.
    drawn->greeting =
        world.greetings.at(size_t(given.devil->BD()->speak_type + 4 * (kind % 3)) % world.greetings.size());
    note(player, Deed::summoned, banner.entry.category);
    return drawn;
}

void execute(Player& player, const GachaExecRequest& request, GachaExecResponse& reply) {
    const Banner banner = bannerOf(player, request.id, false);
    // A gift counts as a single draw even if the request asks for several.
    const auto draws =
        Ashgrove::Game::Gacha::drawsOf(banner.entry, banner.entry.material.own, request.multi != 0 && !banner.isGift);
    // Free draws are refused when the box lacks room. The other categories go on, and what doesn't
    // fit is reported below by its uniq of 0.
    if (banner.entry.category == Numbers::GACHA_CATEGORY_FREE &&
        !hasRoom(player, {Numbers::PRIZE_TYPE_DEVIL, 0, draws.num, {}}))
        throw Refusal{Code::GACHA_STOCK_OVER, "The box is full."};
    pay(player, banner.entry, draws.cost);
    for (int i = 0; i < draws.num; ++i)
        if (reply.devils.entries().emplace_back(summon(player, banner))->uniq == 0)
            reply.use_present_msg = worldOf(player).boxIsFull;
    // Ending the tutorial is what stops bannersOf from marking a gift again. A gift brings no
    // offer, even on a premium banner.
    if (banner.isGift)
        endTutorial(player, Define::Tutorial::INGAME_GACHA);
    else if (banner.entry.category == Numbers::GACHA_CATEGORY_PREMIUM)
        reply.offer = makeOffer(player, "summon");
    // Asked after makeOffer, so that an offer this draw has just brought can be in the reply.
    reply.ofr_gch = offerGachaOf(player);
    reply.usr = usr(player);
}

// Works in whole numbers, so nothing is rounded: 15 gives "1.5%" and 1000 gives "100.0%".
std::string percent(int permille) { return std::to_string(permille / 10) + '.' + std::to_string(permille % 10) + '%'; }

std::string lineupOf(const World& world, const Banner& banner) {
    using namespace Ashgrove::Common::Static;
    std::string page = "<h1>" + banner.entry.name + "</h1>";
    for (const Pool& pool : banner.pools) {
        // A pool with named devils gets the featured title, and the others are headed by their
        // rarity in stars.
        const std::string title = pool.featured.empty() ? "★" + std::to_string(pool.rarity) : world.featured;
        page += "<article><h2>" + title + "　" + percent(pool.permille) + "</h2><div class=\"faces\">";
        for (const int id : kindsOf(pool)) {
            const auto& kind = Context::FindDevil(id);
            page += "<figure><img src=\"{pictures}" + GetImageFilePath(Icon::DevilSmall, kind->img) + "\">" +
                    kind->name + "</figure>";
        }
        page += "</div></article>";
    }
    return page + "<p>" + world.skillNote + std::to_string(banner.skillPercent) + "%</p>";
}

void openLobby(Player& player, const GachaRequest&, GachaResponse& reply) {
    for (const Banner& banner : bannersOf(player))
        reply.gachas.entries().push_back(std::make_shared<SCGacha>(banner.entry));
    reply.igt = igt(player, {Define::Tutorial::INGAME_GACHA});
    // The lesson on exchanging waits until there is none on summoning to show, and needs a piece
    // in hand and an open exchange.
    if (!reply.igt && !player.pieces.empty() && !player.locks.contains(Define::LockMenu::GACHA_DEVIL_PIECE))
        reply.igt = igt(player, {Define::Tutorial::INGAME_EXCHANGE});
    reply.usr = usr(player);
}

void exchange(Player& player, const ExchangeExecRequest& request, ExchangeExecResponse& reply) {
    // The id of the banner's material is also the kind of devil it turns into. Unlike a paid draw,
    // an exchange needs room in the box, and this is checked before the pieces are taken.
    const SCGacha entry = bannerOf(player, request.id, true).entry;
    if (isBoxFull(player)) throw Refusal{Code::GACHA_STOCK_OVER, "The box is full."};
    take(player, entry.material);
    reply.devil = addDevil(player, makeDevil(entry.material.id));
}

void sell(Player& player, const ExchangeSellRequest& request, ExchangeSellResponse& reply) {
    const SCGacha entry = bannerOf(player, request.id, true).entry;
    // Sells all the pieces at once. With none in hand it still asks for one, so that an empty sale
    // isn't a payment of 0. The entry was copied before payment, so the price below still rests on
    // the full count.
    pay(player, entry, std::max(entry.material.own, 1));
    give(player, macca(int(std::min<int64_t>(Ashgrove::Game::Gacha::salePriceOf(entry), INT_MAX))));
    reply.usr = usr(player);
}

// Gives nothing for an unknown id. A banner that is closed to some players can still be shown, as
// no player is asked about.
std::optional<std::string> lineupPage(Game& game, int id, Language language) {
    const Rules rules(language);
    const World& world = game.world<World>("gacha", language);
    for (const Banner& banner : world.banners)
        if (banner.entry.id == id) return WebSite(game.content, {}).framed(lineupOf(world, banner), language);
    return {};
}

}  // namespace
}  // namespace Summoning

// The page's handler keeps a reference to the game, which therefore has to outlive the server's
// use of it.
void addGacha(Server& server, Game& game) {
    server.on<Http::Gacha::GachaRequest>(&Summoning::openLobby);
    server.on<Http::Gacha::GachaExecRequest>(&Summoning::execute);
    server.on<Http::Gacha::ExchangeExecRequest>(&Summoning::exchange);
    server.on<Http::Gacha::ExchangeSellRequest>(&Summoning::sell);
    server.onPage("webview/GachaLineupView.do",
                  [&game](int id, Language language) { return Summoning::lineupPage(game, id, language); });
}

}  // namespace GameServer
