/*
 * Stages a devil's growth on the altar: show starts the camera clip, sound, effects and fades of a
 * mode and then dims the backdrop over time, while lateUpdate places the real camera. mode_ and
 * devilObj_ carry the running show over to Skip and lateUpdate. The clip's event 0, or Skip, sets
 * resetCamera_, which lateUpdate turns into the end cut, where the camera leaves the clip's aim
 * for the devil. Reset clears all this and comes first in show, so one show can follow another
 * directly.
 */
#include "game/features/growth/View3D.h"

#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "game/common/sound/se/Player.h"
#include "game/features/devil/framing.h"

namespace Ashgrove::Game::Growth {
namespace {

using StageCue = Sound::SE_SYS_CMN;

struct StageShow {
    const char* trigger;
    StageCue start, skip;
};
// Indexed by View3D::Mode, so the rows must keep the order of that enum.
constexpr StageShow stageShows[] = {{"enhance", StageCue::BUP_EAT_NRM_ANM01, StageCue::BUP_EAT_NRM_ANM02},
                                    {"awaken", StageCue::BUP_AWAKEN_ANM01, StageCue::BUP_AWAKEN_ANM02},
                                    {"skill_point", StageCue::BUP_LEARN_ANM01, StageCue::BUP_LEARN_ANM02},
                                    {"skill_learn", StageCue::BUP_LEARN_ANM01, StageCue::BUP_LEARN_ANM02},
                                    {"evolve", StageCue::BUP_EVOLVE_ANM01, StageCue::BUP_EVOLVE_ANM02}};

// The direction must have a length and not run along the y axis, which serves as up.
glm::quat lookingAlong(glm::vec3 direction) { return glm::quatLookAtLH(glm::normalize(direction), {0, 1, 0}); }

}  // namespace

void View3D::created() {
    // lateUpdate adds its zoom to this value. Were it read from the camera each time, the zoom
    // would add up frame by frame.
    fieldOfView_ = camera->fieldOfView;
    // With |= an event of another number leaves a pending reset as it is.
    camera_anim->onEvent.add([this](const engine::AnimationEvent& event) { resetCamera_ |= event.number == 0; });
}

Routine View3D::show(Mode mode, SCDevil devil, bool isGreat) {
    Reset();
    mode_ = mode;
    const StageShow& names = stageShows[int(mode)];
    Sys::Sound::SE::Player::Play(isGreat ? StageCue::BUP_EAT_GOOD_ANM01 : names.start);
    // Reset has just set "idle"; left pending, it could pull the animator out of the show.
    camera_anim->resetTrigger("idle");
    camera_anim->trigger(names.trigger);

    // Without a model the clip and sound still run, but effects, fades and dimming are left out,
    // and lateUpdate keeps to the clip's camera.
    const auto model = devil.BD() ? engine::Template::find("dvl_mdl_" + devil.BD()->img) : nullptr;
    if (!model) co_return;
    devilObj_ = model->create(gimmick->devilPos);
    gimmick->ChangeMaterials(devilObj_);
    Devil::lightModel(*devilObj_, rimLightParam, giDiffuseScaleParam);
    gimmick->UpdateMaterials(0);
    const Ref<Presentation> presentation = presentations[size_t(mode)];
    for (const auto& fade : presentation->node().below<FadePair>(true))
        gimmick->FadeDevil(0.5f, fade->time, fade->mode == FadePair::OnOff::ON);
    startEffects(false);

    // The view may go while this waits for a frame, so alive is tested before members are read
    // again.
    const Ref<View3D> alive(this);
    for (float elapsed = 0; alive && elapsed < presentation->cutscene; elapsed += engine::frameTime().delta) {
        // With fadeToDark 2 and fadeScale 0.5 the brightness is 1 at the start, 0.75 after one
        // second and 0.5 from two seconds on. A fadeToDark of 0 dims at once.
        const float bright = fadeToDark > 0 ? std::clamp((fadeToDark - elapsed) / fadeToDark, 0.0f, 1.0f) : 0;
        backdrop_.setBrightness(bright * fadeScale + 1 - fadeScale);
        co_await engine::nextFrame;
    }
}

void View3D::Skip() {
    Sys::Sound::SE::Player::Play(StageCue::STOP_ANM_SE);
    Sys::Sound::SE::Player::Play(stageShows[int(mode_)].skip);
    camera_anim->resetTrigger("idle");
    // Triggers that the animator hasn't used yet are withdrawn, so that none of them starts a show
    // after the skip.
    for (const StageShow& names : stageShows) camera_anim->resetTrigger(names.trigger);
    backdrop_.setBrightness(fadeScale);
    HideAllEffects();
    startEffects(true);
    gimmick->ResetFade();
    gimmick->ShowDevil(0, 0);
    camera_anim->trigger("skip");
    // Stands in for the clip's event 0, so the end cut begins in the next lateUpdate.
    resetCamera_ = true;
}

void View3D::Reset() {
    stopRoutines();
    gimmick->ResetFade();
    // devilObj_ is emptied before the model goes, so lateUpdate can't aim at it any more.
    if (const auto devil = std::exchange(devilObj_, {})) {
        devil->setActive(false);
        devil->destroy();
    }
    camera_anim->trigger("idle");
    camera_anim->node().setLocalPosition(glm::vec3(0));
    backdrop_.setBrightness(1);
    resetCamera_ = isEndCut_ = false;
    HideAllEffects();
}

void View3D::startEffects(bool isSkip) {
    // The search must take in inactive nodes: both callers have just switched the effects off.
    for (const auto& effect : presentations[size_t(mode_)]->node().below<EffectPair>(true))
        if (effect->isSkip == isSkip) run(EnableEffect(effect));
}

Routine View3D::EnableEffect(Ref<EffectPair> effect) {
    co_await engine::seconds(effect->time);
    effect->node().setActive(true);
}

void View3D::HideAllEffects() {
    for (const auto& effect : node().below<EffectPair>(true)) effect->node().setActive(false);
}

void View3D::lateUpdate() {
    glm::quat rotation = src_camera->rotation();
    float zoom = 0;
    // A reset that comes while no devil stands stays pending until there is one or Reset clears
    // it.
    if ((isEndCut_ || resetCamera_) && devilObj_) {
        const auto [middle, chestToHead] = Devil::framingOf(*devilObj_);
        const glm::vec3 direction = middle - src_camera->position() + camera_anim->node().localPosition();
        const glm::vec3 raised{0, devilObj_->getOrAdd<DevilAttributes>()->radius() * 0.5f, 0};
        // The first frame aims straight at the devil's middle. Later ones start from the rotation
        // that trsCamera got last time and go a part of the way, 0.1 by default, towards a point
        // half a radius higher.
        const glm::quat goal =
            resetCamera_ ? lookingAlong(direction)
                         : glm::slerp(trsCamera->rotation(), lookingAlong(direction + raised), camera_follow_strength);
        // Clears the flag after the goal has been chosen by it, and restarts the blend even if an
        // end cut is already on.
        if (std::exchange(resetCamera_, false)) endCutLerpTime_ = 0;
        isEndCut_ = true;
        endCutLerpTime_ = std::min(end_camera_duration, endCutLerpTime_ + engine::frameTime().delta);
        // With a duration of 2, half a second reads the curve at 0.25. A duration of 0 reads its
        // end at once instead of dividing by zero.
        const float share = end_camera_curve.at(end_camera_duration > 0 ? endCutLerpTime_ / end_camera_duration : 1);
        rotation = glm::slerp(rotation, goal, share);
        // With the defaults, 0.8 from chest to head gives (0.8 - 0.5) * 10, 3 degrees wider at
        // full share; 0.2 gives 3 degrees narrower.
        zoom = (chestToHead - zoom_center) * zoom_scale * share;
    }
    trsCamera->setPosition(src_camera->position());
    trsCamera->setRotation(rotation);
    camera->fieldOfView = fieldOfView_ + zoom;
}

}  // namespace Ashgrove::Game::Growth
