#pragma once

// What refills as time goes by: AP, PvP points and gate dungeon points.
namespace Ashgrove::Server::Define::TimeRecover {

constexpr int STAMINA = 1, PVP = 2, GD_POINT = 3;

}  // namespace Ashgrove::Server::Define::TimeRecover
