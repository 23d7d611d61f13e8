#pragma once

#include "engine/base/angles.h"
#include "engine/base/fields.h"
#include "engine/space/Camera.h"
#include "engine/space/ParticleSystem.h"
#include "game/common/words.h"
#include "game/features/dungeon/Grid.h"

namespace Ashgrove::Game::DungeonStage {

using Dungeon::Direction;

// The turn of whatever looks this way.
inline glm::quat Rot(Direction direction) { return engine::fromDegrees({0, 90.0f * float(direction), 0}); }

// The party's eyes, and what appears right before them.
class CameraControl : public engine::Component {
public:
    enum class Ease { InOut, Damp };

    float cam_bump_rate = 0.1f;  // of a cell, towards a wall

    const Node& CameraTransform() const { return *rot_trn; }
    const Ref<engine::Camera>& eye() const { return camera; }

    void SetCam(glm::vec3 position, glm::quat rotation);
    // A move that would take move_rate seconds, begun at the share from_rate of it.
    Routine MoveTo(glm::vec3 position, glm::quat rotation, float move_rate, float from_rate, Ease ease);
    // For a kind of battle. It stays.
    Routine EncounterEffect(int dungeonBattleType, float wait);
    Routine DamageEffect();
    void CameraVisible(bool visible) { darkEffect->setActive(!visible); }
    // Sparks that drift this way; without one, none along the axis.
    void SetTrailEffect(Direction axis, std::optional<Direction> way);

protected:
    void started() override;

private:
    Ref<Node> pos_trn, rot_trn;
    Ref<engine::Camera> camera;
    Ref<Node> darkEffect, damageEffect;
    std::array<Ref<Node>, 4> encountEffect;
    float shake_t = 0.5f, shake_scale = 0.005f;
    Ref<Node> shake_trans;
    Ref<Node> lightning_mover;  // motes, which lie elsewhere after each turn
    float lightning_move_len = 1;
    std::array<Ref<Node>, 2> trail_eff;  // north and south, east and west
    FIELDS(cam_bump_rate, pos_trn, rot_trn, camera, darkEffect, damageEffect, encountEffect, shake_t, shake_scale,
           shake_trans, lightning_mover, lightning_move_len, trail_eff)
};

}  // namespace Ashgrove::Game::DungeonStage
