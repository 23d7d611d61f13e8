/*
 * Pages through a list of summoners, showing one at a time with their skills, awakening conditions
 * or profile, and lets them learn skills. The argument object itself is the state:
 * given_->partyIndex picks the one shown, and paging writes to it. The view reports taps through
 * callbacks set in open(), these start routines here, and the routines call the view's show
 * methods once the data is there. Skills come from the record at hand, while the other two pages
 * are asked of the server and cached. back() returns the index and the same records.
 */
#include "game/scenes/Summoner/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/summoner/Voice.h"
#include "game/features/summoner/progress.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/LockMenu.h"
#include "game/http/master/master.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/SummonerSkillSimple/Argument.h"

namespace Ashgrove::Scenes::Summoner {

namespace Voice = Game::Summoner::Voice;
namespace Tutorial = Game::Tutorial;

// summoner() dereferences without a check, so null entries are dropped here and an empty list
// refuses the screen. The cast turns a negative index into a huge one, so -1 falls back to 0 just
// as 7 does among 5 entries.
Task<bool> Control::load() {
    given_ = argument();
    auto& all = given_->summoners.entries();
    std::erase(all, nullptr);
    if (size_t(given_->partyIndex) >= all.size()) given_->partyIndex = 0;
    co_return !all.empty();
}

void Control::open() {
    frame({.tab = Tab::Party,
           .background = Common::Background::party,
           .title = "summoner_simple_title",
           .banner = "summoner_info",
           .back = true});
    // The tabs and callbacks come before introduce() and showSkills(): the latter marks a tab and
    // needs the bar, and a loaded figure reports through onCharaLoaded.
    view_ = create<View>("Prefabs/Summoner/summoner_ui");
    if (Common::Context::IsLock(Server::Define::LockMenu::MISSION_SUMMONER))
        view_->setPages({Page::Skill, Page::Desc});
    else
        view_->setPages({Page::Skill, Page::Awaken, Page::Desc});
    view_->btnShift->node().setActive(given_->summoners.size() > 1);
    view_->btnShift->onBack = [this] { act(shift(-1)); };
    view_->btnShift->onNext = [this] { act(shift(1)); };
    view_->btnCv->onClick.add([this] { speak(); });
    view_->onCharaLoaded = [this] { speak(); };
    view_->onChangeTab = [this](Page page) { act(changeTab(page)); };
    view_->onLearnSp = [this](const BoardSkill& skill) { act(offer(skill)); };
    view_->onSkillClick = [this](const BoardSkill& skill) {
        if (const auto& known = Common::Context::FindSummonerSkill(skill.id))
            add(SummonerSkillSimple::Argument{known, summoner().lineup});
    };
    view_->onClickAwaken = [this](const Condition& condition) {
        go(Map::Argument{.dungeon_id = condition.dungeon_id, .quest_id = condition.quest_id});
    };
    introduce();
    view_->showSkills(summoner());
}

// The lesson is moved out of the argument, which outlives this call, so that it can't start twice.
// It runs only if it is due and this summoner can learn something now.
Routine Control::begin() {
    isSeen_ = true;
    speak();
    const auto lesson = std::exchange(given_->igt, {});
    if (const auto skill = Game::Summoner::firstLearnable(summoner()); skill && Tutorial::isDue(lesson))
        act(teach(lesson, *skill));
    return {};
}

void Control::back() { leave(Result{given_->partyIndex, given_->summoners}); }

void Control::end() { Voice::RemoveCueSheet(voice_); }

// The old cue sheet is released while voice_ still names it. Stopping the earlier fetch keeps it
// from speaking once somebody else is shown.
void Control::introduce() {
    Voice::RemoveCueSheet(voice_);
    voice_ = Voice::nameOf(summoner());
    view_->showSummoner(summoner());
    fetchingVoice_.stop();
    fetchingVoice_ = run(fetchVoice());
}

Routine Control::fetchVoice() {
    co_await Voice::fetch(voice_);
    speak();
}

// It takes the screen, the figure and the voice, and the last of them to come begins it.
void Control::speak() {
    if (isSeen_) view_->say(Voice::anyLine(), Voice::sheetOf(voice_));
}

// One's page never stays under another's name.
Routine Control::shift(int step) {
    const int count = int(given_->summoners.size());
    // Adding count keeps the sum from going negative at the front: with 3 summoners, a step of -1
    // from 0 gives (0 - 1 + 3) % 3 = 2. count is at least 1, as load() saw to it.
    given_->partyIndex = (given_->partyIndex + step + count) % count;
    introduce();
    // The new summoner keeps the open page if its data can be had. The skill page is the way out,
    // since it needs no reply.
    if (!co_await showPage(page_)) co_await showPage(Page::Skill);
}

Routine Control::changeTab(Page page) {
    // The tap has already moved the bar, so after a failure it is put back on the page still
    // shown.
    if (!co_await showPage(page)) view_->markTab(page_);
}

Task<bool> Control::showPage(Page page) {
    using namespace Http::Party;
    const Game::Connect::Options quietly{.indicator = false};
    if (page == Page::Awaken) {
        // What awakens a summoner is cached by uniq, the profile below by id. A failed request
        // leaves a null entry, so the next visit asks again. The reference stays valid across the
        // wait because a map doesn't move its entries.
        auto& info = awakenInfoCache_[summoner().uniq];
        if (!info) info = co_await ask(SummonerAwakenInfoRequest::Create(summoner().uniq), quietly);
        if (!info) co_return false;
        view_->showAwakening(info->awaken_list, info->awaken_effect);
    } else if (page == Page::Desc) {
        auto& info = detailInfoCache_[summoner().id];
        if (!info) info = co_await ask(SummonerDetailInfoRequest::Create(summoner().id), quietly);
        if (!info) co_return false;
        view_->showProfile(info->profile);
    } else {
        view_->showSkills(summoner());
    }
    // Set only on success, since shift() and changeTab() rely on it for the page that is really
    // shown.
    page_ = page;
    co_return true;
}

Routine Control::offer(BoardSkill skill) {
    if (skill.is_lock) co_return co_await reads(GetText("summoner_info_learn_locked"));
    // Anything but OK, which reports 1, ends it here. The points are checked after the dialog, so
    // a player who lacks some still sees the cost before being told.
    if (co_await answerOf(LearningDialogView::Create(skill, summoner().skl_p)) != 1) co_return;
    if (summoner().skl_p < skill.need_point) co_return co_await reads(GetText("summoner_info_learn_point_not_enough"));
    co_await learn(skill);
}

// The record is changed in place, since the screens before this one hold it too.
Task<bool> Control::learn(BoardSkill skill) {
    const auto reply =
        co_await ask(Http::Party::SummonerSkillLearnRequest::Create(summoner().uniq, skill.id), {.indicator = false});
    if (!reply) co_return false;
    // The uniq is compared so that a reply never overwrites the record of somebody else. The list
    // is then redrawn from the new record before the effect plays over it.
    if (reply->summoner && reply->summoner->uniq == summoner().uniq) summoner() = *reply->summoner;
    view_->showSkills(summoner());
    co_await own(
        ZORNFW::uGUI::Manager::Create<LearnEffectView>("Prefabs/Summoner/learn_effect", {.layer = Layer::Overlay}))
        ->play(skill);
    co_return true;
}

// Goes through the same dialog as offer(), but guided. Nobody awaits the dialog's answer here, so
// it is closed by hand, and the skill is learned only if the step on its button was completed. The
// last step follows only a successful learn().
Routine Control::teach(Tutorial::Lesson lesson, BoardSkill skill) {
    if (!co_await Tutorial::step(lesson, 2, {view_->item(skill.id)->btnLearn})) co_return;
    const auto dialog = own(LearningDialogView::Create(skill, summoner().skl_p));
    const auto ending = co_await Tutorial::step(lesson, 3, {dialog->buttons().back()});
    if (dialog) dialog->Close(1);
    if (ending && co_await learn(skill)) co_await Tutorial::teach(lesson, {}, 4);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemSpView, ItemAwakenView, ItemAwakenEndView, LearningDialogView, LearnEffectView>();
}

}  // namespace Ashgrove::Scenes::Summoner
