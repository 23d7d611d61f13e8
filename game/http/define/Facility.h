#pragma once

// The kinds of facilities.
namespace Ashgrove::Server::Define::Facility {

constexpr int GACHA = 1, BUILDUP = 2, FUSION = 3, SOCIETY = 4, PICTURES = 5, SHOP = 6, GOLD = 7, MAGNETITE = 8,
              BLEND = 9, CP = 10, DISPATCH = 11, DAILY_SHOP = 12;

}  // namespace Ashgrove::Server::Define::Facility
