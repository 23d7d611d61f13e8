#pragma once

#include "engine/space/Camera.h"
#include "engine/world/ComponentTable.h"
#include "game/features/devil/Gimmick.h"
#include "game/features/devil/devils.h"
#include "game/features/devil/stageLight.h"

namespace Ashgrove::Scenes::GachaScene {

// A summoning in full, hurried to its end, or as short as that of every later devil.
enum class SkipMode { None, Skip, SkipOfTenTimes };
constexpr std::string_view valueNames(SkipMode) { return "None, Skip, SkipOfTenTimes"; }

// On an effect of the stage: in which summonings it is switched on, and when.
struct SummonEffectPair : engine::Component {
    enum class ArcheType { All, Basic, Str, Int, Dex, Con };
    friend constexpr std::string_view valueNames(ArcheType) { return "All, Basic, Str, Int, Dex, Con"; }
    enum class RareMode { All, Rare, RareIncludedInTenTimes };
    friend constexpr std::string_view valueNames(RareMode) { return "All, Rare, RareIncludedInTenTimes"; }

    float time = 0;
    ArcheType mode = ArcheType::All;
    SkipMode skipMode = SkipMode::None;
    RareMode rareMode = RareMode::All;
    FIELDS(time, mode, skipMode, rareMode)
};

// When the devil begins to come or to go.
struct SummonFadePair : engine::Component {
    float time = 0;
    bool isOn = true;
    SkipMode skipMode = SkipMode::None;
    FIELDS(time, isOn, skipMode)
};

// The gate among the stars through which devils come, and which stands behind the lobby: content/bundles/gacha.scene.
class View3D : public engine::Component {
public:
    static constexpr int INTRO_PART_FINISH_EVENT_NUM = 1, MAIN_PART_FINISH_EVENT_NUM = 2;
    static constexpr const char* endState = "fusion_camera_double_03";
    engine::Action<> onIntroPartFinish, onMainPartFinish;

    // Without a devil, or without its model, the gate opens all the same.
    void EntryIntroPart(const Game::SCDevil* devil, bool isRare, bool isRareIncluded);
    void EntryMainPart(const Game::SCDevil& devil, bool isRare);
    void Skip();
    void Dismiss() { place(nullptr, false); }  // leaves the dais empty

protected:
    void created() override;
    void lateUpdate() override;

private:
    void place(const Game::SCDevil* devil, bool isRare);
    void play(SkipMode version, const char* cameraClip, const char* gimmickClip);
    bool plays(const SummonEffectPair& effect, SkipMode version) const;
    Routine EnableEffect(Ref<SummonEffectPair> effect);
    Routine dim();

    Ref<Game::Devil::Gimmick> gimmick;
    Ref<engine::Animator> camera_anim, gimmick_anim;
    Ref<engine::Camera> src_camera, camera;  // that the clips move, and that draws
    Ref<Node> trsCamera, fadeMeshes;         // what follows the first with the second on it; all that is dimmed
    float camera_follow_strength = 0.1f, rimLightParam = 1, giDiffuseScaleParam = 1;
    float fadeToDark = 2, fadeScale = 0.5f;
    float zoom_center = 0.5f, zoom_scale = 10;  // degrees that the view widens with the distance from chest to head
    FIELDS(gimmick, camera_anim, gimmick_anim, src_camera, camera, trsCamera, fadeMeshes, camera_follow_strength,
           rimLightParam, giDiffuseScaleParam, fadeToDark, fadeScale, zoom_center, zoom_scale)
    static constexpr engine::Awaited awaited[] = {{"camera_anim", "summon", INTRO_PART_FINISH_EVENT_NUM},
                                                  {"camera_anim", "skip10ren", MAIN_PART_FINISH_EVENT_NUM},
                                                  {"camera_anim", "skip", engine::noEvent, endState},
                                                  {"gimmick_anim", "summon"},
                                                  {"gimmick_anim", "skip"}};

    Ref<Node> devilObj_;
    SummonEffectPair::ArcheType mode_ = SummonEffectPair::ArcheType::Basic;
    bool isRare_ = false, isRareIncluded_ = false, resetCamera_ = false;
    Game::Devil::Backdrop backdrop_{fadeMeshes};
};

}  // namespace Ashgrove::Scenes::GachaScene
