#pragma once

#include "server/Player.h"

namespace GameServer {

// By the numbers of Define::TimeRecover.
enum class Stamina { AP = 1, PP = 2 };

// The points as they are now, with what time has brought back.
struct StaminaNow : Gauge {
    int most = 0;      // that time fills up to; items go beyond it
    int seconds = 0;   // for one point
    int64_t next = 0;  // when the next one comes; 0 when none does
};
StaminaNow stamina(const Player& player, Stamina kind);

// Refuses when there are too few.
void spend(Player& player, Stamina kind, int points);
void refill(Player& player, Stamina kind, int points);
// Adds a whole gauge and says how much that is; refuses while it is full.
int refillWholly(Player& player, Stamina kind);

}  // namespace GameServer
