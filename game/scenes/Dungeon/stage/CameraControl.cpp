/*
 * Moves the party's eyes through the dungeon and plays the effects tied to them. Position and turn
 * sit on two separate nodes: a move writes both, a shake the position alone. Moves, encounters and
 * shakes are routines spread over frames, so a move reaches its exact target, and a shake its
 * resting place, only at its end.
 */
#include "game/scenes/Dungeon/stage/CameraControl.h"

#include <numbers>

#include "engine/base/Random.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "game/battle/Argument.h"
#include "game/common/settings/screens.h"
#include "game/common/sound/se/Player.h"

namespace Ashgrove::Game::DungeonStage {

// A tall phone sees as much of the walls as any other, and more of floor and ceiling.
void CameraControl::started() {
    const float usual = float(Common::Static::SCREEN_BASE_W) / Common::Static::SCREEN_BASE_H;
    const float taller = std::max(1.0f, usual / camera->aspect());
    // The height seen grows with the tangent of half the angle, so that is scaled and not the
    // angle: with taller at 1.2, 60 degrees become about 69.4, not 72.
    camera->fieldOfView = 2 * glm::degrees(std::atan(std::tan(glm::radians(camera->fieldOfView) / 2) * taller));
}

void CameraControl::SetCam(glm::vec3 position, glm::quat rotation) {
    pos_trn->setPosition(position);
    rot_trn->setRotation(rotation);
}

Routine CameraControl::MoveTo(glm::vec3 position, glm::quat rotation, float move_rate, float from_rate, Ease ease) {
    const glm::vec3 moveFrom = pos_trn->position();
    const glm::quat rotFrom = rot_trn->rotation();
    // The dot of two unit quaternions is the cosine of half the angle between them, so this holds
    // above 10 degrees. The abs is there because q and -q are the same turn.
    const bool turns = std::abs(glm::dot(rotFrom, rotation)) < std::cos(glm::radians(5.0f));
    const glm::vec3 aside = turns ? glm::vec3(engine::random().range(-lightning_move_len, lightning_move_len), 0, 0)
                                  : lightning_mover->localPosition();
    const auto eachTrail = [this](void (engine::ParticleSystem::*verb)()) {
        for (const auto& trail : trail_eff)
            for (const auto& sparks : trail->below<engine::ParticleSystem>()) (*sparks.*verb)();
    };
    eachTrail(&engine::ParticleSystem::stop);
    for (float t = from_rate; t < 1; co_await engine::nextFrame) {
        if (ease == Ease::InOut) {
            const float k = (1 - std::cos(std::numbers::pi_v<float> * t)) / 2;
            SetCam(glm::mix(moveFrom, position, k), glm::slerp(rotFrom, rotation, k));
        } else {
            // Starts from where the camera is now, so t is a share of the way that is left: at
            // 0.5, this frame covers half of it.
            SetCam(glm::mix(pos_trn->position(), position, t), glm::slerp(rot_trn->rotation(), rotation, t));
        }
        t += engine::frameTime().delta / move_rate;
        // The motes shift and the trails restart only from the middle of the move on.
        if (t < 0.5f) continue;
        lightning_mover->setLocalPosition(aside);
        eachTrail(&engine::ParticleSystem::play);
    }
    SetCam(position, rotation);
}

Routine CameraControl::EncounterEffect(int dungeonBattleType, float wait) {
    using enum Sound::SE_SYS_CMN;
    Sys::Sound::SE::Player::Play(dungeonBattleType == Scenes::Battle::Argument::Normal ? GD_ENC_ENEMY : GD_ENC_BOSS);
    encountEffect.at(size_t(dungeonBattleType))->setActive(true);
    co_await engine::seconds(wait);
}

Routine CameraControl::DamageEffect() {
    damageEffect->setActive(true);
    // Offsets are taken from this place and not from the last frame's, or the shakes would add up.
    const glm::vec3 rest = pos_trn->position();
    for (const double end = engine::frameTime().time + shake_t; engine::frameTime().time < end;) {
        pos_trn->setPosition(rest + shake_trans->localPosition() * shake_scale);
        co_await engine::nextFrame;
    }
    pos_trn->setPosition(rest);
    damageEffect->setActive(false);
}

void CameraControl::SetTrailEffect(Direction axis, std::optional<Direction> way) {
    // Opposite directions are two apart, so the remainder gives both the same trail.
    const auto& trail = trail_eff[size_t(axis) % 2];
    trail->setActive(way.has_value());
    if (way) trail->setLocalRotation(Rot(*way));
}

}  // namespace Ashgrove::Game::DungeonStage
