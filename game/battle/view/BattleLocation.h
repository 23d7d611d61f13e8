#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/base/fields.h"
#include "engine/world/Node.h"

namespace Ashgrove::Scenes::Battle {

// A place on a stage where a battle can stand, with its own air and light. The enemies look along its forward axis.
class BattleLocation : public engine::Component {
public:
    float minRotY = 0, maxRotY = 0;  // degrees to the right by which the battle may be turned
    float rimLightParam = 0.1f, giDiffuseScaleParam = 1;
    engine::Color shadowColor{0, 0, 0, 0.5f};

    // The one that the server's number stands for, with the stage made ready for it; none on a stage without any.
    static engine::Ref<BattleLocation> choose(const engine::Node& stage, int position);

private:
    void arrange(const engine::Node& stage) const;

    // The names of parts of the stage: one that is seen only here, and one that would be in the way.
    std::string backEffObj, backObj;
    glm::vec3 skyPos{0};  // of the stage's part "sky"
    float skyScale = 1, skyRotY = 0;
    // The stage's own fog stays where a place says nothing of it.
    enum class CustomFogMode { Stage, None, Linear, Exponential, ExponentialSquared } fogMode = CustomFogMode::Stage;
    friend constexpr std::string_view valueNames(CustomFogMode) {
        return "Stage, None, Linear, Exponential, ExponentialSquared";
    }
    engine::Color fogColor{0, 0, 0, 0};
    float fogStart = 0, fogEnd = 300, fogDensity = 0.01f;
    FIELDS(minRotY, maxRotY, rimLightParam, giDiffuseScaleParam, shadowColor, backEffObj, backObj, skyPos, skyScale,
           skyRotY, fogMode, fogColor, fogStart, fogEnd, fogDensity)
};

}  // namespace Ashgrove::Scenes::Battle
