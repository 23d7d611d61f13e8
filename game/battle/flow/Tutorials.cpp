/*
 * Decides which lessons are due, and shows them through a routine that keepsTeaching advances.
 * They come from three places: two openers at the first command, one from a fixed order at each
 * command, and hits noted in hitLessons_. teach starts explain and returns whether there was
 * anything to tell. The lesson about resistances spans two commands, and isAnalyzing_ carries it
 * from one to the other.
 */
#include "game/battle/flow/Tutorials.h"

#include "game/common/session/Session.h"
#include "game/http/define/Game.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;
using namespace Server::Define::Tutorial;
using Http::Tutorial::SCInGameTutorial;

bool Tutorials::TutorialPlayerTurn() {
    // The battle doesn't bring this one along.
    if (model.IsGateKeeper() && Common::Context::IsInGameTutorialList(DUNGEON_GATEKEEPER_BATTLE))
        model.addTutorial(std::make_shared<SCInGameTutorial>(SCInGameTutorial{DUNGEON_GATEKEEPER_BATTLE, {}}));
    std::vector<Lesson> lessons;
    if (battle.Turn() == 1 && model.ActionNum == 0)
        for (const int id : {INGAME_AUTO_BATTLE, INGAME_DEVIL_TALK}) {
            const bool isTime = id != INGAME_DEVIL_TALK || (canTalk() && hasRoom());
            if (const auto tutorial = isTime ? model.FindIngameTutorialData(id) : nullptr)
                lessons.push_back({tutorial});
        }
    const Lesson next = nextLesson();
    // Until a friend has come to help, those behind it wait.
    if (next.tutorial && next.tutorial->id == INGAME_BATTLE_ASSIST)
        model.BeginIngameTutorialData(INGAME_BATTLE_ASSIST);
    else if (next.tutorial)
        lessons.push_back(next);
    // Lessons from hits come only if nothing else was due; otherwise they stay noted, since ||
    // doesn't call the second function.
    return teach(std::move(lessons)) || TutorialDevilAnalyzeOther();
}

// One for each command, in this order.
Tutorials::Lesson Tutorials::nextLesson() const {
    if (isAnalyzing_) return {model.FindIngameTutorialData(INGAME_DEVIL_ANALYSE), 2};
    const struct {
        int id;
        bool isTime = true;
    } order[] = {
        {INGAME_BATTLE_LONG_PRESS},
        {INGAME_DEVIL_ANALYSE},
        {INGAME_BATTLE_TARGET, model.EnemyGroup().LiveCount() > 1},
        {INGAME_BATTLE_COOP, action.Unit()->IsHelper},
        {INGAME_BATTLE_ASSIST},
        {INGAME_SECRET_QUEST_BATTLE, model.IsSecretDungeon()},
        {INGAME_LIMITED_SECRET_QUEST_BATTLE},
        {INGAME_HERO_QUEST_BATTLE},
        {INGAME_BATTLE_ITEM_USE},
        {DUNGEON_GATEKEEPER_BATTLE},
        {INGAME_ARENA_BATTLE, model.IsPVP()},
        {INGAME_BATTLE_MP},
    };
    // The first that is due and still to be learnt wins. With a single enemy alive
    // INGAME_BATTLE_TARGET is passed over and stays for a later command.
    for (const auto& next : order) {
        if (const auto tutorial = next.isTime ? model.FindIngameTutorialData(next.id) : nullptr) return {tutorial};
    }
    const Argument& dungeon = model.argument;
    if (model.IsGateDungeon() && (dungeon.dungeonTutorialType == 1 || dungeon.dungeonTutorialType == 2) &&
        battle.Turn() == 1 && model.ActionNum == 0)
        return {std::make_shared<SCInGameTutorial>(
                    SCInGameTutorial{0, dungeon.dungeon_tutorial_path + dungeon.dungeon_tutorial_suffix}),
                0};
    return {};
}

void Tutorials::noteHits() {
    if (model.IsTutorial()) return;
    const Skill* skill = action.command.usedSkill();
    // Without a skill it's a plain attack, which counts as physical.
    const bool isPhysical = !skill || skill->active->category == SKILL_CATEGORY_PHYSICAL;
    const auto learnFrom = [&](const Action::Effect& hit) {
        const bool isOwnStrike = isPhysical && action.IsPlayer() && hit.unit->IsEnemy();
        // Only a recorded result writes its slot, so a later hit replaces an earlier one and an
        // ordinary hit leaves the slots alone.
        const auto note = [&](int result, int& lesson, int id) {
            if (hit.isSetResultRecord(result)) lesson = isOwnStrike ? INGAME_DEVIL_ANALYSE_PHYSICAL : id;
        };
        auto& [voided, drained, repelled] = hitLessons_;
        note(ActionResultType::Void, voided, INGAME_DEVIL_ANALYSE_AVOID);
        note(ActionResultType::Drain, drained, INGAME_DEVIL_ANALYSE_DRAIN);
        // A barrier repels, too, but that is no resistance.
        const bool isResistance =
            battle.conditional.HasSpMatch(hit.unit->IsPlayer(), COND_TIMING_CONDITIONS_REFLECTION);
        note(ActionResultType::Repel, repelled, isResistance ? INGAME_DEVIL_ANALYSE_REPEL : 0);
    };
    std::ranges::for_each(action.targets(), learnFrom);
    if (action.Unit()) learnFrom(action.unitEffect);  // by what was thrown back, or a counter
}

bool Tutorials::TutorialDevilAnalyzeOther() {
    std::vector<Lesson> lessons;
    for (int& id : hitLessons_) {
        // exchange empties the slot whether or not a lesson is found, so no hit is explained
        // twice.
        const auto tutorial = model.FindIngameTutorialData(std::exchange(id, 0));
        // Slots can share an id: a physical strike voided by one enemy and drained by another
        // notes INGAME_DEVIL_ANALYSE_PHYSICAL twice, and the search drops the second.
        if (tutorial && std::ranges::find(lessons, tutorial, &Lesson::tutorial) == lessons.end())
            lessons.push_back({tutorial});
    }
    return teach(std::move(lessons));
}

bool Tutorials::teach(std::vector<Lesson> lessons) {
    if (lessons.empty()) return false;
    lesson_ = explain(std::move(lessons));
    return true;
}

// Takes the vector by value: it lives in the coroutine, while a reference would dangle once teach
// has returned.
engine::Routine Tutorials::explain(std::vector<Lesson> lessons) {
    for (const auto& [tutorial, page] : lessons) {
        const bool isTold = co_await show.teaches(*tutorial, page);
        if (isTold && tutorial->id == INGAME_DEVIL_TALK) continue;  // until an enemy joins
        if (tutorial->id == INGAME_DEVIL_ANALYSE) {
            // Only a page 1 that was shown holds the lesson open; page 2, or a page that couldn't
            // be told, lifts the limit on damage and finishes it.
            isAnalyzing_ = isTold && page == 1;
            if (isAnalyzing_) {
                model.BeginIngameTutorialData(tutorial->id);
                // An attack shows more, and the target has to be there for it.
                battle.tutorial = [](int64_t change, const ModelDevil& target) {
                    // Leaves at least 1 HP: with 120 HP, a change of -300 becomes max(-300, -119)
                    // = -119, while -50 stays as it is.
                    return std::max<int64_t>(change, 1 - target.HP());
                };
                onClickButtonAttack();
                continue;
            }
            battle.tutorial = nullptr;
        }
        model.FinishIngameTutorialData(tutorial->id);
    }
}

}  // namespace Ashgrove::Scenes::Battle
