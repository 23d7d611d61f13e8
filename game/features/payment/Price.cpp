/*
 * Looks up the currency behind a price type, and derives from it whether the price can be paid and
 * how it reads. A type without a currency counts as payable and has no shortage text.
 */
#include "game/features/payment/Price.h"

#include "game/common/ui/flytext/View.h"
#include "game/common/words.h"

namespace Ashgrove::Game::Payment {

using namespace Server::Define::Game;
using Common::Currency;
using PlayerInfo::ResourceType;

std::optional<ResourceType> Price::currency() const {
    const Currency* known = Currency::of(type);
    return known ? std::optional(known->type) : std::nullopt;
}

bool Price::canBePaid() const { return !currency() || PlayerInfo::Model::amount(*currency()) >= amount; }

std::string Price::shortage() const { return currency() ? GetText(Currency::of(type)->shortage) : ""; }

std::string Price::text() const {
    if (currency()) return amountText(*currency(), amount);
    return type == SHOP_PRICE_TYPE_FREE ? GetText("payment_free") : std::to_string(amount);
}

void Price::showOn(Common::UI::ButtonResource& button, const std::string& refusal) const {
    button.SetColor(type);
    button.SetTextValue(text());
    // Judged by the balance at this moment, so call again after it changes. A refusal greys the
    // button whatever the balance, and its words replace the shortage.
    button.SetGrayScale(!refusal.empty() || (type != SHOP_PRICE_TYPE_CP && !canBePaid()));
    button.onInvalied = [reason = refusal.empty() ? shortage() : refusal] { Common::UI::FlyText::View::Add(reason); };
}

std::string amountText(ResourceType type, int64_t amount) {
    return GetText("game_icon_num", Currency::of(type).icon(), amount);
}

}  // namespace Ashgrove::Game::Payment
