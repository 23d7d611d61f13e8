#include "game/features/payment/Price.h"

#include "game/common/words.h"
#include "game/features/playerinfo/resources.h"

namespace Ashgrove::Game::Payment {
namespace {

using namespace Server::Define::Game;
using PlayerInfo::ResourceType;
using PriceColor = Common::UI::ButtonResource::TextColor;

struct Currency {
    int priceType;
    ResourceType balance;
    PriceColor color;
    const char* shortage;
};
constexpr Currency knownCurrencies[] = {
    {SHOP_PRICE_TYPE_CP, ResourceType::CP, PriceColor::CP, "game_less_cp"},
    {SHOP_PRICE_TYPE_GOLD, ResourceType::Gold, PriceColor::Gold, "game_less_macca"},
    {SHOP_PRICE_TYPE_MAGNETITE, ResourceType::Mag, PriceColor::Mag, "game_less_mag"},
    {SHOP_PRICE_TYPE_FAME_POINT, ResourceType::Fame, PriceColor::Fame, "game_less_fame"},
    {SHOP_PRICE_TYPE_PVP_POINT, ResourceType::Reward, PriceColor::PvpPoint, "game_less_pvp_pt"}};

const Currency* currencyOf(const Price& price) {
    const auto found = std::ranges::find(knownCurrencies, price.type, &Currency::priceType);
    return found == std::end(knownCurrencies) ? nullptr : found;
}

}  // namespace

std::optional<ResourceType> Price::currency() const {
    const Currency* known = currencyOf(*this);
    return known ? std::optional(known->balance) : std::nullopt;
}

bool Price::canBePaid() const { return !currency() || PlayerInfo::Model::amount(*currency()) >= amount; }

std::string Price::shortage() const { return currency() ? GetText(currencyOf(*this)->shortage) : ""; }

std::string Price::text() const {
    if (currency()) return amountText(*currency(), amount);
    return type == SHOP_PRICE_TYPE_FREE ? GetText("payment_free") : std::to_string(amount);
}

PriceColor Price::color() const { return currency() ? currencyOf(*this)->color : PriceColor::Normal; }

std::string amountText(ResourceType type, int64_t amount) {
    return GetText("game_icon_num", PlayerInfo::iconNameOf(type), amount);
}

}  // namespace Ashgrove::Game::Payment
