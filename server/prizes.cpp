/*
 * Changes what a player owns by a prize: take lowers a count, while give raises one or hands the
 * prize on to the code for devils, stones, summoners or stamina. Plain counts go through
 * addToCount, which asks currencyOf first and pileOf only when there is no currency. Devils and
 * stones need room, so give handles them one at a time, and what doesn't fit becomes a present.
 */
#include "server/prizes.h"

#include "engine/base/numbers.h"
#include "framework/common/server/ResCode.h"
#include "game/common/labels/Currency.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Refusal.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/society.h"
#include "server/stamina.h"
#include "server/summoners.h"

namespace GameServer {

namespace Items = Ashgrove::Server::Define::Item;

namespace {

constexpr int64_t mostOfAnything = 999'999'999;

// The balance that the prize is of; none when it is no currency.
int Belongings::*currencyOf(const SCPrize& prize) {
    // These currencies come as ordinary items and are told from other items by id alone. An id
    // that is missing here is counted in the pile of items.
    static const std::map<int, int Belongings::*> currencies{{Items::GOLD, &Player::macca},
                                                             {Items::MAGNETITE, &Player::magnetite},
                                                             {Items::FAME, &Player::fame},
                                                             {Items::PVP_COIN, &Player::arenaCoins}};
    if (prize.type == Numbers::PRIZE_TYPE_CP) return &Player::cp;
    return prize.type == Numbers::PRIZE_TYPE_ITEM && currencies.contains(prize.id) ? currencies.at(prize.id) : nullptr;
}

// For macca this would name the pile of items, so currencyOf has to be asked first. Its refusal
// also serves owned, take and give.
std::map<int, int> Belongings::*pileOf(const SCPrize& prize) {
    if (prize.type == Numbers::PRIZE_TYPE_ITEM) return &Player::items;
    if (prize.type == Numbers::PRIZE_TYPE_DEVIL_SOUL) return &Player::souls;
    if (prize.type == Numbers::PRIZE_TYPE_DEVIL_PIECE) return &Player::pieces;
    throw Refusal{Code::PRIZE_TYPE_NOT_SUPPORTED, "Such a prize isn't counted."};
}

// A negative number takes away, and nothing here stops at 0, so take compares beforehand. An entry
// that reaches 0 is dropped, and owned reads a missing one as 0.
void addToCount(Player& player, const SCPrize& prize, int number) {
    // Added in 64 bits, as two large ints could overflow: 999,999,990 and 20 more make
    // 999,999,999.
    const int count = int(std::min(int64_t(owned(player, prize)) + number, mostOfAnything));
    if (const auto currency = currencyOf(prize))
        player.*currency = count;
    else if (count == 0)
        (player.*pileOf(prize)).erase(prize.id);
    else
        (player.*pileOf(prize))[prize.id] = count;
}

DevilPointer devilOfPrize(const SCPrize& prize) {
    return makeDevil(prize.id, 1, engine::parseNumber<int>(prize.param).value_or(0));
}

// With room for 2, a prize of 5 devils leaves 2 with the player and sends 3 presents of one each.
void giveOneByOne(Player& player, Given& given) {
    const bool isDevil = given.type == Numbers::PRIZE_TYPE_DEVIL;
    const SCPrize one{given.type, given.id, 1, given.param};
    for (int i = 0; i < given.num; ++i) {
        if (!hasRoom(player, one)) {
            sendPresent(player, one, reason(player, "no_room"));
            given.isPresent = true;
            // sendPresent has just put this present at the end, with the devil it made, so the
            // result shows the very one in the box.
            given.devil = player.presents.entries().back()->dvl;
        } else if (isDevil) {
            given.devil = addDevil(player, devilOfPrize(one));
        } else {
            given.mgtm = addStone(player, one.id);
        }
    }
}

// Of the fifteen materials for awakening, three sizes in each of five families: a family, or a size of each.
void giveAwakeningSet(Player& player, const SCPrize& set) {
    // Families count from 0 and sizes from 1: as a category, 2 means the three sizes of the
    // AWAKEN_LAW_1 family, and as a rarity, the second size of all five families. Each comes
    // set.num times.
    static constexpr int smallest[] = {Items::AWAKEN_LIGHT_1, Items::AWAKEN_DARK_1, Items::AWAKEN_LAW_1,
                                       Items::AWAKEN_NEUTRAL_1, Items::AWAKEN_CHAOS_1};
    // One step serves all families, so their ids have to be spaced alike.
    constexpr int nextSize = Items::AWAKEN_LIGHT_2 - Items::AWAKEN_LIGHT_1;
    for (int family = 0; family < 5; ++family)
        for (int size = 0; size < 3; ++size)
            if (set.id == (set.type == Numbers::PRIZE_TYPE_AWAKEN_SET_CATEGORY ? family : size + 1))
                addToCount(player, item(smallest[family] + size * nextSize, 0), set.num);
}

}  // namespace

SCPrize item(int id, int number) { return {Numbers::PRIZE_TYPE_ITEM, id, number, {}}; }
SCPrize macca(int number) { return item(Items::GOLD, number); }
SCPrize cp(int number) { return {Numbers::PRIZE_TYPE_CP, 0, number, {}}; }

// Free becomes 0 macca, which take and owned handle like any other price. A currency without an
// item is CP.
SCPrize price(Numbers::ShopPriceType type, int number) {
    if (type == Numbers::SHOP_PRICE_TYPE_FREE) return macca(0);
    if (const auto* currency = Ashgrove::Common::Currency::of(type))
        return currency->item == 0 ? cp(number) : item(currency->item, number);
    throw Refusal{Code::SHOP_CASH_PRODUCTS_CANNOT_PURCHASED_THIS_PROCESS, "This server takes no cash."};
}

int owned(const Player& player, const SCPrize& prize) {
    if (const auto currency = currencyOf(prize)) return player.*currency;
    const auto& pile = player.*pileOf(prize);
    return pile.contains(prize.id) ? pile.at(prize.id) : 0;
}

void take(Player& player, const SCPrize& price) {
    // A price of -5 would otherwise add 5.
    if (price.num < 0) throw Refusal{Code::PARAMETER, "Nothing costs less than nothing."};
    if (owned(player, price) < price.num) {
        const int code = price.type == Numbers::PRIZE_TYPE_CP            ? ZORNFW::Common::Server::ResCode::CP_LESS
                         : price.type == Numbers::PRIZE_TYPE_DEVIL_SOUL  ? Code::DEVIL_SOUL_NOT_HAVE_A_NUMBER_OF_SOUL
                         : price.type == Numbers::PRIZE_TYPE_DEVIL_PIECE ? Code::GACHA_EXCHANGE_NOT_HAVE_PIECE
                                                                         : Code::ITEM_LESS;
        throw Refusal{code, "You have too few of " + std::to_string(price.id) + "."};
    }
    // Comes after the checks, so a refusal leaves the count as it was.
    addToCount(player, price, -price.num);
    if (currencyOf(price) == &Player::fame) note(player, Deed::fameSpent, 0, price.num);
}

Given give(Player& player, const SCPrize& prize) {
    const Rules rules;
    if (prize.num < 0) throw Refusal{Code::PARAMETER, "No prize is less than nothing."};
    Given given;
    static_cast<SCPrize&>(given) = prize;
    switch (prize.type) {
        case Numbers::PRIZE_TYPE_DEVIL:
        case Numbers::PRIZE_TYPE_MAGATAMA:
            giveOneByOne(player, given);
            break;
        case Numbers::PRIZE_TYPE_SUMMONER:
            addSummoner(player, prize.id);
            break;
        case Numbers::PRIZE_TYPE_AWAKEN_SET_CATEGORY:
        case Numbers::PRIZE_TYPE_AWAKEN_SET_RARITY:
            giveAwakeningSet(player, prize);
            break;
        case Numbers::PRIZE_TYPE_STAMINA: {
            // Its recover_type is cast to Stamina below, so kinds beyond PP have to be refused
            // first.
            const auto& kind = Context::FindStaminaItem(prize.id);
            if (!kind || kind->recover_type > int(Stamina::PP))
                throw Refusal{Code::STAMINA_TYPE_NOT_PRESENT, "This refills neither AP nor PP."};
            // May lift the gauge above its maximum: 3 items of 20 points add 60.
            refill(player, Stamina(kind->recover_type), kind->point * prize.num);
            break;
        }
        default:
            // An unknown kind ends here too, and pileOf refuses it.
            addToCount(player, prize, prize.num);
    }
    return given;
}

// Returns the prizes as they were asked for, without what Given tells of presents and devils.
Array<SCPrize> give(Player& player, const Array<SCPrize>& prizes) {
    for (const SCPrize& prize : prizes) give(player, prize);
    return prizes;
}

bool hasRoom(const Player& player, const SCPrize& prize) {
    // Asks for the whole number at once: with 98 devils and room for 100, 2 fit and 3 don't.
    if (prize.type == Numbers::PRIZE_TYPE_DEVIL) return int(player.devils.size()) + prize.num <= player.devilRoom;
    return prize.type != Numbers::PRIZE_TYPE_MAGATAMA || prize.num <= roomForStones(player);
}

std::string reason(const Player& player, const char* key) {
    return player.game->texts.at(player.language)[key].GetString();
}

void sendPresent(Player& player, const SCPrize& prize, const std::string& message, bool isSocial) {
    const auto present = std::make_shared<Http::Present::SCPresent>();
    static_cast<SCPrize&>(*present) = prize;
    present->present_id = player.newUniq();
    present->message = message;
    present->create_ts = player.game->clock.now();
    if (prize.type == Numbers::PRIZE_TYPE_DEVIL) present->dvl = devilOfPrize(prize);
    (isSocial ? player.socialPresents : player.presents).entries().push_back(present);
}

bool isBoosted(const Player& player, int effect) {
    // The map holds when each effect ends, and at that very moment it no longer works.
    return player.boosts.contains(effect) && player.boosts.at(effect) > player.game->clock.now();
}

}  // namespace GameServer
