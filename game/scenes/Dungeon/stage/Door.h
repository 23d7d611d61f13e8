#pragma once

#include "engine/base/fields.h"
#include "game/common/words.h"

namespace Ashgrove::Game::DungeonStage {

// Two leaves that swing away from whoever passes.
class Door : public engine::Component {
public:
    void Open(bool inside) { swing(inside ? 120 : -120, doorOpenRate); }
    void Close() { swing(0, doorCloseRate); }
    void CloseImmidiate();

private:
    static constexpr float doorOpenRate = 0.25f, doorCloseRate = 1;  // of the way that is left, in a frame

    void swing(float target, float rate);
    Routine swinging(float target, float rate);
    void setAngle(float degrees);

    Ref<Node> door_l, door_r;
    FIELDS(door_l, door_r)

    float angle_ = 0;
    engine::RunningRoutine swinging_;
};

}  // namespace Ashgrove::Game::DungeonStage
