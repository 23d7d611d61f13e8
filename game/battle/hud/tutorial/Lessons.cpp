/*
 * Runs the lessons of a battle page by page and carries out on the HUD what the player taps in
 * them. teach picks the way by the lesson's number; teachAssist, explain and tell are the other
 * ways in. They wait until the HUD is in front, then show their pages through step or play, which
 * keep a Speaking alive for as long as a page lasts. A page that returns false ends its lesson
 * early, and teach then doesn't report it as finished.
 */
#include "game/battle/hud/tutorial/Lessons.h"

#include <tuple>

#include "engine/canvas/Hold.h"
#include "engine/world/waits.h"
#include "framework/scene/BackKey.h"
#include "game/common/session/Session.h"
#include "game/features/chat/Control.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::Battle::UI {

namespace {

using namespace Server::Define::Tutorial;
namespace Steps = Game::Tutorial;

// Until what a page points at has come to rest; the player can do nothing meanwhile.
Routine settles(float seconds) {
    // Has a name so that it lives until the wait is over; a temporary would be gone before it
    // starts.
    const engine::Hold hold;
    co_await engine::realSeconds(seconds);
}

// The battle's time stands still while it lives.
class Pause {
public:
    // The end clears the pause without asking what was set before, so two of these should not
    // overlap.
    explicit Pause(GameManager& battle) : battle_(battle) { battle_.SetPause(true); }
    Pause(const Pause&) = delete;
    ~Pause() { battle_.SetPause(false); }

private:
    GameManager& battle_;
};

// Puts the stage out of focus behind whoever speaks, and the chat out of the way.
class Speaking {
public:
    explicit Speaking(Ref<Panel> blur) : blur_(std::move(blur)) {
        // Holds its own copy of blur_ instead of this, so the handler doesn't depend on where the
        // Speaking lies.
        options.onActorChange = [blur = blur_](bool speaks) {
            if (blur) blur->show(speaks);
        };
        Game::Chat::Control::Hide(true);
    }
    Speaking(const Speaking&) = delete;
    ~Speaking() {
        // Cleared here as well, since a story can end, or be dropped, while someone still speaks.
        if (blur_) blur_->show(false);
        Game::Chat::Control::Hide(false);
    }

    Game::Drama::ViewOnDrama::Options options;

private:
    Ref<Panel> blur_;
};

// The slot of the first one on the command bar that can be used at all, or -1.
int firstActiveSkill(const CommandView& command) {
    const auto found = std::ranges::find_if(command.skills, [](const auto& skill) { return skill->IsActive(); });
    return found == command.skills.end() ? -1 : int(found - command.skills.begin());
}

// The server knows by itself which one the player has just been told, and wants the number of these only.
Task<bool> finish(Game::Tutorial::Lesson lesson) {
    constexpr int named[] = {INGAME_BATTLE_COOP,         INGAME_DEVIL_ANALYSE_AVOID,    INGAME_DEVIL_ANALYSE_REPEL,
                             INGAME_DEVIL_ANALYSE_DRAIN, INGAME_DEVIL_ANALYSE_PHYSICAL, DUNGEON_GATEKEEPER_BATTLE};
    // A lesson that isn't due counts as finished, and nothing is sent.
    if (!Steps::isDue(lesson)) co_return true;
    // INGAME_BATTLE_COOP goes out with its own number, INGAME_BATTLE_MP as 0.
    co_return co_await Steps::finish(std::ranges::count(named, lesson->id) > 0 ? lesson->id : 0);
}

}  // namespace

Task<Steps::Ending> Lessons::step(Lesson lesson, int page, Targets targets) const {
    const Speaking speaking(hud_.view().blur);
    // Awaited rather than handed on, as speaking must live until the page is over.
    co_return co_await Steps::step(std::move(lesson), page, std::move(targets), speaking.options);
}

Task<Steps::Ending> Lessons::play(std::string path, Targets targets) const {
    const Speaking speaking(hud_.view().blur);
    co_return co_await Steps::play(std::move(path), std::move(targets), speaking.options);
}

ModelDevil* Lessons::otherTarget() const {
    const auto& enemies = battle_.model.EnemyGroup().units();
    const auto other = std::ranges::find_if(enemies, [this](const ModelDevil* enemy) {
        return !enemy->IsDead() && enemy->Index() != hud_.flow().aimedAt();
    });
    return other == enemies.end() ? nullptr : *other;
}

// Null for no enemy or a dead one; the page then has nothing to point at in that place.
Ref<Node> Lessons::spotOn(const ModelDevil* enemy, size_t spot) const {
    return enemy && !enemy->IsDead() ? hud_.view().field->spotOn(*enemy, spot) : nullptr;
}

// A target is known by its place in the list, so one that is missing stays there as null and
// doesn't move the others up. Without a unit that is asked there is no card, and so no MP to point
// at.
Lessons::Targets Lessons::targetsOf(int lesson, int page) const {
    const View& view = hud_.view();
    const ModelDevil* unit = hud_.flow().askedUnit();
    const auto card = unit ? view.status->itemOf(*unit) : nullptr;
    const Ref<Node> mp = card ? card->tutorialMpBase : nullptr;
    const int skill = firstActiveSkill(*view.command);
    switch (lesson) {
        case INGAME_AUTO_BATTLE:
            return {view.system->btnAuto, view.system->btnSpeed};
        case INGAME_DEVIL_TALK:
            return {view.field->btnTalk};
        case INGAME_DEVIL_ANALYSE:
            return {view.analyze->center, page == 1 ? view.command->btnAttack : nullptr};
        case INGAME_BATTLE_TARGET:
            return {spotOn(battle_.model.EnemyGroup().getUnitByIndex(hud_.flow().aimedAt()), 0),
                    spotOn(otherTarget(), 1)};
        case INGAME_ARENA_BATTLE:
            return {mp, view.analyze->center};
        case INGAME_BATTLE_MP:
            return {mp, skill < 0 ? nullptr : view.command->skills[size_t(skill)]->cost};
        default:
            return {view.pressturn};
    }
}

// The player sees the battle, and nobody plays it for them.
Routine Lessons::begin(float seconds) const {
    co_await hud_.comesToFront();
    hud_.input().goSlowly();
    co_await settles(seconds);
}

Task<bool> Lessons::teach(Http::Tutorial::SCInGameTutorial tutorial, int page) {
    co_await begin();
    const int id = tutorial.id;
    if (id == 0) co_return co_await teachDungeon(tutorial.prfx);
    Lesson lesson = std::make_shared<Http::Tutorial::SCInGameTutorial>(tutorial);
    // With a path given, the lesson is told from what came in; without one it is looked up by its
    // number, and if nothing is found there, the answer is false.
    if (tutorial.prfx.empty()) lesson = co_await Steps::check(id);
    if (!lesson) co_return false;
    const bool isTold = co_await (id == INGAME_BATTLE_LONG_PRESS ? teachLongPress(lesson)
                                  : id == INGAME_BATTLE_ITEM_USE ? teachItem(lesson)
                                                                 : teachPage(lesson, page));
    // Two lessons aren't over after this: Talk tells the later pages of the talk and finishes it
    // itself, and the analysis goes on after its first page.
    const bool goesOn = id == INGAME_DEVIL_TALK || (id == INGAME_DEVIL_ANALYSE && page == 1);
    if (isTold && !goesOn) co_await finish(lesson);
    co_return isTold;
}

Task<bool> Lessons::teachPage(Lesson lesson, int page) {
    // Found before the wait, just as the page's own target is, so the tap goes to the enemy that
    // was pointed at even if the aim has changed since.
    ModelDevil* other = otherTarget();
    const auto ending = co_await step(lesson, page, targetsOf(lesson->id, page));
    const bool isTapped = ending.how == Steps::Ending::Tapped;
    if (lesson->id == INGAME_BATTLE_TARGET && isTapped) hud_.input().onClickedDevil(*other);
    if (lesson->id == INGAME_DEVIL_TALK && isTapped) {
        hud_.input().onClickTalk();
        co_await engine::nextFrame;  // other lessons wait until the talk is over
    }
    co_return bool(ending);
}

Task<bool> Lessons::teachLongPress(Lesson lesson) {
    const ModelDevil* enemy = battle_.model.EnemyGroup().getFirstUnit();
    if (!co_await step(lesson, 1, {spotOn(enemy, 0)})) co_return false;
    hud_.input().onPressedDevil(*enemy);
    co_await settles(0.8f);
    if (!co_await step(lesson, 2)) co_return false;
    ZORNFW::Scene::BackKey::Entry();  // which closes the page
    co_await hud_.comesToFront();
    const int slot = firstActiveSkill(*hud_.view().command);
    // Without a usable skill or a unit that is asked there is nothing to press. The lesson still
    // counts as told, with two of its four pages, and teach finishes it.
    if (slot < 0 || !hud_.flow().askedUnit()) co_return true;
    co_await settles(1);
    if (!co_await step(lesson, 3, {hud_.view().command->skills[size_t(slot)]})) co_return false;
    hud_.input().onPressedButtonSkill(slot);
    co_await settles(0.8f);
    const auto ending = co_await step(lesson, 4);
    co_await hud_.comesToFront();
    co_return bool(ending);
}

Task<bool> Lessons::teachItem(Lesson lesson) {
    if (!co_await step(lesson, 1, {hud_.view().system->btnMenu})) co_return false;
    hud_.openMenu();
    co_await settles(0.8f);
    co_return bool(co_await step(lesson, 2, {hud_.view().menu->item.button}));
}

// Its script can have the player open the menu and put the other party in play.
Task<bool> Lessons::teachDungeon(std::string path) {
    const View& view = hud_.view();
    const auto change = view.menu->change.button;
    co_return bool(
        co_await play(std::move(path), {{view.system->btnMenu, [this] { hud_.openMenu(); }}, {change, [=] {
                                                                                                  // onClick is called here without a touch, so the
                                                                                                  // press has to be shown separately.
                                                                                                  change->showPress();
                                                                                                  change->onClick();
                                                                                              }}}));
}

// The battle goes on also when it can't be told.
Routine Lessons::tell(std::string path) const {
    co_await hud_.comesToFront();
    std::ignore = co_await play(std::move(path));
}

Routine Lessons::teachAssist(int page) {
    const Lesson lesson = battle_.model.FindIngameTutorialData(INGAME_BATTLE_ASSIST);
    if (!lesson) co_return;
    co_await begin();
    const Pause pause(battle_);
    // A page that fails closes the lesson in the model. Page 3, the last, reports it to the
    // server; pages 1 and 2 leave it open.
    if (!co_await step(lesson, page))
        battle_.model.FinishIngameTutorialData(lesson->id);
    else if (page == 3)
        co_await finish(lesson);
}

Routine Lessons::explain(int page) {
    const View& view = hud_.view();
    const bool isAtHit = page == 6;
    co_await begin(isAtHit ? 0.25f : 0.5f);
    // Optional because page 6 alone stops the battle, at the hit it explains; the pause then lasts
    // until the coroutine ends.
    std::optional<Pause> pause;
    if (isAtHit) pause.emplace(battle_);
    // Without a usable skill, -1 becomes 0: the first slot is pointed at, and the list below keeps
    // its six places.
    const int slot = std::max(firstActiveSkill(*view.command), 0);
    const auto ending = co_await play(session.TutorialPrefix + Steps::Suffix(page),
                                      {view.pressturn, view.command->btnAttack, view.command->skills[size_t(slot)],
                                       view.field->lastPopUp(), view.analyze->center, view.status});
    // The tap is played as a command: 1 and 2 are the places of the attack button and the skill in
    // the list above, counted from 0.
    if (ending.target == 1) hud_.input().onClickButtonAttack();
    if (ending.target == 2) hud_.input().onClickButtonSkill(slot);
}

}  // namespace Ashgrove::Scenes::Battle::UI
