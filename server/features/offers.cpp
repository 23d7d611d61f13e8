/*
 * Shows players timed pack offers, a growth offer and a gacha notice, and sells the packs. What
 * can be offered comes from the world data "offers" in the player's language, while OffersMade
 * keeps what a player was given and has bought. makeOffer starts an offer by writing its end; from
 * then on runningOffer decides for the home screen, the shop list and the sale whether it still
 * runs, so that these agree.
 */
#include "server/offers.h"

#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "server/Server.h"
#include "server/home.h"
#include "server/map.h"
#include "server/purchases.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

using Http::Offer::SCOffer;

struct OffersWorld {
    struct Limited {
        int id = 0, level = 0, hours = 0;
        std::string occasion;
        SCOffer offer;
        FIELDS(id, level, hours, occasion, offer)
    };
    struct Growth {
        int level = 0, lastLevel = 0;  // between which it is shown
        Http::Offer::SCGrowupOffer offer;
        FIELDS(level, lastLevel, offer)
    };
    struct Gacha {
        int level = 0;
        Http::Offer::SCOfferGacha notice;
        FIELDS(level, notice)
    };
    std::vector<Limited> limited;
    Growth growth;
    Gacha gacha;
    FIELDS(limited, growth, gacha)
};

struct OffersMade {
    static constexpr const char* savedAs = "offers";
    // An entry stays after its end has passed, so an offer is made to a player once and not again.
    std::map<int, int64_t> ends;  // by the offer
    std::set<int64_t> bought;     // packs
    bool knowsGrowth = false;
    int64_t gachaEnd = 0;
    FIELDS(ends, bought, knowsGrowth, gachaEnd)
};

const OffersWorld& offersWorldOf(const Player& player) {
    return player.game->world<OffersWorld>("offers", player.language);
}

bool getsOffersOf(const Player& player, int level) {
    return player.state<Greetings>().hasOffers && player.level >= level && !isNewcomer(player);
}

// None unless it runs, and the player may still buy one of its packs.
std::shared_ptr<SCOffer> runningOffer(const Player& player, const OffersWorld::Limited& limited) {
    const OffersMade& made = player.state<OffersMade>();
    if (!made.ends.contains(limited.id) || made.ends.at(limited.id) <= player.game->clock.now()) return nullptr;
    // The copy gets its own packs, as end_ts and is_bought differ by player while the world data
    // is shared between them.
    const auto offer = std::make_shared<SCOffer>(limited.offer);
    offer->pcks = {};
    size_t bought = 0;
    for (Http::Item::SCPack pack : limited.offer.pcks) {
        const bool endsWhenClosed = offer->type == Numbers::LIMITED_OFFER_BUY_TYPE_DIALOG_ONLY;
        if (!endsWhenClosed) pack.end_ts = made.ends.at(limited.id);
        bought += pack.is_bought = made.bought.contains(pack.uniq);
        offer->pcks.entries().push_back(std::make_shared<Http::Item::SCPack>(pack));
    }
    // With is_mlt and three packs the offer runs until the third is bought; without it the first
    // purchase ends it. An is_mlt offer without packs compares 0 < 0 and gives none.
    return bought < (offer->is_mlt ? offer->pcks.size() : 1) ? offer : nullptr;
}

void addOffersAtHome(Player& player, HomeResponse& reply) {
    const OffersWorld& world = offersWorldOf(player);
    int64_t& offeredTo = player.state<Greetings>().offeredTo;
    if (getsOffersOf(player, world.growth.level) && player.level <= world.growth.lastLevel) {
        // Only the first visit within the level range sets growup_offer_id. It also uses up this
        // login's offer, so no limited one is started below. The stock id goes out on later visits
        // too.
        if (!std::exchange(player.state<OffersMade>().knowsGrowth, true)) {
            reply.growup_offer_id = world.growth.offer.uniq;
            offeredTo = player.loginTime;
        }
        reply.stock_growup_offer_id = {world.growth.offer.uniq};
    }
    // makeOffer isn't called once offeredTo equals loginTime, because the call would start an
    // offer, and so spend it, at a time when none should be shown. If it finds none, offeredTo
    // stays and the next visit tries again.
    if (offeredTo != player.loginTime && (reply.offer = makeOffer(player, "home"))) offeredTo = player.loginTime;
    for (const auto& limited : world.limited)
        if (limited.offer.type == Ashgrove::Server::Define::Game::LIMITED_OFFER_BUY_TYPE_HOME)
            if (const auto offer = runningOffer(player, limited)) reply.stock_offer.entries().push_back(offer);
    if ((reply.ofr_gch = offerGachaOf(player))) markTab(reply, Ashgrove::Game::MainMenu::Scene::Gacha);
}

}  // namespace

std::shared_ptr<SCOffer> makeOffer(Player& player, const std::string& occasion) {
    for (const auto& limited : offersWorldOf(player).limited) {
        const auto isInReach = [&](const Http::Item::SCPack& pack) { return canPay(player, pack); };
        // An offer is passed over if the player can pay for none of its packs. Its end isn't
        // written then, so it can still come later. With no packs at all none_of is true as well.
        if (limited.occasion != occasion || !getsOffersOf(player, limited.level) ||
            std::ranges::none_of(limited.offer.pcks, isInReach))
            continue;
        const int64_t end = player.game->clock.now() + limited.hours * Clock::hour;
        // emplace leaves an existing end alone and reports false, so an offer made before isn't
        // prolonged and the search goes on to the next one.
        if (player.state<OffersMade>().ends.emplace(limited.id, end).second) return runningOffer(player, limited);
    }
    return nullptr;
}

std::vector<Http::Shop::SCProductItem> offerProductsOf(const Player& player) {
    using namespace Ashgrove::Server::Define::Game;
    std::vector<Http::Shop::SCProductItem> products;
    for (const auto& limited : offersWorldOf(player).limited) {
        const auto offer = runningOffer(player, limited);
        if (!offer || offer->type != LIMITED_OFFER_BUY_TYPE_SHOP) continue;
        for (const auto& pack : offer->pcks) {
            Http::Shop::SCProductItem& product = products.emplace_back(pack);
            product.list_type = SHOP_CATEGORY_PACKAGE;
            product.tag_type = SHOP_TAG_TYPE_REMAINING_TIME;
            product.is_offer = product.is_buy_limit = true;
            product.limit_buy_num = 1;
            product.now_buy_num = pack.is_bought;
        }
    }
    return products;
}

void sellOfferPack(Player& player, int64_t uniq) {
    for (const auto& limited : offersWorldOf(player).limited) {
        const auto offer = runningOffer(player, limited);
        if (!offer) continue;
        for (const auto& pack : offer->pcks) {
            if (pack.uniq != uniq || pack.is_bought) continue;
            // Purchases are kept by uniq alone, so the same pack in another offer counts as bought
            // too.
            player.state<OffersMade>().bought.insert(uniq);
            return sell(player, pack);
        }
    }
    throw Refusal{Ashgrove::Server::Define::ResCode::SHOP_FINISH, "No running offer has this pack left."};
}

const Array<Http::Offer::SCLevelReward>& levelRewardsOf(const Player& player) {
    return offersWorldOf(player).growth.offer.prizes;
}

std::shared_ptr<Http::Offer::SCOfferGacha> offerGachaOf(Player& player) {
    const OffersWorld::Gacha& gacha = offersWorldOf(player).gacha;
    if (!getsOffersOf(player, gacha.level)) return nullptr;
    int64_t& end = player.state<OffersMade>().gachaEnd;
    const int64_t now = player.game->clock.now();
    // The four weeks count from the last end, not from the last start: with an add_tm of three
    // days the notice shows for three days, and the next can come 31 days after the first began.
    // It starts when this is called, so a late visit shifts the later ones.
    if (end + 28 * Clock::day <= now) end = now + gacha.notice.add_tm;  // at first, and every four weeks
    if (end <= now) return nullptr;
    const auto notice = std::make_shared<Http::Offer::SCOfferGacha>(gacha.notice);
    notice->end_ts = end;
    return notice;
}

void addOffers(Server& server, Game& game) {
    game.onSeasonedPlayer.push_back([](Player& player) { player.state<Greetings>() = {false, false}; });
    onHome(game, addOffersAtHome);
    onMap(game, [](Player& player, MapResponse& reply) {
        reply.ofr = makeOffer(player, "map");
        reply.ofr_gch = offerGachaOf(player);
    });
    server.on<Http::Home::GrowupOfferRequest>([](Player& player, const auto& request, auto& reply) {
        const auto& offer = offersWorldOf(player).growth.offer;
        if (request.uniq != offer.uniq)
            throw Refusal{Ashgrove::Server::Define::ResCode::DATA_NOT_EXIST, "There is no such growth offer."};
        reply.offer_data = std::make_shared<Http::Offer::SCGrowupOffer>(offer);
    });
}

}  // namespace GameServer
