// The stories of a floor, its short lessons, and how the tutorial dungeon's stories steer the party.
#include "game/common/session/Session.h"
#include "game/common/settings/preferences.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"
#include "game/http/tutorial/messages.h"
#include "game/scenes/Dungeon/Dungeon.h"

namespace Ashgrove::Scenes::Dungeon {

// Tells the stories of the party's cell. Without a reply the method ends before it changes the
// flag or plays anything.
Routine Dungeon::DramaProc() {
    if (!grid().meets(pos_, Flag::Drama)) co_return;
    const Reply reply = co_await report(Event::Drama);
    if (!reply) co_return;
    bool isTold = true;
    // The story is played before isTold is looked at, so one that fails doesn't keep the following
    // ones from being told.
    for (const auto& drama : reply->drama) isTold = co_await PlayDrama(drama, true) && isTold;
    // What couldn't be told is told when the party comes here again.
    if (!isTold) co_return grid().SetUnitFlag(pos_, Flag::Drama);
    grid().UnsetUnitFlag(pos_, Flag::Drama);
    // In the tutorial dungeon the first story's path is kept for the battle that awaits on this
    // cell.
    const auto first = reply->drama.begin();
    if (run_.dungeon->is_tutorial && first != reply->drama.end() && grid().has(pos_, Flag::Battle | Flag::BossRoom))
        tutorialBattleDrama_ = (*first).drama_path;
}

Task<bool> Dungeon::PlayDrama(Http::Dungeon::SCDungeonDrama drama, bool withMenu) {
    // A story skipped because it was read counts as told, so DramaProc can clear the flag.
    if (drama.is_read && Common::Static::DramaSkip.get()) co_return true;
    // A step that one story has asked for may lead to the next, which then has a turn of its own.
    const engine::RunningRoutine around = std::exchange(aside_, {});
    // A path that ends with a slash is a folder, and its first part is played; any other path is
    // used as it is.
    const bool isFolder = drama.drama_path.ends_with('/');
    const auto ending = co_await Game::Tutorial::play(
        drama.drama_path + (isFolder ? Game::Tutorial::Suffix(1) : ""), {},
        {.tapAction = engine::whileThere(this, [this](const std::string& tag) { view_->OnDramaTap(tag); }),
         .eventAction =
             engine::whileThere(this, [this](const std::vector<std::string>& words) { onStoryEvent(words); }),
         .layer = ZORNFW::uGUI::Layer::System,
         .is_menu = withMenu && !run_.dungeon->is_tutorial});
    // A healing that this story has started must end before the caller goes on; only then does the
    // outer story get its own back.
    for (const auto own = aside_; own.isRunning();) co_await engine::nextFrame;
    aside_ = around;
    co_return bool(ending);
}

Routine Dungeon::teachOnce(int id) { return Common::Context::IsInGameTutorialList(id) ? TutorialProc(id) : Routine(); }

Routine Dungeon::TutorialProc(int id) {
    const auto reply = co_await ask(Http::Tutorial::IngameTutorialCheckRequest::Create(id));
    // The lesson is finished only if it was really played; otherwise finish isn't called.
    if (!reply || !reply->igt) co_return;
    if (co_await PlayDrama({reply->igt->prfx + Game::Tutorial::Suffix(1)}, false)) co_await Game::Tutorial::finish(id);
}

void Dungeon::onStoryEvent(const std::vector<std::string>& words) {
    // A missing word reads as empty, so an event with too few words matches no step.
    const auto word = [&](size_t index) { return index < words.size() ? words[index] : ""; };
    if (word(0) == "TUT_START") TutorialStart(word(1));
    if (word(0) == "TUT_END") TutorialEnd(word(1));
    // A second call for healing is dropped while the first still runs.
    if (word(0) == "TUT_HEAL" && !aside_.isRunning()) aside_ = run(healInTutorial());
}

void Dungeon::TutorialEndConnect() { Game::Tutorial::InGameTutorialEnd(0); }

Routine Dungeon::healInTutorial() {
    co_await events().HealQuestion(run_.heal_makka);
    co_await HealProc();
}

void Dungeon::TutorialStart(const std::string& step) {
    const auto face = [this](int x, int y) { run(TurnTo(grid().towards(pos_, x, y))); };
    if (step == "TUT_01") {
        face(1, 5);
        OnSetMoveMode(Rules::Model::MOVE_MODE_TURN);
    }
    if (step == "TUT_03" || step == "TUT_10") tutorialBattleId_ = Server::Define::Tutorial::DUNGEON_ENCOUNT;
    if (step == "TUT_04") face(1, 2);
    if (step == "TUT_07") face(0, 0);
    if (step == "TUT_12C") {
        hideControls();
        // FloorTransition then goes down without asking.
        skipsGateQuestion_ = true;
    }
    view_->TutorialStart(step);
}

void Dungeon::TutorialEnd(const std::string& step) {
    const bool fights = step == "TUT_03" || step == "TUT_10";
    // Battles stay off after every step but three: TUT_03 and TUT_10, which put a battle on the
    // party's cell, of type 1 and 2, and TUT_07. After TUT_04, for example, no_battle is true.
    stage_->no_battle = !fights && step != "TUT_07";
    // Steps without battle that are still owed would put off the battle the tutorial wants now.
    if (!stage_->no_battle) run_.battle_avoid = 0;
    if (fights) {
        grid().SetUnitFlag(pos_, Flag::Battle);
        tutorialBattleType_ = step == "TUT_03" ? 1 : 2;
    }
    if (!step.starts_with("TUT_AP_")) TutorialEndConnect();
    view_->TutorialEnd();
    // These two steps end the run, with no result.
    if (step == "TUT_07" || step == "TUT_13") run(interrupt(DungeonExitProc(DungeonResult::None)));
}

}  // namespace Ashgrove::Scenes::Dungeon
