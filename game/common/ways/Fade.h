#pragma once

#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/base/fields.h"
#include "framework/scene/ITransition.h"

namespace engine {
class Image;
}

namespace Ashgrove::Common {

// Covers the whole screen with a colour, little by little, and uncovers it again. It runs in real time.
class Fade : public ZORNFW::Scene::ITransition {
public:
    static constexpr float TIME = 0.25f;

    // The colour that the next fade covers the screen with; those after it are black again.
    static void SetFadeColor(engine::Color color) { fadeColor_ = color; }

    void Play(bool forward) override;
    bool IsDone() const override { return isDone_; }

    void Run(engine::Color dest, float time);
    void Pause() { pause_ = true; }
    void Play() { pause_ = false; }

    void SetColor(engine::Color color);
    engine::Color GetColor() const;
    float GetAlpha() const { return GetColor().a; }

    engine::Event<> onDone;

protected:
    void update() override;

private:
    static inline engine::Color fadeColor_ = engine::black;

    engine::Ref<engine::Image> imgFill;
    FIELDS(imgFill)

    engine::Color start_, dest_;
    float timer_ = 0, fadeTime_ = 0;
    bool pause_ = false;
    bool isDone_ = true;
};

}  // namespace Ashgrove::Common
