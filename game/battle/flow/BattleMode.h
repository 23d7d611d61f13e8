#pragma once

#include <memory>
#include <vector>

#include "game/battle/rules/forward.h"

namespace Ashgrove::Scenes::Battle {

// What one kind of battle does differently from a quest's.
class BattleMode {
public:
    static std::unique_ptr<BattleMode> create(GameManager& battle);
    virtual ~BattleMode() = default;

    virtual void battleStarts() {}
    virtual void waveStarts() {}
    // Enemies that come back now.
    virtual std::vector<ModelDevil*> refill() { return {}; }
    virtual bool isTimeUp() const { return false; }
};

// Whether the player moves first in a wave: the faster side does, unless the other's summoner steals the first move.
bool decideFirstMove(GameManager& battle);

}  // namespace Ashgrove::Scenes::Battle
