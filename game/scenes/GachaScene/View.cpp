/*
 * Presents drawn devils on the stage with their texts, skills and sounds. present prepares one
 * devil, starts its animations and then waits for goesOn_, which the buttons set: false for next,
 * true for skip. Meanwhile events from the stage and the animators move phase_ from Intro over
 * Main to Wait, and the phase decides what a tap does. presentAll shows a free draw in one go and
 * waits for the stage alone.
 */
#include "game/scenes/GachaScene/View.h"

#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/devil/Voice.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::GachaScene {

using Effects = Sys::Sound::SE::Player;
using Game::Devil::SkillItemView;

Ref<ItemSkillView> ItemSkillView::Create(Game::Devil::SkillSlot slot, bool awaken, const Ref<Node>& parent) {
    const auto view = ZORNFW::uGUI::Manager::Create<ItemSkillView>(
        awaken ? "Prefabs/GachaScene/gacha_result_item" : "Prefabs/GachaScene/gacha_result_learn_item",
        {.root = parent});
    // The slot came by value, so the lock shows on this icon only.
    slot.isLock = awaken;
    view->skillItemView_ = SkillItemView::Create(slot, view->trs_premium_model_skill, false);
    view->skillItemView_->SetLockLight();
    view->anim->onEvent.add([view](const engine::AnimationEvent& event) { view->onAnimFinish(event.number); });
    return view;
}

void ItemSkillView::SetEntry() {
    anim->trigger("entry");
    skillItemView_->SetEntry();
}

void ItemSkillView::Skip(bool skips) {
    anim->speed = skips ? hurried : 1;
    skillItemView_->Skip(skips);
}

void View::Setup(std::shared_ptr<const Model> model, const Ref<View3D>& view3d) {
    model_ = std::move(model);
    view3d_ = view3d;
    // The intro may have been cut short by a tap; without the check its end would start the entry
    // a second time.
    view3d_->onIntroPartFinish = [this] {
        if (phase_ == Phase::Intro) enter();
    };
    view3d_->onMainPartFinish = [this] { isMainFinish_ = true; };
    // Event 1 brings in the parts, any other ends the entry. After hurry the phase is already
    // Wait, and late events are ignored.
    anim_root->onEvent.add([this](const engine::AnimationEvent& event) {
        if (phase_ == Phase::Main) event.number == 1 ? showRoots() : setPhase(Phase::Wait);
    });
    animArche->onEvent.add([this](const engine::AnimationEvent& event) { heardArche(event.number); });
    anim_anim_root->onAnim = [this] { UiAnimSequence(); };
    btn_next_wall->onClick.add([this] { goesOn_ = false; });
    btn_skip->onClick.add([this] { skip(); });
    btn_skip_wall->onClick.add([this] { hurry(); });
    btn_skip->node().setActive(false);
    setPhase(Phase::None);
}

// The two walls are never up together: one hurries what is running, the other goes on to the next
// devil, and in None neither takes taps.
void View::setPhase(Phase phase) {
    phase_ = phase;
    btn_skip_wall->node().setActive(phase != Phase::None && phase != Phase::Wait);
    btn_next_wall->node().setActive(phase == Phase::Wait);
}

Routine View::presentAll() {
    btn_skip->node().setActive(true);
    btn_skip->setInteractable(false);
    setPhase(Phase::IntroFree);
    view3d_->EntryIntroPart(nullptr, model_->IsRareEffect(0), model_->IsRareEffect());
    hold(Cue::GCH_SUMMON_NRM_ANM01);
    while (!isMainFinish_) co_await engine::nextFrame;
    setPhase(Phase::None);
}

Task<bool> View::present(int idx) {
    // An index below 0 means that none has been presented yet, so only the first devil gets the
    // intro.
    const bool isFirst = std::exchange(devil_idx_, idx) < 0;
    // An answer left from the devil before would end the wait below at once.
    goesOn_.reset();
    SetDevilModel();
    if (isFirst) {
        setPhase(Phase::Intro);
        view3d_->EntryIntroPart(&devil(), model_->IsRareEffect(0), model_->IsRareEffect());
        hold(Cue::GCH_SUMMON_ANM01);
    } else {
        PlayMainPart();
    }
    while (!goesOn_) co_await engine::nextFrame;

    const bool isSkip = *goesOn_;
    // Before the parts go out, so that further taps on skip do nothing.
    setPhase(Phase::None);
    // All parts leave at the same time, and the next devil waits for the slowest.
    std::vector<engine::RunningRoutine> going;
    for (const auto& root : roots()) going.push_back(run(root->PlayAnimOut()));
    while (std::ranges::any_of(going, &engine::RunningRoutine::isRunning)) co_await engine::nextFrame;
    co_return isSkip;
}

void View::onEndModelAndUI() {
    trs_root_ui->setActive(false);
    view3d_->Dismiss();
}

void View::SetDevilModel() {
    const auto& kind = *devil().BD();
    anim_root->reset();
    for (const auto& root : roots()) root->ResetAnim();
    txt_name->setText(GetText("gacha_result_race_plus_name", Common::Context::FindDevilRaceName(kind.race), kind.name));
    txt_talk->setText(devil().greeting);
    trs_new_root->setActive(devil().is_new);
    for (size_t i = 0; i < rarity.size(); ++i) rarity[i]->setActive(int(i) < devil().rarity);
    anim_rarity_root->SetRarity(devil().rarity);
    archeView->Setup(devil().arc);
    gradeView->Setup(kind.grade);
    // Before the steps below: setSkipping also reaches the item views made here, and the next wall
    // depends on itemViewAwaken_.
    showSkills();
    setSkipping(false);
    isMainFinish_ = false;
    // Of ten devils, 0 to 8 can be skipped; after the last there is nothing to pass over.
    btn_skip->node().setActive(devil_idx_ < model_->count() - 1);
    // The first devil of all isn't left before its archetype's skill has been seen.
    btn_next_wall->setInteractable(!model_->isTutorial() || !itemViewAwaken_);
}

void View::showSkills() {
    skillItems_.clear();
    itemViewAwaken_ = itemViewLearn_ = {};
    for (int i = 0; i < int(SKILL_MAX); ++i) {
        const Ref<Node> root = trs_premium_model_skill[size_t(i)];
        Utility::ObjectUtil::destroyChildren(*root);
        // A devil without this slot gets an empty one, so the row always has SKILL_MAX icons.
        const auto slot = slotOf(devil(), i).value_or(Game::Devil::SkillSlot());
        Ref<SkillItemView> icon;
        if (i == devil().GetAwakenSkillIndex())
            icon = (itemViewAwaken_ = ItemSkillView::Create(slot, true, root))->icon();
        else if (i == devil().GetPremiumSkillIndex())
            icon = (itemViewLearn_ = ItemSkillView::Create(slot, false, root))->icon();
        else
            icon = skillItems_.emplace_back(SkillItemView::Create(slot, root, false));
        icon->onClick = icon->onLongPress = [this](const Game::Devil::SkillRef& skill) { onSkill(skill); };
    }
    if (!itemViewAwaken_) return;
    // The last event frees the next wall, which SetDevilModel may have locked for the tutorial;
    // the others only sound, unless the player has hurried.
    itemViewAwaken_->onAnimFinish = [this](int event) {
        if (event == ItemSkillView::ANIM_SKILL_EVENT_DONE) return btn_next_wall->setInteractable(true);
        if (!skipMainAnim_) hold(Cue::GCH_ADD_SKL_ANM02);
    };
}

// The short summoning of every later devil, and of the first when its intro is cut short.
void View::PlayMainPart() {
    view3d_->EntryMainPart(devil(), model_->IsRareEffect(devil_idx_));
    // The stop comes first and the new cue a frame later, so that the one doesn't silence the
    // other.
    StopSeAll();
    run(playLater(Cue::GCH_SUMMON_ANM02, 1));
    enter();
}

void View::enter() {
    setPhase(Phase::Main);
    anim_root->trigger("entry");
}

void View::showRoots() {
    for (const auto& root : roots()) root->PlayAnim();
}

void View::UiAnimSequence() {
    // The targets move to where the skill icons stand, so that the animation ends up at them.
    if (itemViewAwaken_) trsAwakenSkillTarget->setPosition(itemViewAwaken_->node().position());
    if (itemViewLearn_) trsLearnSkillTarget->setPosition(itemViewLearn_->node().position());
    trsAwakenSkillTarget->setActive(bool(itemViewAwaken_));
    animArche->trigger(itemViewLearn_ ? "awaken_learn_entry" : "awaken_entry");
}

void View::heardArche(int event) {
    namespace Voice = Game::Devil::Voice;
    // Comes last: the devil speaks and the ordinary skills enter. This happens after a hurry too,
    // when the other events still open their skills but make no sound.
    if (event == DONE) {
        Effects::Play(Effects::CUE_SHEET_DEVIL, Voice::cue(devil().BD()->vo_type, Voice::FILES[Voice::JOY]));
        for (const auto& icon : skillItems_) icon->SetEntry();
        return;
    }
    if (event == AWAKEN_SKILL_OPEN && itemViewAwaken_) itemViewAwaken_->SetEntry();
    if (event == LEARN_SKILL_OPEN && itemViewLearn_) itemViewLearn_->SetEntry();
    if (skipMainAnim_) return;
    hold(event == ARCHTYPE_OPEN ? Cue::GCH_OPEN_ARCHTYPE
         : event >= AWAKEN_BALL ? Cue::GCH_ADD_SKL_ANM01
                                : Cue::GCH_ADD_SKL_ANM02);
}

// Cuts an intro short, or brings the running part to its end. For a free draw it is enough to set
// isMainFinish_, on which presentAll waits.
void View::hurry() {
    if (phase_ == Phase::Intro) return PlayMainPart();
    StopSeAll();
    run(playLater(Cue::GCH_SUMMON_ANM03, phase_ == Phase::IntroFree ? 1 : 2));
    // The stage is skipped only if its main part is still running.
    if (!std::exchange(isMainFinish_, true)) view3d_->Skip();
    if (phase_ == Phase::IntroFree) return;
    // Before showRoots, since that starts the skill animation, which must already be fast and
    // silent.
    setSkipping(true);
    // Parts that haven't entered remember the skip and use it in showRoots; those that have take
    // it now, and showRoots passes them by.
    for (const auto& root : roots()) root->PlayAnimSkip();
    showRoots();
    setPhase(Phase::Wait);
}

// During the intro this only shortens it. Later it ends present with true, and GetNextModel then
// looks for the next new devil.
void View::skip() {
    if (phase_ == Phase::Intro) return PlayMainPart();
    if (phase_ != Phase::None) goesOn_ = true;
}

void View::setSkipping(bool skips) {
    skipMainAnim_ = skips;
    anim_root->speed = animArche->speed = skips ? hurried : 1;
    for (const auto& item : {itemViewAwaken_, itemViewLearn_})
        if (item) item->Skip(skips);
}

void View::StopSeAll() {
    held_.clear();
    Effects::Play(Cue::STOP_ANM_SE);
}

Routine View::playLater(Cue cue, int frames) {
    co_await engine::frames(frames);
    hold(cue);
}

}  // namespace Ashgrove::Scenes::GachaScene
