#pragma once

#include "engine/base/fields.h"
#include "engine/space/Environment.h"
#include "game/common/words.h"

namespace Ashgrove::Game::DungeonStage {

// How far the party can see: as far as the environment beside it says, or hardly at all in a dark zone.
class FogSetting : public engine::Component {
public:
    enum class Type { Normal, DarkZone };

    void Set(Type type, float time);

protected:
    void created() override;
    void update() override;

private:
    struct Setting {
        engine::Color color;
        float startDistance = 0, endDistance = 0;
    };

    engine::Color darkColor = engine::black;
    float darkStart = 0, darkEnd = 0.2f;
    FIELDS(darkColor, darkStart, darkEnd)

    Ref<engine::Environment> environment_;
    std::array<Setting, 2> settings_;
    Type from_ = Type::Normal, to_ = Type::Normal;
    float rate_ = 1, time_ = 1;
};

// While it is there, the fog is that of a dark zone.
class DarkZone : public engine::Component {
protected:
    void enabled() override { set(FogSetting::Type::DarkZone); }
    void disabled() override { set(FogSetting::Type::Normal); }

private:
    void set(FogSetting::Type type) {
        if (const auto fog = node().above<FogSetting>()) fog->Set(type, fog_time);
    }

    float fog_time = 1;
    FIELDS(fog_time)
};

}  // namespace Ashgrove::Game::DungeonStage
