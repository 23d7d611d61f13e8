#pragma once

#include "game/http/tutorial/records.h"
#include "server/Player.h"

namespace GameServer {

// Lessons that wait until something holds, by their id: none is offered that couldn't be played to its end.
//
//     game.part<LessonConditions>()[INGAME_WELL] = [](const Player& player) { return player.level >= 3; };
using LessonConditions = std::map<int, std::function<bool(const Player&)>>;

// A reply's `igt`: the first of these that the player has yet to see and can be taught now, or none. Its scripts are
// "igt/<id>/001", ...
std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt(const Player& player, std::initializer_list<int> tutorials);
// The player has seen it. Says whether it was pending.
bool endTutorial(Player& player, int tutorial);
// On the road of the first steps. Who is back in the town goes where they like, whether its last words were told or
// not.
bool isNewcomer(const Player& player);
// Those with a folder in content/stories/igt, which are pending for a new player.
std::set<int> writtenTutorials(const Game& game);

}  // namespace GameServer
