#pragma once

#include "engine/base/Color.h"
#include "game/http/prize/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Game::PlayerInfo {

// What a player has an amount of: PP, AP, CP, macca, magnetite, arena coins, fame, tickets, the two recovery items.
enum class ResourceType { PvP, AP, CP, Gold, Mag, Reward, Fame, Ticket, ApRecover, PpRecover };

}  // namespace Ashgrove::Game::PlayerInfo

namespace Ashgrove::Common {

// All that there is to say about an amount of the player's.
struct Currency {
    using ResourceType = Game::PlayerInfo::ResourceType;
    using PriceType = Server::Define::Game::ShopPriceType;

    ResourceType type;
    int Http::User::SCUser::*balance;  // null for tickets, which aren't in the record
    const char *name, *colorName;      // of its picture, and in the theme
    int item = 0;                      // the prize that adds to it; CP have one of their own
    PriceType price = {};              // of what is sold for it
    const char* shortage = "";         // the key of what the player reads who has too little

    std::string icon() const { return std::string("item_ic_") + name; }  // for texts: "[cus icon=...]"
    std::string iconFile() const { return icon() + ".png"; }             // for the ImageLoader
    engine::Color color() const;

    static const Currency& of(ResourceType type);
    // Null for a price that isn't paid from a balance, and for a prize that is no currency.
    static const Currency* of(PriceType price);
    static const Currency* of(const Http::Prize::SCPrize& prize);
};

}  // namespace Ashgrove::Common
