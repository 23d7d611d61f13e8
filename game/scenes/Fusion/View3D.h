#pragma once

#include "engine/base/Curve.h"
#include "engine/space/Camera.h"
#include "engine/world/ComponentTable.h"
#include "game/features/devil/Gimmick.h"
#include "game/features/devil/stageLight.h"

namespace Ashgrove::Scenes::Fusion {

// When what happens in one kind of fusion. Times are seconds from its start, and an index counts the devils that take
// part, the new one last.
class Timeline : public engine::Component {
public:
    // "0 2.5 Start 35": the pedestal stands at this angle around the middle of the stage.
    struct GimmickPair {
        size_t index = 0;
        float time = 0;
        Game::Devil::Gimmick::Anim anim = {};
        float yRot = 0;
    };
    // "2 6.5 ON"
    struct FadePair {
        size_t index = 0;
        float time = 0;
        bool isOn = true;
    };
    // "6.5 burst", by the name of its node; "0 burst skip" is for a fusion that is skipped, and counts from then.
    struct EffectPair {
        float time = 0;
        std::string effect;
        bool isSkip = false;
    };
    // With commas between them.
    template <class Pair>
    struct List : std::vector<Pair> {};

    List<GimmickPair> gimmicks;
    List<FadePair> devils;
    List<EffectPair> effects;
    FIELDS(gimmicks, devils, effects)
};

bool readValue(std::string_view text, Timeline::List<Timeline::GimmickPair>& value);
bool readValue(std::string_view text, Timeline::List<Timeline::FadePair>& value);
bool readValue(std::string_view text, Timeline::List<Timeline::EffectPair>& value);

// The hall in which devils are fused: they appear on pedestals around the altar and are drawn out of their shapes, and
// the new one rises in the middle.
class View3D : public engine::Component {
public:
    static constexpr const char* endState = "fusion_camera_double_03";

    // Of two to four kinds, whose models have been loaded. It ends when the new devil stands before the camera.
    Routine Fusion(std::vector<int> ingredients, int result);
    void SkipFusion();
    // The camera makes room for the devil's details.
    Routine EndFusion(float wait);
    void OnFinish();

protected:
    void created() override;
    void lateUpdate() override;

private:
    using Gimmick = Game::Devil::Gimmick;

    void setUp(std::vector<int> ingredients, int result);
    void LoadDevil(int id, Gimmick& pedestal);
    void startTimeline();
    Routine AnimateGimmick(Ref<Gimmick> pedestal, float wait, Gimmick::Anim mode);
    Routine EnableEffect(std::string effect, float wait);
    void HideAllEffects();

    Ref<engine::Animator> camera_anim;
    Ref<engine::Camera> src_camera, camera;  // that the clips move, and that draws
    float camera_follow_strength = 0.1f;
    std::array<Ref<Gimmick>, 5> gimmicks;    // the last is the altar
    std::array<Ref<Timeline>, 3> timelines;  // for two, three and four
    Ref<Node> effectRoot, background;
    float rimLightParam = 1, giDiffuseScaleParam = 1;
    float fadeToDark = 2, fadeScale = 0.5f;  // how long and how far the background dims
    glm::vec3 end_camera_offset{0};
    float end_camera_duration = 0;
    engine::Curve end_camera_curve;
    float zoom_center = 0.5f, zoom_scale = 10;  // degrees that the view widens with the distance from chest to head
    FIELDS(camera_anim, src_camera, camera, camera_follow_strength, gimmicks, timelines, effectRoot, background,
           rimLightParam, giDiffuseScaleParam, fadeToDark, fadeScale, end_camera_offset, end_camera_duration,
           end_camera_curve, zoom_center, zoom_scale)
    static constexpr engine::Awaited awaited[] = {{"camera_anim", "double", engine::noEvent, endState},
                                                  {"camera_anim", "multi_3", engine::noEvent, endState},
                                                  {"camera_anim", "multi_4", engine::noEvent, endState},
                                                  {"camera_anim", "skip", engine::noEvent, endState},
                                                  {"camera_anim", "init"}};

    Ref<Timeline> timeline_;
    std::vector<Ref<Gimmick>> pedestals_;  // in use, the altar last
    std::vector<Ref<Node>> devilObjs_;     // on those; none where a model is missing
    Game::Devil::Backdrop backdrop_{background};
    bool resetCamera_ = false;
};

}  // namespace Ashgrove::Scenes::Fusion
