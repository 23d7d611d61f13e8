/*
 * Plays a fusion on the 3D stage, from timelines read as text. Fusion() puts the models on their
 * pedestals, starts delayed routines for the timeline's entries and waits for the camera
 * animation; SkipFusion() cuts this short, EndFusion() slides the camera aside, and OnFinish()
 * clears the stage. pedestals_ and devilObjs_ run in parallel, with the result last. Each frame
 * lateUpdate() copies the animated source camera to the real one and turns it to the new devil
 * when the time comes.
 */
#include "game/scenes/Fusion/View3D.h"

#include <glm/gtc/quaternion.hpp>
#include <sstream>

#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "game/common/sound/se/Player.h"
#include "game/features/devil/framing.h"
#include "game/http/devil/records.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Fusion {

namespace {

// Indexed by the number of ingredients less 2, like timelines.
constexpr const char* cameraTriggers[] = {"double", "multi_3", "multi_4"};
// The first caps the wait in Fusion() should the camera not reach its end state; the second is
// when pedestals get their Skip animation.
constexpr float longestFusion = 11, pedestalsRest = 8;  // seconds
constexpr float devilFade = 0.5f;

// Entries are parted by commas and their words by spaces. Reading stops at the first bad entry,
// which stays in the list along with those before it, so a caller must heed the false.
template <class Pair, class Read>
bool readTimeline(std::string_view text, std::vector<Pair>& list, Read read) {
    list.clear();
    for (const auto entry : engine::split(text, ',')) {
        std::istringstream words{std::string(entry)};
        // Keeps the decimal point a point whatever the global locale.
        words.imbue(std::locale::classic());
        if (!read(words, list.emplace_back())) return false;
    }
    return true;
}

}  // namespace

bool readValue(std::string_view text, Timeline::List<Timeline::GimmickPair>& value) {
    return readTimeline(text, value, [](std::istream& words, Timeline::GimmickPair& pair) {
        constexpr std::string_view names[] = {"Init", "Start", "StartMulti", "Skip"};
        std::string anim;
        words >> pair.index >> pair.time >> anim >> pair.yRot;
        const auto name = std::ranges::find(names, anim);
        // The position in names becomes the enum's value, so the two must keep the same order: "0
        // 1.5 StartMulti 90" gives anim 2. An unknown name is turned down on the next line.
        pair.anim = Game::Devil::Gimmick::Anim(name - names);
        return words && name != std::end(names);
    });
}

bool readValue(std::string_view text, Timeline::List<Timeline::FadePair>& value) {
    return readTimeline(text, value, [](std::istream& words, Timeline::FadePair& pair) {
        std::string mode;
        words >> pair.index >> pair.time >> mode;
        pair.isOn = mode == "ON";
        // A bad number stops the stream and leaves mode empty, so this check catches that too.
        return pair.isOn || mode == "OFF";
    });
}

bool readValue(std::string_view text, Timeline::List<Timeline::EffectPair>& value) {
    return readTimeline(text, value, [](std::istream& words, Timeline::EffectPair& pair) {
        std::string skip;
        words >> pair.time >> pair.effect >> skip;
        // The third word may be missing; the effect then belongs to the full run.
        pair.isSkip = skip == "skip";
        return !pair.effect.empty();
    });
}

void View3D::created() {
    src_camera->setEnabled(false);
    // Events only ever set the flag; lateUpdate() clears it once it is used.
    camera_anim->onEvent.add([this](const engine::AnimationEvent& event) { resetCamera_ |= event.number == 0; });
}

Routine View3D::Fusion(std::vector<int> ingredients, int result) {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::FSN_EXEC_ANM01);
    setUp(std::move(ingredients), result);
    startTimeline();
    for (float elapsed = 0; elapsed < longestFusion; elapsed += engine::frameTime().delta) {
        backdrop_.setBrightness(1 - fadeScale * std::min(elapsed / fadeToDark, 1.0f));
        if (camera_anim->state() == endState) break;
        co_await engine::nextFrame;
    }
}

void View3D::setUp(std::vector<int> kinds, int result) {
    const size_t mode = kinds.size() - 2;
    timeline_ = timelines.at(mode);
    // Two ingredients take gimmicks 1 and 2; three or four start from 0. The last gimmick is kept
    // for the result.
    const auto first = gimmicks.begin() + (kinds.size() == 2 ? 1 : 0);
    pedestals_.assign(first, first + std::ssize(kinds));
    pedestals_.push_back(gimmicks.back());
    for (const auto& gimmick : gimmicks) gimmick->node().setActive(std::ranges::count(pedestals_, gimmick) > 0);

    camera_anim->node().setLocalPosition({});
    camera_anim->trigger(cameraTriggers[mode]);
    HideAllEffects();
    // With the result added, kinds matches pedestals_ in length and order.
    kinds.push_back(result);
    for (size_t i = 0; i < kinds.size(); ++i) LoadDevil(kinds[i], *pedestals_[i]);
}

void View3D::LoadDevil(int id, Gimmick& pedestal) {
    const auto& kind = Common::Context::FindDevil(id);
    const auto object = kind ? engine::Template::find("dvl_mdl_" + kind->img) : nullptr;
    // A missing model still takes its place as an empty Ref, so that the last entry remains the
    // result's.
    const Ref<Node> model = devilObjs_.emplace_back(object ? object->create(pedestal.devilPos) : Ref<Node>());
    if (!model) return;
    pedestal.ChangeMaterials(model);
    Game::Devil::lightModel(*model, rimLightParam, giDiffuseScaleParam);
    pedestal.UpdateMaterialsClose(1);
    pedestal.UpdateMaterials(0);
}

void View3D::startTimeline() {
    for (const auto& [index, time, anim, yRot] : timeline_->gimmicks) {
        // The index counts within pedestals_, not gimmicks: in a fusion of two, 0 means gimmick 1.
        const Ref<Gimmick>& pedestal = pedestals_.at(index);
        pedestal->node().parent()->setRotation(glm::angleAxis(glm::radians(yRot), glm::vec3(0, 1, 0)));
        run(AnimateGimmick(pedestal, time, anim));
        run(AnimateGimmick(pedestal, pedestalsRest, Gimmick::Anim::Skip));
    }
    for (const auto& [index, time, isOn] : timeline_->devils) pedestals_.at(index)->FadeDevil(devilFade, time, isOn);
    for (const auto& [time, effect, isSkip] : timeline_->effects)
        if (!isSkip) run(EnableEffect(effect, time));
}

// Takes its arguments by value, because the routine goes on after the caller's loop has moved on.
Routine View3D::AnimateGimmick(Ref<Gimmick> pedestal, float wait, Gimmick::Anim mode) {
    co_await engine::seconds(wait);
    pedestal->PlayAnim(mode);
}

Routine View3D::EnableEffect(std::string effect, float wait) {
    co_await engine::seconds(wait);
    effectRoot->find(effect)->setActive(true);
}

void View3D::HideAllEffects() {
    for (const auto& effect : effectRoot->children()) effect->setActive(false);
}

void View3D::SkipFusion() {
    // Empty before a fusion is set up and after OnFinish(), when there is nothing to skip.
    if (pedestals_.empty()) return;
    // Must come first, or gimmicks and effects still waiting for their time would go off after the
    // skip.
    stopRoutines();
    // A start trigger not yet used up could otherwise set off the fusion's camera after the skip.
    for (const char* trigger : cameraTriggers) camera_anim->resetTrigger(trigger);
    backdrop_.setBrightness(fadeScale);
    HideAllEffects();
    for (const auto& [time, effect, isSkip] : timeline_->effects)
        if (isSkip) run(EnableEffect(effect, time));
    for (const auto& pedestal : pedestals_) {
        pedestal->ResetFade();
        // The result's pedestal has its fade reset but isn't hidden; it is shown after the loop.
        if (pedestal == pedestals_.back()) break;
        pedestal->HideDevil(0, 0);
        pedestal->PlayAnim(Gimmick::Anim::Skip);
    }
    pedestals_.back()->ShowDevil(devilFade, 0);
    camera_anim->trigger("skip");
    resetCamera_ = true;
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::STOP_ANM_SE);
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::FSN_EXEC_ANM02);
}

Routine View3D::EndFusion(float wait) {
    co_await engine::seconds(wait);
    for (float left = end_camera_duration; left > 0; left -= engine::frameTime().delta) {
        // left / end_camera_duration runs from 1 towards 0, and the curve gives the share of the
        // way still to go: at 0.25, three quarters of the offset is applied.
        const float toGo = std::clamp(end_camera_curve.at(left / end_camera_duration), 0.0f, 1.0f);
        camera_anim->node().setLocalPosition(end_camera_offset * (1 - toGo));
        co_await engine::nextFrame;
    }
    // The loop ends short of the full offset, so it is set exactly here.
    camera_anim->node().setLocalPosition(end_camera_offset);
}

void View3D::OnFinish() {
    stopRoutines();
    // Emptying the list also makes lateUpdate() stop looking for a devil.
    for (const auto& model : std::exchange(devilObjs_, {}))
        if (model) model->destroy();
    for (const auto& pedestal : std::exchange(pedestals_, {})) pedestal->ResetFade();
    HideAllEffects();
    backdrop_.setBrightness(1);
    camera_anim->trigger("init");
    camera_anim->node().setLocalPosition({});
}

void View3D::lateUpdate() {
    Node &eye = camera->node(), &source = src_camera->node();
    // Read and cleared in one go, so a snap lasts a single frame.
    const bool snaps = std::exchange(resetCamera_, false);
    const Ref<Node> devil = devilObjs_.empty() ? Ref<Node>() : devilObjs_.back();
    eye.setPosition(source.position());
    camera->fieldOfView = src_camera->fieldOfView;
    // Until the end state or a snap, the camera simply keeps the source's rotation.
    if (!devil || (!snaps && camera_anim->state() != endState)) return eye.setRotation(source.rotation());

    const auto [middle, chestToHead] = Game::Devil::framingOf(*devil);
    const glm::vec3 way = middle - source.position() + camera_anim->node().localPosition();
    const glm::quat look = glm::quatLookAtLH(glm::normalize(way), glm::vec3(0, 1, 0));
    // Outside a snap, each frame covers only a part of the remaining turn, so the camera eases
    // towards the devil.
    eye.setRotation(snaps ? look : glm::slerp(eye.rotation(), look, camera_follow_strength));
    // The field of view was copied afresh above, so this doesn't add up over frames. A devil whose
    // chestToHead equals zoom_center changes nothing.
    camera->fieldOfView += (chestToHead - zoom_center) * zoom_scale;
}

}  // namespace Ashgrove::Scenes::Fusion
