/*
 * A constant table ties each resource type to its field in SCUser, its colour, and the ids by
 * which items and shop prices refer to it. Looking up by type is plain indexing, so the rows have
 * to stand in the order of the enum. Looking up by price or prize searches a column, and gives
 * null when nothing fits.
 */
#include "game/common/labels/Currency.h"

#include <algorithm>

#include "engine/assets/Theme.h"
#include "game/http/define/Item.h"

namespace Ashgrove::Common {
namespace {

constexpr auto currencies = [] {
    using namespace Server::Define::Game;
    namespace Item = Server::Define::Item;
    using Http::User::SCUser;
    using enum Currency::ResourceType;
    // Columns left out at the end of a row keep the defaults of Currency. Ticket has no field in
    // SCUser, so its pointer is null and has to be checked before use.
    return std::to_array<Currency>({
        {PvP, &SCUser::pp, "pp", "ink"},
        {AP, &SCUser::ap, "ap", "ink"},
        {CP, &SCUser::cp, "cp", "sky", 0, SHOP_PRICE_TYPE_CP, "game_less_cp"},
        {Gold, &SCUser::mc, "gold", "gold", Item::GOLD, SHOP_PRICE_TYPE_GOLD, "game_less_macca"},
        {Mag, &SCUser::mg, "magnetite", "leaf", Item::MAGNETITE, SHOP_PRICE_TYPE_MAGNETITE, "game_less_mag"},
        {Reward, &SCUser::pvppt, "warresult", "amber", Item::PVP_COIN, SHOP_PRICE_TYPE_PVP_POINT, "game_less_pvp_pt"},
        {Fame, &SCUser::fame, "fame", "violet", Item::FAME, SHOP_PRICE_TYPE_FAME_POINT, "game_less_fame"},
        {Ticket, nullptr, "karma", "blood", Item::PICTURES_TICKET},
        {ApRecover, &SCUser::ap_itm, "ap_recover", "ink", Item::POT_STAMINA},
        {PpRecover, &SCUser::pp_itm, "pp_recover", "ink", Item::POT_POWER},
    });
}();
// Compares each row's address with the slot that its type points to, so two rows in the wrong
// order stop the build.
static_assert(std::ranges::all_of(currencies,
                                  [](const Currency& row) { return &row == &currencies[size_t(row.type)]; }));

template <class Key>
const Currency* find(Key key, Key Currency::*column) {
    const auto found = std::ranges::find(currencies, key, column);
    // A key of 0 means that there is no id. Without this test item 0 would match a row that has no
    // item, such as CP's.
    return key == Key() || found == currencies.end() ? nullptr : found;
}

}  // namespace

// White when the theme doesn't know the name.
engine::Color Currency::color() const { return engine::Theme::shared().color(colorName).value_or(engine::white); }

const Currency& Currency::of(ResourceType type) { return currencies[size_t(type)]; }

const Currency* Currency::of(PriceType price) { return find(price, &Currency::price); }

const Currency* Currency::of(const Http::Prize::SCPrize& prize) {
    using namespace Server::Define::Game;
    // CP is told by the type of the prize, since its row has no item id to find it by.
    if (prize.type == PRIZE_TYPE_CP) return &of(ResourceType::CP);
    return prize.type == PRIZE_TYPE_ITEM ? find(prize.id, &Currency::item) : nullptr;
}

}  // namespace Ashgrove::Common
