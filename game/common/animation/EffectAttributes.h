#pragma once

#include <string>
#include <vector>

#include "engine/assets/values.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/Node.h"

namespace Ashgrove::Game {

// What the code must know of an effect in a battle: how long it lasts, when it hits, and how those whom it hits take
// it. On the outermost node of the effect. Times are in seconds from its start.
class EffectAttributes : public engine::Component {
public:
    enum class PositionType {
        WorldCenter,
        TargetRoot,
        TargetChest,
        TargetChestAndTracking,
        TargetHead,
        TargetHeadAndTracking,
        TargetsCenter,
        RotateTowardCaster,
        TargetCameraTarget,
        TargetCameraTargetAndTracking
    };
    friend constexpr std::string_view valueNames(PositionType) {
        return "WorldCenter, TargetRoot, TargetChest, TargetChestAndTracking, TargetHead, TargetHeadAndTracking, "
               "TargetsCenter, RotateTowardCaster, TargetCameraTarget, TargetCameraTargetAndTracking";
    }
    // Where a part of the effect goes.
    struct PositionTypeSet {
        std::string node;  // its name
        PositionType type = PositionType::WorldCenter;
    };
    // "flash TargetChest, ring TargetRoot"
    friend bool readValue(std::string_view text, std::vector<PositionTypeSet>& value) {
        value.clear();
        for (const std::string_view part : engine::split(text, ',')) {
            const auto words = engine::split(part, ' ');
            if (words.size() != 2 || !engine::readValue(words[1], value.emplace_back(std::string(words[0])).type))
                return false;
        }
        return true;
    }

    static constexpr float Epsilon = 0.0001f, DefaultDuration = 2.5f, TotalDamageMotionDuration = 2,
                           DamageMotionDuration = 0.8333333f, ShortDamageStart = 0.16f, ShortDamageDiff = 0.5133333f;

    float duration = 0;
    float hitDelay = 0;                                        // the camera shakes then
    float damageDelay = 0, damagePause = 0, damageResume = 0;  // of the motion with which somebody is hit
    float trembleStart = 0, trembleStop = 0;
    float shakeDuration = 0, shakeStrength = 0;  // of the camera
    float size_s = 0.6f, size_m = 0.8f, size_l = 1;
    float addCameraTime = 0;
    std::vector<PositionTypeSet> posTypes;
    FIELDS(duration, hitDelay, damageDelay, damagePause, damageResume, trembleStart, trembleStop, shakeDuration,
           shakeStrength, size_s, size_m, size_l, addCameraTime)

    // Also of effects that don't say it.
    static float getDuration(const engine::Node& effect) { return getDuration(effect.get<EffectAttributes>()); }
    static float getDuration(const engine::Ref<EffectAttributes>& attributes) {
        return attributes && attributes->duration >= Epsilon ? attributes->duration : DefaultDuration;
    }
    bool hasDamageMotionControl() const { return damageDelay > Epsilon || hasDamageMotionPause(); }
    bool hasDamageMotionPause() const { return damagePause > Epsilon; }
    float getDamageTime() const {
        return damageDelay + (damagePause > 0 ? std::max(0.0f, damageResume - (damagePause + damageDelay)) : 0);
    }
    float getDieDelayTime() const { return std::max(hitDelay, std::max(damagePause, 0.0f) + damageDelay); }
};

}  // namespace Ashgrove::Game
