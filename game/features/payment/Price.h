#pragma once

#include <optional>

#include "game/common/ui/ButtonResource.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Game::Payment {

// What something costs.
struct Price {
    Server::Define::Game::ShopPriceType type = {};
    int64_t amount = 0;

    static Price cp(int64_t amount) { return {Server::Define::Game::SHOP_PRICE_TYPE_CP, amount}; }
    static Price macca(int64_t amount) { return {Server::Define::Game::SHOP_PRICE_TYPE_GOLD, amount}; }
    static Price fame(int64_t amount) { return {Server::Define::Game::SHOP_PRICE_TYPE_FAME_POINT, amount}; }

    // None when it isn't paid from a balance of the player's.
    std::optional<PlayerInfo::ResourceType> currency() const;
    bool canBePaid() const;
    // "There isn't enough macca."; empty without a currency.
    std::string shortage() const;

    // The currency's icon and the amount, for TextManager::SetTextRaw or a price button.
    std::string text() const;
    // The button is grey while the player can't pay, unless in CP, or while there is a refusal; a tap then says why.
    void showOn(Common::UI::ButtonResource& button, const std::string& refusal = {}) const;
};

// An amount behind its icon, as a price shows it.
std::string amountText(PlayerInfo::ResourceType type, int64_t amount);

}  // namespace Ashgrove::Game::Payment
