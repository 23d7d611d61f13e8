/*
 * Plays a staged fight from the numbers that its animation sends, and moves the camera that shows
 * it. Create() binds the event handler and starts makeDevils(), which fills devils_ and then turns
 * the animator on. From then on hear() splits each number, and order() turns commands into
 * animation triggers, effects and sounds. Camera events and shakes only set fields, which
 * lateUpdate() applies on top of the pose of cameraSrc. A devil's place is its index in devils_
 * and trsDevilRootArray and its bit in the event.
 */
#include "game/scenes/Benchmark/ModelView.h"

#include <glm/gtc/quaternion.hpp>

#include "engine/animation/Animator.h"
#include "engine/space/Camera.h"
#include "engine/space/MeshRenderer.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "game/battle/view/EffectDeathResurrect.h"
#include "game/battle/view/EffectSummon.h"
#include "game/battle/view/Wipe.h"
#include "game/common/animation/EffectAttributes.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/sound/se/Player.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/scenes/Benchmark/Model.h"

namespace Ashgrove::Scenes::Benchmark {

using Ashgrove::Sound::SE_BTL_SKL_CMN;
using Ashgrove::Sound::SE_SYS_CMN;
using engine::Node;
using engine::Ref;
using Game::DevilAttributes;
using Game::EffectAttributes;
using Speaker = Sys::Sound::SE::Player;

namespace {

// Of one of the benchmark's files; none when it isn't loaded.
Ref<Node> make(const std::string& name, const Ref<Node>& parent) {
    const auto found = engine::Template::find(name);
    return found ? found->create(parent) : Ref<Node>();
}

engine::Routine destroyWhenOver(Ref<Node> effect) {
    co_await engine::seconds(EffectAttributes::getDuration(*effect));
    if (effect) effect->destroy();
}

}  // namespace

engine::Ref<ModelView> ModelView::Create(const Ref<Node>& root) {
    const auto view = engine::Template::find("Prefabs/Benchmark/benchmark_model")->create(root)->get<ModelView>();
    // Bound before the devils are made, because makeDevils() ends by starting the animator.
    view->receiver->onEvent = [view](int event) { view->hear(event); };
    view->run(view->makeDevils());
    return view;
}

float ModelView::DemoTime() const { return cutsceneAnimator->normalizedTime(); }

// One a frame. The fight begins when all are there.
engine::Routine ModelView::makeDevils() {
    for (size_t place = 0; place < trsDevilRootArray.size(); ++place) {
        co_await engine::nextFrame;
        devils_.push_back(make(std::string("dvl_mdl_") + Model::DEVILS[place], trsDevilRootArray[place]));
        devils_.back()->setActive(false);
    }
    cutsceneAnimator->node().setActive(true);
}

void ModelView::hear(int event) {
    // END is -1, which has every bit set, so it must be caught before the masks read it as all
    // devils and commands.
    if (event == END) return onFinished();
    if (const int screen = event & SCREEN) {
        // A screen event takes down the wipe before it, even when it starts none itself.
        if (wipe_) wipe_->node().destroy();
        if (screen == SCREEN_ANIM || screen == SCREEN_ANIM_INTRO) run(wipe(screen == SCREEN_ANIM));
    }
    if (const int camera = event & CAMERA) {
        cameraFollowSpeed_ = camera == CAMERA_TARGET ? 0.1f : 0.05f;
        cameraTarget_ = event & WHO;
    }
    // With 18, which is 16 + 2, only place 1 is ordered DAMAGE. A pure camera event names devils
    // too, but its command is 0, which matches no case in order().
    for (size_t place = 0; place < devils_.size(); ++place)
        if (event >> place & 1) order(event & COMMAND, place);
    // True only when no devil is named: 64 + 2 was already handled above as a hit on place 1.
    if ((event & (COMMAND | WHO)) == DAMAGE_SKILL_THOR) hitAll();
}

// What they do

void ModelView::order(int command, size_t place) {
    const auto move = [&](const char* trigger) {
        for (const auto& animator : devils_[place]->below<engine::Animator>()) animator->trigger(trigger);
    };
    switch (command) {
        case APPEAR:
            return summon(place, true);
        case GOAWAY:
            return summon(place, false);
        case ATTACK:
            return move("Attack");
        case SKILL:
            move("Skill");
            // Only the devil at place 0 has the effect, shake and sound; the others just move.
            if (place > 0) return;
            shakeBy(makeEffect("eff_skill_devivad_activate", trsDevilRootArray[place]));
            Speaker::Play(SE_BTL_SKL_CMN::DEVIVAD_INVOKE);
            return;
        case DAMAGE:
            move("Damage");
            Speaker::Play(SE_BTL_SKL_CMN::CMN_HIT_NORMAL);
            return;
        case DAMAGE_SKILL_THOR:
            move("Damage");
            shakeBy(makeEffect("eff_skill_devivad_hit", trsDevilRootArray[place]));
            Speaker::Play(SE_BTL_SKL_CMN::DEVIVAD_HIT);
            return;
        case DAMAGE_SKILL_CUCHULAINN:
            return move("Damage");
        case DEAD:
            move("Dead");
            run(die(place));
            return;
    }
}

void ModelView::summon(size_t place, bool comes) {
    const char* name = comes ? "eff_summon_devil" : "eff_summon_recall_devil";
    const Ref<Node> devil = devils_[place], effect = makeEffect(name, trsDevilRootArray[place]);
    const auto summon = effect->get<Battle::EffectSummon>();
    summon->mode = comes ? Battle::EffectSummon::Mode::Normal : Battle::EffectSummon::Mode::Reverse;
    summon->SetTarget(devil);
    devil->setActive(true);
    shakeBy(effect);
    Speaker::Play(SE_SYS_CMN::BTL_DVL_APR_VFX);
}

void ModelView::hitAll() {
    glm::vec3 middle{0};
    // Averages the roots from place 1 on, without the one at place 0: of four roots, three add a
    // third of their position each.
    for (size_t place = 1; place < trsDevilRootArray.size(); ++place)
        middle += trsDevilRootArray[place]->position() / float(trsDevilRootArray.size() - 1);
    const auto effect = makeEffect("eff_skill_devivad_hit_group", &node());
    effect->setPosition(middle);
    Speaker::Play(SE_BTL_SKL_CMN::DEVIVAD_HIT_GROUP);
}

engine::Routine ModelView::die(size_t place) {
    Speaker::Play(SE_SYS_CMN::BTL_BOSS_DEAD_VFX);
    // Uses make() and not makeEffect(), since this routine needs the effect until the materials
    // are restored, and destroys it itself.
    const Ref<Node> devil = devils_[place], effect = make("eff_dvl_death_boss", trsDevilRootArray[place]);
    const auto death = effect->get<Battle::EffectDeathResurrect>();
    death->SetMaterials(devil->below<engine::MeshRenderer>());
    for (float time = 0; time < death->duration; time += engine::frameTime().delta) {
        death->UpdateMaterial(time / death->duration);
        co_await engine::nextFrame;
    }
    // Restored before hiding, so that a later APPEAR doesn't show the devil half dissolved.
    death->RestoreMaterials();
    devil->setActive(false);
    effect->destroy();
}

void ModelView::destroyed() {
    if (wipe_) wipe_->node().destroy();
}

engine::Routine ModelView::wipe(bool opensAgain) {
    // The local reference stays with this wipe. While this routine waits, hear() may destroy the
    // wipe and another run may overwrite wipe_; this one then ends without touching the newer
    // wipe.
    const auto wipe = wipe_ =
        ZORNFW::uGUI::Manager::Create<Battle::Wipe>("Prefabs/Battle/battle_entry_wipe", {.group = "benchmark"});
    wipe->SetOrderInLayer(-1);
    for (const bool forward : {true, false}) {
        wipe->Play(forward);
        while (wipe && !wipe->IsDone()) co_await engine::nextFrame;
        // An intro ends here once the screen is covered, and its wipe stays until the next screen
        // event or destroyed() removes it.
        if (!wipe || !opensAgain) co_return;
    }
    wipe->node().destroy();
}

Ref<Node> ModelView::makeEffect(const char* name, const Ref<Node>& parent) {
    const auto effect = make(name, parent);
    run(destroyWhenOver(effect));
    return effect;
}

// The eye

void ModelView::shakeBy(const Ref<Node>& effect) {
    const auto& attributes = *effect->get<EffectAttributes>();
    run(shake(attributes.shakeDuration, attributes.shakeStrength, attributes.hitDelay));
}

engine::Routine ModelView::shake(float duration, float strength, float wait) {
    co_await engine::seconds(wait);
    cameraShakeDuration_ = cameraShakeMaxDuration_ = duration;
    cameraShakeStrength_ = strength;
}

void ModelView::lateUpdate() {
    Node& eye = cameraDst->node();
    // Starting from the clip's pose in each frame keeps the turn and the shake from adding up.
    eye.setPosition(cameraSrc->node().position());
    eye.setRotation(cameraSrc->node().rotation());
    cameraDst->fieldOfView = cameraSrc->fieldOfView;

    if (const auto target = cameraTarget()) {
        const glm::vec3 way = glm::normalize(*target - eye.position());
        // Turns from the clip's direction by the current share. After CAMERA_TARGET sets it to
        // 0.1, steps of 0.05 bring it to 1 in about 18 frames, and the eye then looks straight at
        // them.
        eye.setRotation(glm::slerp(eye.rotation(), glm::quatLookAtLH(way, glm::vec3(0, 1, 0)), cameraFollowSpeed_));
    }
    cameraFollowSpeed_ = std::min(1.0f, cameraFollowSpeed_ + 0.05f);

    if (cameraShakeDuration_ <= 0) return;
    cameraShakeDuration_ -= engine::frameTime().delta;
    // Fades in a straight line: strength 0.4 with 0.25 of 0.5 seconds left gives 0.2. The last
    // step can pass below 0, hence the clamp; a duration of 0 has returned above, before the
    // division.
    const float strength = cameraShakeStrength_ * std::max(0.0f, cameraShakeDuration_ / cameraShakeMaxDuration_);
    eye.setLocalRotation(eye.localRotation() *
                         glm::slerp(glm::quat(1, 0, 0, 0), cameraShaker->localRotation(), strength));
}

// The middle of those that it looks at
std::optional<glm::vec3> ModelView::cameraTarget() const {
    glm::vec3 sum{0};
    int count = 0;
    for (size_t place = 0; place < devils_.size(); ++place) {
        if (!(cameraTarget_ >> place & 1)) continue;
        sum += devils_[place]->get<DevilAttributes>()->cameraTarget()->position();
        ++count;
    }
    // With cameraTarget_ 6 this is halfway between places 1 and 2; with no bit set there is no
    // target, and the eye keeps the clip's direction.
    return count > 0 ? std::optional(sum / float(count)) : std::nullopt;
}

}  // namespace Ashgrove::Scenes::Benchmark
