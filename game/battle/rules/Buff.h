#pragma once

#include <algorithm>
#include <array>

#include "game/http/const/records.h"

namespace Ashgrove::Scenes::Battle {

// The three values of a unit that skills raise and lower, and their places in everything that holds one of each.
enum Stat { Atk, Vit, Agi };

// By how many stages an action moves each of them.
using StageChanges = std::array<int, 3>;

// How far one value is raised or lowered, and for how many turns of the side that did not do it.
struct BuffStage {
    int stage = 0;
    int turns = 0;
    bool isChantPlayer = false;  // the player's side did it

    // Of the same stage the longer time counts.
    void inc(int value, int turn, bool isPlayer) {
        using Http::Const::SCConst;
        const int before = stage;
        stage = std::clamp(before + value, SCConst::MaxDebuff, SCConst::MaxBuff);
        if (stage == 0)
            turns = 0;
        else if (stage != before || turns <= turn)
            turns = turn, isChantPlayer = isPlayer;
    }
    void decTurn() {
        if (turns > 0 && --turns == 0) stage = 0;
    }
};

using Buff = std::array<BuffStage, 3>;

}  // namespace Ashgrove::Scenes::Battle
