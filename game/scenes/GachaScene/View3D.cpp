/*
 * Stages the coming of a devil: place puts its model on the dais, and play starts the effects,
 * fades and animator clips of one SkipMode together. Both entries go through place and then play,
 * so play judges by the rarity and archetype that place has just stored, while Skip keeps the
 * devil and only changes the mode. The camera's animation events tell listeners when a part is
 * over. In lateUpdate the drawing camera copies the animated one and, late in a part, turns
 * towards the devil.
 */
#include "game/scenes/GachaScene/View3D.h"

#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "game/features/devil/framing.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::GachaScene {

void View3D::created() {
    camera_anim->onEvent.add([this](const engine::AnimationEvent& event) {
        if (event.number == 0) resetCamera_ = true;
        if (event.number == INTRO_PART_FINISH_EVENT_NUM) onIntroPartFinish();
        if (event.number == MAIN_PART_FINISH_EVENT_NUM) onMainPartFinish();
    });
}

void View3D::EntryIntroPart(const Game::SCDevil* devil, bool isRare, bool isRareIncluded) {
    place(devil, isRare);
    // Kept through the main parts that follow, as only an intro sets it.
    isRareIncluded_ = isRare || isRareIncluded;
    play(SkipMode::None, "summon", "summon");
}

void View3D::EntryMainPart(const Game::SCDevil& devil, bool isRare) {
    place(&devil, isRare);
    play(SkipMode::SkipOfTenTimes, "skip10ren", "skip");
}

void View3D::Skip() {
    play(SkipMode::Skip, "skip", "skip");
    gimmick->ShowDevil(0, 0);
}

// Unseen, in place of the one before.
void View3D::place(const Game::SCDevil* devil, bool isRare) {
    isRare_ = isRare;
    // ArcheType has All at 0, so an archetype is shifted by one: arc 0 becomes Basic and arc 1
    // Str. A devil that is missing or out of range counts as Basic.
    const bool hasArchetype = devil && devil->arc >= 0 && devil->arc <= Server::Define::Game::DEVIL_ARCHETYPE_CON;
    mode_ = SummonEffectPair::ArcheType(hasArchetype ? devil->arc + 1 : 1);
    // devilObj_ is emptied before the new model is looked up, so that lateUpdate follows nothing
    // when there is none.
    if (const auto earlier = std::exchange(devilObj_, {})) {
        earlier->setActive(false);
        earlier->destroy();
    }
    const auto model = devil && devil->BD() ? engine::Template::find("dvl_mdl_" + devil->BD()->img) : nullptr;
    if (!model) return;
    devilObj_ = model->create(gimmick->devilPos);
    gimmick->ChangeMaterials(devilObj_);
    Game::Devil::lightModel(*devilObj_, rimLightParam, giDiffuseScaleParam);
    gimmick->UpdateMaterials(0);
}

// Whatever was playing ends.
void View3D::play(SkipMode version, const char* cameraClip, const char* gimmickClip) {
    // Ends effects still waiting for their time and a dimming under way, which would otherwise
    // reach into the new part.
    stopRoutines();
    gimmick->ResetFade();
    for (const auto& fade : node().below<SummonFadePair>(true))
        if (fade->skipMode == version) gimmick->FadeDevil(0.5f, fade->time, fade->isOn);
    for (const auto& effect : node().below<SummonEffectPair>(true)) {
        effect->node().setActive(false);
        if (plays(*effect, version)) run(EnableEffect(effect));
    }
    // A trigger left over from an earlier part could still fire and lead the camera away from the
    // new clip.
    for (const char* clip : {"summon", "skip", "skip10ren"}) camera_anim->resetTrigger(clip);
    camera_anim->trigger(cameraClip);
    gimmick_anim->resetTrigger("summon");
    gimmick_anim->trigger(gimmickClip);
    resetCamera_ = version != SkipMode::None;
    if (version == SkipMode::None)
        run(dim());
    else
        backdrop_.setBrightness(fadeScale);
}

bool View3D::plays(const SummonEffectPair& effect, SkipMode version) const {
    using RareMode = SummonEffectPair::RareMode;
    // Version and archetype must fit, and Rare needs a rare devil. RareIncludedInTenTimes asks for
    // a rare one among them only in a full summoning, and passes in the shorter versions.
    return effect.skipMode == version && (effect.mode == SummonEffectPair::ArcheType::All || effect.mode == mode_) &&
           (effect.rareMode != RareMode::Rare || isRare_) &&
           (effect.rareMode != RareMode::RareIncludedInTenTimes || isRareIncluded_ || version != SkipMode::None);
}

Routine View3D::EnableEffect(Ref<SummonEffectPair> effect) {
    co_await engine::seconds(effect->time);
    effect->node().setActive(true);
}

Routine View3D::dim() {
    // With the defaults, brightness is 0.75 after one second and 0.5 after two. A fadeToDark of 0
    // skips the loop, and with it the division.
    for (float elapsed = 0; elapsed < fadeToDark; elapsed += engine::frameTime().delta) {
        backdrop_.setBrightness(1 - fadeScale * elapsed / fadeToDark);
        co_await engine::nextFrame;
    }
    backdrop_.setBrightness(1 - fadeScale);
}

void View3D::lateUpdate() {
    const glm::vec3 eye = src_camera->node().position();
    glm::quat rotation = src_camera->node().rotation();
    float zoom = 0;
    // Taken even when there is no devil, so a request to turn at once lasts for one frame.
    const bool turnsAtOnce = std::exchange(resetCamera_, false);
    const bool follows = turnsAtOnce || camera_anim->state() == endState || camera_anim->state() == "skip10ren";
    if (follows && devilObj_) {
        const auto [middle, chestToHead] = Game::Devil::framingOf(*devilObj_);
        const glm::quat goal = glm::quatLookAtLH(glm::normalize(middle - eye), {0, 1, 0});
        // Each frame goes a part of the way that is left, a tenth by default, so the turn slows
        // down towards its goal.
        rotation = turnsAtOnce ? goal : glm::slerp(trsCamera->rotation(), goal, camera_follow_strength);
        // With the defaults, a distance of 0.7 widens the view by 2 degrees, and one of 0.3
        // narrows it by 2.
        zoom = (chestToHead - zoom_center) * zoom_scale;
    }
    trsCamera->setPosition(eye);
    trsCamera->setRotation(rotation);
    camera->fieldOfView = src_camera->fieldOfView + zoom;
}

}  // namespace Ashgrove::Scenes::GachaScene
