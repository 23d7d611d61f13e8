/*
 * Runs the hub screen. load() fetches the hub's data and may begin a lesson, open() builds the
 * view and wires its buttons, and show() redraws it. A tapped button goes through follow(), which
 * either lays another scene over the hub or opens a choice of two further buttons. The lessons
 * share course_: resume() starts teach(), which runs explain(), and leadTo() turns a tap on a
 * highlighted button back into follow(). While a course is on, the menu and the guide are kept
 * away, and teach() brings them back at the end.
 */
#include "game/scenes/Buildup/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/ways/Manager.h"
#include "game/features/facility/upgrade.h"
#include "game/features/growth/Stage.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::Buildup {

using namespace Server::Define::Tutorial;
namespace Tutorial = Game::Tutorial;
namespace Upgrade = Game::Upgrade;

// Without a reply the load fails and nothing below runs. The stage's file is awaited here because
// open() adds the stage at once.
Task<bool> Control::load() {
    hub_ = co_await ask(Http::Buildup::BuildupRequest::Create());
    if (!hub_) co_return false;
    if (!course_->isOn()) beginLesson();  // one that has led to the skill points goes on here
    co_await needs({Game::Growth::Stage::file});
    co_return true;
}

void Control::open() {
    node().add<Game::Growth::Stage>();
    view_ = create<View>("Prefabs/Buildup/separate_buildup_ui");
    view_->markEvents();
    // The guide's line loses its voice while the INGAME_BUILDUP lesson is on.
    view_->greet(!course_->isOn(INGAME_BUILDUP));
    view_->onClick = [this](Way way) { act(follow(way)); };
    view_->onLock = [this](Way way) { act(explainLock(way)); };
    // The badge starts as false here; show() sets it from the facility.
    view_->btnUpgrade->Setup([this] { act(raise()); }, false);
    setFrame(!course_->isOn());
    // The back key leaves the hub from a choice as well.
    backButton()->onClick = [this] { choice_ ? setChoice({}) : back(); };
}

// Also called by raise() after an offer that came to nothing, so it must be able to run again.
// Passing choice_ to setChoice() keeps the open choice and replays its entry.
void Control::show() {
    setChoice(choice_);
    view_->showGuide(!course_->isOn());
    view_->btnUpgrade->SetBadge(Upgrade::CanUpgrade(hub_->facility));
}

// Without the menu, tab and chat are left empty, but the back button stays.
void Control::setFrame(bool hasMenu) {
    frame({.tab = hasMenu ? std::optional(Tab::Facility) : std::nullopt,
           .music = Game::Growth::music,
           .title = "buildup_title",
           .back = true,
           .resources = Resources::Single,
           .chat = hasMenu ? std::optional(Chat::Normal) : std::nullopt});
}

// Sets choice_, the buttons and the banner together, so change the choice through here. Skills
// gives "buildup_learn_info_msg", any other open choice the magatama text, and an empty one the
// general text.
void Control::setChoice(Choice choice) {
    view_->Show(choice_ = choice);
    setBanner(GetText(!choice                 ? "buildup_info_msg"
                      : choice == Way::Skills ? "buildup_learn_info_msg"
                                              : "buildup_maga_info_msg"));
}

// A locked way ends in a fly text. Otherwise the press animation is awaited first, and then a way
// with a scene of its own is laid over the hub and the routine ends. Only Skills and Stones have
// none and reach setChoice().
Routine Control::follow(Way way) {
    if (!IsOpen(way)) co_return Common::UI::FlyText::View::Add(GetText("buildup_flytxt_locked"));
    co_await view_->press(way);
    if (const auto scene = placeOf(way).scene) co_return add(scene());
    setChoice(way);
    // These lessons wait until their button is pressed, and may be out of reach by then.
    const Lesson lesson = way == Way::Skills ? hub_->igt_skill : hub_->igt_maga;
    // The order matters: begin() comes last, so the course starts only when the lesson is offered
    // and the check has passed.
    if (!isOffered(lesson) || !co_await Tutorial::check(lesson->id) || !course_->begin(lesson)) co_return;
    const std::vector next = way == Way::Skills ? std::vector{Way::SkillPoint, Way::Learn} : std::vector{Way::Magatama};
    co_await course_->share(*this, leadTo(next, 1));
    // leadTo() has hidden the guide, so she returns here unless the player is on the way out.
    if (!isLeaving()) view_->showGuide(true);
}

Routine Control::explainLock(Way way) {
    namespace Dialog = Common::UI::Dialog;
    // The number is that of the enum: Stones is 4 and gives "buildup_lock_4". The view reports a
    // button inside a choice as the one that opens it, so only 0 to 5 come up.
    co_await choice({.msg = GetText("buildup_lock_" + std::to_string(int(way))),
                     .buttons = {Dialog::Button::Ok()},
                     .size = Dialog::Size::S});
}

// A new level may open more, so the hub begins anew.
Routine Control::raise(Lesson lesson) {
    // The view is hidden while the offer is open. If the offer returns false, it is switched on
    // and redrawn, and the frame gets its menu back even if the hub was opened for a lesson.
    view_->node().setActive(false);
    if (co_await Upgrade::offer(hub_->facility, {}, lesson)) co_return change(Attribute::NoReturn(Argument()));
    view_->node().setActive(true);
    show();
    setFrame(true);
}

// The lessons

void Control::resume() {
    if (course_->isOn()) act(teach());
}

// A lesson that came with the argument rules out the hub's own offers. isDue() is tested first, so
// the id is read only from a lesson that is due.
bool Control::isOffered(const Lesson& lesson) const {
    return Tutorial::isDue(lesson) && !argument()->igt &&
           std::ranges::count(hub_->finished_tutorial_id, lesson->id) == 0;
}

// Of those that don't wait for a button.
bool Control::beginLesson() {
    // The first lesson that begins ends the search: the hub's INGAME_BUILDUP, then the argument's,
    // then the evolution one. As isOffered() refuses when the argument carries a lesson, igt_evo
    // isn't begun then, even if the argument's lesson doesn't start.
    return (Tutorial::isDue(hub_->igt, INGAME_BUILDUP) && course_->begin(hub_->igt)) ||
           course_->begin(argument()->igt) || (isOffered(hub_->igt_evo) && course_->begin(hub_->igt_evo));
}

Routine Control::teach() {
    co_await course_->share(*this, explain());
    // A lesson may have led out of the hub; the guide and the menu are restored only if it hasn't.
    if (isLeaving()) co_return;
    view_->showGuide(true);
    setFrame(true);
}

Routine Control::explain() {
    if (course_->isOn(INGAME_BUILDUP)) {
        co_await course_->teach();
        // May begin a further lesson, which the tests below then pick up in the same run.
        beginLesson();
    }
    if (course_->isOn(INGAME_BUILDUP_EVOLVE)) {
        // The Evolve button is among the six, which are shown only while no choice is open. For
        // the same reason the Learn lesson opens Skills first.
        setChoice({});
        co_await leadTo({Way::Evolve}, 1);
    } else if (course_->isOn(INGAME_BUILDUP_LEARN)) {  // the player has the points for it now
        setChoice(Way::Skills);
        co_await leadTo({Way::Learn}, 6);
    } else if (course_->isOn(INGAME_FACILITY_UPGRADE)) {
        // If this part reports false, neither the offer nor the end of the course follows.
        if (!co_await course_->tell(2, {view_->btnUpgrade})) co_return;
        co_await raise(course_->lesson());  // the dialog tells the rest
        course_->end();                     // also when the hub begins anew
    }
}

// Targets are gathered in the order of ways, so the index of the tapped one fits both lists: with
// {SkillPoint, Learn}, target 1 follows Learn. Any ending other than a tap follows nothing.
Routine Control::leadTo(std::vector<Way> ways, int part) {
    view_->showGuide(false);
    Tutorial::Targets targets;
    for (const Way way : ways) targets.push_back(view_->button(way));
    const auto ending = co_await course_->tell(part, targets);
    if (ending.how == Tutorial::Ending::Tapped) co_await follow(ways.at(size_t(ending.target)));
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Buildup
