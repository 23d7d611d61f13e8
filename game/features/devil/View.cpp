/*
 * Runs the full page of one devil. Setup fits the page to a style and wires its buttons, touch
 * panel, tabs and help balloons; Show then puts a devil in, as often as needed. Setup has to come
 * first, because it makes the model view and sets the flags for speaking and equipping that Show
 * goes by. devil_ and currentTab_ are shared by the tab, lock and voice code, so a change of devil
 * keeps the tab and a change of tab keeps the devil.
 */
#include "game/features/devil/View.h"

#include "engine/world/waits.h"
#include "game/common/numbers/RandomWELL.h"
#include "game/common/session/Session.h"
#include "game/common/sound/se/Player.h"
#include "game/features/devil/Voice.h"
#include "game/features/devillist/DevilBox.h"
#include "game/http/define/LockMenu.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Devil {

// The earlier fade is stopped first, or its timer would send the new line out too soon: with a
// lifeTime of 3, a line set 2 seconds after another would go after 1. An empty line only hides the
// balloon.
void SpeakView::Setup(const std::string& line) {
    fading_.stop();
    node().setActive(!line.empty());
    if (line.empty()) return;
    txt->setText(line);
    anim->trigger("entry");
    fading_ = run(fadeOut());
}

Routine SpeakView::fadeOut() {
    co_await engine::seconds(lifeTime);
    anim->trigger("out");
}

// The click handlers are added, not assigned, so this is meant to run once for each page.
void View::Setup(Style style) {
    speaks_ = style.speaks;
    goStage->setActive(style.model);
    if (style.model) setUpModel();
    setUpTabs(style);
    setUpHelp();
    btnShift->node().setActive(style.pages);
    btnShift->onBack = [this] { onBack(); };
    btnShift->onNext = [this] { onNext(); };
    btnLock->node().setActive(style.lock);
    btnLock->onClick.add([this] { onLock(); });
    btnReview->node().setActive(style.review);
    btnReview->onClick.add([this] { onReview(); });
    btnExit->node().setActive(style.exitBtn);
    btnExit->onClick.add([this] { onExit(); });
    anim->trigger("entry");
}

void View::setUpModel() {
    viewModel_ = ModelView::Create();
    viewModel_->showIn(rimgModel);
    touchPanel->onBeginDrag = [this] {
        // A wake-up still pending from the last drag would otherwise enable the buttons in the
        // middle of this one.
        shiftWakes_.stop();
        btnShift->Disable();
    };
    touchPanel->onEndDrag = [this] { shiftWakes_ = run(EnableButtonShift()); };
    touchPanel->onDrag = [this](const engine::PointerEvent& drag) { viewModel_->TurnDevil(drag); };
    touchPanel->onClick = [this] {
        viewModel_->ChangeAnim();
        PlayVoice();
    };
}

// Not at once: the finger that has turned the devil may be over one of them.
Routine View::EnableButtonShift() {
    co_await engine::seconds(0.1f);
    btnShift->Enable();
}

// The model view is made outside of every canvas, so it doesn't go with this page's node and has
// to be destroyed here. There is none if the style had no model.
void View::destroyed() {
    if (viewModel_) viewModel_->node().destroy();
}

void View::setUpTabs(const Style& style) {
    for (int i = 0; const char* key : {"devil_tab_status", "devil_tab_skill", "devil_tab_magatama", "devil_tab_desc"}) {
        tab->SetText(i, GetText(key));
        // Tab::Magatama is 2, so a simple page disables tabs 2 and 3 and keeps status and skill.
        if (style.simple && Tab(i) >= Tab::Magatama) tab->Disable(i);
        ++i;
    }
    tab->SetOn(int(currentTab_));
    tab->onChangeTab = [this](int chosen) {
        currentTab_ = Tab(chosen);
        showTab();
        onChangeTab();
    };
    viewSkill->onSkill = [this](const SkillRef& skill) { onSkill(skill); };
    viewSkill->onItem = [this](const Http::Prize::SCPrize& item) { onItem(item); };
    viewMagatama->magatamaView->onMagatama = [this](const StoneRef& stone) { onMagatama(stone); };
    viewMagatama->btnEquip->onClick.add([this] { onEquip(); });
    // Both must allow it: the style, and the player's progress in unlocking the facility. ShowLock
    // adds the conditions that depend on the devil.
    canEquip_ = style.equip && !Common::Context::IsLock(Server::Define::LockMenu::FACILITY_BUILDUP_MAGATAMA);
}

// A balloon stays while the finger does, and nothing else can be touched until it has gone.
void View::setUpHelp() {
    for (size_t i = 0; i < help.size(); ++i) {
        help[i]->onDown.add([this, type = HelpView::Type(i)] {
            goHelpWall->setActive(true);
            // While a balloon is open Create returns that same one, so this replaces its handler
            // instead of adding a second. The wall goes only when the closing animation has ended.
            HelpView::Create(type, type == HelpView::Type::Grade ? trsGradeHelp : trsHelp)->onFinished = [this] {
                goHelpWall->setActive(false);
            };
        });
        help[i]->onUp.add(HelpView::Close);
    }
}

void View::Show(const DevilRef& devil) {
    const auto kind = devil ? devil->BD() : nullptr;
    // Leaving before devil_ is set keeps a rule that showTab and PlayVoice rely on: a devil_ that
    // isn't null has a known kind, so they use BD() without a check.
    if (!kind) return;
    devil_ = devil;
    nextCry_ = 0;
    profileView->Setup(*devil, *kind);
    goNew->setActive(devil->is_new);
    ShowLock();
    showTab();
    if (viewModel_) viewModel_->Setup(*devil);
    if (speaks_) speak(*kind);
}

void View::ShowLock() {
    goLocked->setActive(devil_ && devil_->is_lck);
    // A lent devil can't be given stones, so the button needs the devil as well as the permission
    // from setUpTabs.
    viewMagatama->btnEquip->node().setActive(canEquip_ && devil_ && !devilBox().isLent(*devil_));
}

void View::showTab() {
    const std::array<Ref<TabView>, 4> pages{viewStatus, viewSkill, viewMagatama, viewDesc};
    const Ref<TabView>& shown = pages[size_t(currentTab_)];
    // Without a devil every page is hidden, which covers a tab chosen before the first Show.
    for (const auto& page : pages) page->node().setActive(devil_ && page == shown);
    if (!devil_) return;
    shown->Setup(devil_, *devil_->BD());
    if (const auto page = shown->node().get<engine::Animator>()) page->trigger("entry");  // others' parts come in alone
}

void View::speak(const Http::Devil::SCBD& kind) {
    const auto lines = Common::Context::GetSpeakMessages(kind.speak_type);
    speakView->Setup(lines.empty() ? "" : lines[size_t(Common::RandomWELL::shared().Range(0, int(lines.size())))]);
    PlayVoice();
}

void View::PlayVoice() {
    using Sys::Sound::SE::Player;
    if (!devil_) return;
    Player::Play(Player::CUE_SHEET_DEVIL, Voice::cue(devil_->BD()->vo_type, Voice::FILES[nextCry_]));
    // Each call takes the next cry in the order of FILES: from 0 up to 6, then 0 again. Show
    // starts the round anew for each devil.
    nextCry_ = (nextCry_ + 1) % Voice::MAX;
}

}  // namespace Ashgrove::Game::Devil
