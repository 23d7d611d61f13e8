#include "game/scenes/Buildup/Control.h"

#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/Manager.h"
#include "game/features/facility/upgrade.h"
#include "game/features/growth/Stage.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Buildup/Argument.h"
#include "game/scenes/Learn/Argument.h"
#include "game/scenes/SkillPoint/Result.h"

namespace Ashgrove::Scenes::Buildup {

namespace Tutorial = Game::Tutorial;
namespace Upgrade = Game::Upgrade;

void Control::receive(const Handover& result) {
    using Points = SkillPoint::SkillPointResult::Result;
    if (const auto points = result.as<Points>())
        hasLearnedPoints_ = points->tutorialClear == Points::Tutorial::SkillPoint;
}

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Buildup::BuildupRequest::Create());
    if (!reply) co_return false;
    facility_ = reply->facility;
    hasLearnedPoints_ |= argument<Argument>()->hasLearnedPoints;

    using namespace Server::Define::Tutorial;
    if (Tutorial::isDue(reply->igt, INGAME_BUILDUP)) firstLesson_ = reply->igt;
    if (Tutorial::isDue(argument<Argument>()->igt)) upgradeLesson_ = argument<Argument>()->igt;
    const auto toShow = [&](const Lesson& lesson, int id) {
        const bool isFinished = std::ranges::count(reply->finished_tutorial_id, id) > 0;
        return !upgradeLesson_ && !isFinished && Tutorial::isDue(lesson) ? lesson : nullptr;
    };
    skillLesson_ = toShow(reply->igt_skill, INGAME_BUILDUP_LEARN);
    stoneLesson_ = toShow(reply->igt_maga, INGAME_BUILDUP_MAGATAMA);
    evolveLesson_ = toShow(reply->igt_evo, INGAME_BUILDUP_EVOLVE);

    co_await needs({Game::Growth::Stage::file});
    co_return true;
}

void Control::open() {
    node().add<Game::Growth::Stage>();
    view_ = create<View>("Prefabs/Buildup/separate_buildup_ui");
    view_->markEvents();
    view_->greet(!firstLesson_);
    view_->onClick = [this](Way way) { act(follow(way)); };
    view_->onLock = [this](Way way) { act(explainLock(way)); };
    view_->btnUpgrade->Setup([this] { act(raise()); }, false);
    setFrame(!hasLesson());
    // The back key leaves the hub from a choice as well.
    backButton()->onClick = [this] { choice_ ? setChoice({}) : back(); };
}

void Control::show() {
    setChoice(choice_);
    view_->showGuide(!hasLesson());
    view_->btnUpgrade->SetBadge(Upgrade::CanUpgrade(facility_));
}

void Control::setFrame(bool hasMenu) {
    frame({.tab = hasMenu ? std::optional(Tab::Facility) : std::nullopt,
           .music = Game::Growth::music,
           .title = "buildup_title",
           .back = true,
           .resources = Resources::Single,
           .chat = hasMenu ? std::optional(Chat::Normal) : std::nullopt});
}

void Control::setChoice(Choice choice) {
    view_->Show(choice_ = choice);
    setBanner(GetText(!choice                 ? "buildup_info_msg"
                      : choice == Way::Skills ? "buildup_learn_info_msg"
                                              : "buildup_maga_info_msg"));
}

Routine Control::follow(Way way, std::optional<Destination> to) {
    if (!IsOpen(way)) co_return Common::UI::FlyText::View::Add(GetText("buildup_flytxt_locked"));
    co_await view_->press(way);
    if (const auto scene = placeOf(way).scene) co_return add(to ? *to : scene());
    setChoice(way);
    if (way == Way::Skills) co_await leadTo(Way::SkillPoint, skillLesson_, 1);
    if (way == Way::Stones) co_await leadTo(Way::Magatama, std::exchange(stoneLesson_, {}), 1);
}

Routine Control::explainLock(Way way) {
    namespace Dialog = Common::UI::Dialog;
    co_await choice({.msg = GetText("buildup_lock_" + std::to_string(int(way))),
                     .buttons = {Dialog::Button::Ok()},
                     .size = Dialog::Size::S});
}

// A new level may open more, so the hub begins anew.
Routine Control::raise(Lesson lesson) {
    view_->node().setActive(false);
    if (co_await Upgrade::offer(facility_, {}, lesson)) co_return change(Attribute::NoReturn(Argument()));
    view_->node().setActive(true);
    show();
    setFrame(true);
}

// Those of skills and stones wait until their button is pressed.
bool Control::hasLesson() const {
    return firstLesson_ || evolveLesson_ || upgradeLesson_ || (hasLearnedPoints_ && skillLesson_);
}

Routine Control::explain() {
    if (!hasLesson()) co_return;
    if (const Lesson first = std::exchange(firstLesson_, {})) co_await Tutorial::teach(first);
    if (std::exchange(hasLearnedPoints_, false) && skillLesson_) {
        const Lesson lesson = std::exchange(skillLesson_, {});
        setChoice(Way::Skills);
        co_await leadTo(Way::Learn, lesson, 6, Learn::Argument{lesson});
    } else if (evolveLesson_) {
        setChoice({});
        co_await leadTo(Way::Evolve, std::exchange(evolveLesson_, {}), 1);
    } else if (const Lesson lesson = std::exchange(upgradeLesson_, {})) {
        const auto ending = co_await Tutorial::step(lesson, 2, {view_->btnUpgrade});
        if (ending.how != Tutorial::Ending::Quit) co_return co_await raise(lesson);
    }
    view_->showGuide(true);
    setFrame(true);
}

Routine Control::leadTo(Way way, Lesson lesson, int part, std::optional<Destination> to) {
    if (!Tutorial::isDue(lesson)) co_return;
    view_->showGuide(false);
    const auto ending = co_await Tutorial::step(lesson, part, {view_->button(way)});
    if (ending.how == Tutorial::Ending::Tapped) co_return co_await follow(way, to);
    view_->showGuide(true);
}

}  // namespace Ashgrove::Scenes::Buildup
