#pragma once

#include "engine/base/fields.h"
#include "engine/canvas/Image.h"
#include "framework/scene/ITransition.h"

namespace Ashgrove::Scenes::Battle {

// The screen fades into one colour before a battle, and out of it again, at its own pace however fast the game runs.
class FadeWipe : public ZORNFW::Scene::ITransition {
public:
    static constexpr engine::Color DefaultFadeColor = engine::white;
    static constexpr float DefaultFadeTime = 2;
    // For the next fade that takes time.
    static void SetFadeColor(engine::Color color) { fadeColor_ = color; }
    static void SetFadeTime(float time) { fadeTime_ = time; }

    void Play(bool forward) override;
    bool IsDone() const override { return left_ <= 0; }

protected:
    void update() override;

private:
    void SetColor(engine::Color color);

    engine::Ref<engine::Image> imgFill;
    FIELDS(imgFill)

    static inline engine::Color fadeColor_ = DefaultFadeColor;
    static inline float fadeTime_ = DefaultFadeTime;
    engine::Color start_, end_;
    float time_ = 0, left_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle
