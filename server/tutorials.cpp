/*
 * Decides which lesson a reply offers and records which have been seen. A lesson is offered while
 * it is in the player's pendingTutorials and its condition, if it has one, holds; endTutorial
 * takes it out of there, so that igt doesn't offer it again.
 */
#include "server/tutorials.h"

#include "engine/base/numbers.h"
#include "game/http/define/Tutorial.h"
#include "server/Game.h"
#include "server/deeds.h"

namespace GameServer {
namespace {

// A lesson without an entry in the table may come at any time.
bool isTimeFor(const Player& player, int tutorial) {
    const auto& conditions = player.game->part<LessonConditions>();
    const auto condition = conditions.find(tutorial);
    return condition == conditions.end() || condition->second(player);
}

}  // namespace

std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt(const Player& player, std::initializer_list<int> tutorials) {
    for (const int id : tutorials) {
        // The first match wins, so the order in which the caller lists the ids is their priority.
        if (!player.pendingTutorials.contains(id) || !isTimeFor(player, id)) continue;
        // The client asks for this one's story without adding its part.
        const char* part = id == Ashgrove::Server::Define::Tutorial::DUNGEON_BATTLE_LOSE ? "001" : "";
        return std::make_shared<Http::Tutorial::SCInGameTutorial>(id, "igt/" + std::to_string(id) + "/" + part);
    }
    return nullptr;
}

bool endTutorial(Player& player, int tutorial) {
    // Only the first call gets past this, so ending a lesson twice notes one deed.
    if (player.pendingTutorials.erase(tutorial) == 0) return false;
    note(player, Deed::tutorialEnded, tutorial);
    return true;
}

bool isNewcomer(const Player& player) {
    using namespace Ashgrove::Server::Define::Tutorial;
    return player.tutorialStep != NONE && player.tutorialStep != FINISH;
}

std::set<int> writtenTutorials(const Game& game) {
    std::set<int> tutorials;
    // With an error code a folder that isn't there gives an empty set instead of an exception.
    std::error_code missing;
    for (const auto& folder : std::filesystem::directory_iterator(game.content / "stories/igt", missing))
        if (const auto id = engine::parseNumber<int>(folder.path().stem().string())) tutorials.insert(*id);
    return tutorials;
}

}  // namespace GameServer
