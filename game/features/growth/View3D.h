#pragma once

#include "engine/base/Curve.h"
#include "engine/space/Camera.h"
#include "engine/world/ComponentTable.h"
#include "game/features/devil/Gimmick.h"
#include "game/features/devil/devils.h"
#include "game/features/devil/stageLight.h"

namespace Ashgrove::Game::Growth {

// On an effect of a presentation: when it is switched on, from the start or else from a skip.
struct EffectPair : engine::Component {
    float time = 0;
    bool isSkip = false;
    FIELDS(time, isSkip)
};

// When the devil begins to come or to go.
struct FadePair : engine::Component {
    enum class OnOff { ON, OFF };
    friend constexpr std::string_view valueNames(OnOff) { return "ON, OFF"; }
    float time = 0;
    OnOff mode = OnOff::ON;
    FIELDS(time, mode)
};

// One of the stage's shows, with its effects and fades below it.
struct Presentation : engine::Component {
    float cutscene = 2;  // seconds
    FIELDS(cutscene)
};

// The altar behind all growth screens, on which a devil is shown while it grows: content/bundles/buildup.scene.
class View3D : public engine::Component {
public:
    enum class Mode { Enhance, Awaken, SkillPoint, SkillLearn, Evolve };

    // Ends when its time is over, skipped or not, and leaves the devil standing. At once when its model isn't loaded.
    Routine show(Mode mode, SCDevil devil, bool isGreat = false);
    void Skip();
    void Reset();

protected:
    void created() override;
    void lateUpdate() override;

private:
    void startEffects(bool isSkip);
    Routine EnableEffect(Ref<EffectPair> effect);
    void HideAllEffects();

    Ref<Devil::Gimmick> gimmick;
    Ref<engine::Animator> camera_anim;
    Ref<Node> src_camera, trsCamera;  // what the clips move, and what follows it with the camera on it
    Ref<engine::Camera> camera;
    std::array<Ref<Presentation>, 5> presentations;  // by the mode
    Ref<Node> fadeMeshes;                            // all that is dimmed lies below it
    float camera_follow_strength = 0.1f, rimLightParam = 1, giDiffuseScaleParam = 1;
    float fadeToDark = 2, fadeScale = 0.5f;
    float end_camera_duration = 0;
    engine::Curve end_camera_curve;
    float zoom_center = 0.5f, zoom_scale = 10;  // degrees more for each unit from chest to head beyond the first
    FIELDS(gimmick, camera_anim, src_camera, trsCamera, camera, presentations, fadeMeshes, camera_follow_strength,
           rimLightParam, giDiffuseScaleParam, fadeToDark, fadeScale, end_camera_duration, end_camera_curve,
           zoom_center, zoom_scale)
    static constexpr engine::Awaited awaited[] = {{"camera_anim", "idle"},           {"camera_anim", "skip"},
                                                  {"camera_anim", "enhance", 0},     {"camera_anim", "awaken", 0},
                                                  {"camera_anim", "skill_point", 0}, {"camera_anim", "skill_learn", 0},
                                                  {"camera_anim", "evolve", 0}};

    Mode mode_ = Mode::Enhance;
    Ref<Node> devilObj_;
    Devil::Backdrop backdrop_{fadeMeshes};
    float fieldOfView_ = 0, endCutLerpTime_ = 0;
    bool resetCamera_ = false, isEndCut_ = false;
};

}  // namespace Ashgrove::Game::Growth
