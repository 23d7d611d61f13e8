#pragma once

#include "game/features/devil/Duties.h"
#include "game/http/devil/stock.h"
#include "server/Player.h"

// The box as the screens see it on which devils are grown or given up.
namespace GameServer {

// All of the reply but its `igt` and `tut_ingr_devils`, which the box has, too, when they are lent.
void fillStock(const Player& player, Http::Devil::StockResponse& reply);
Ashgrove::Game::Devil::Duties dutiesOf(const Player& player);

}  // namespace GameServer
