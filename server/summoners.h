#pragma once

#include "server/Player.h"

namespace GameServer {

using SummonerPointer = std::shared_ptr<Http::Summoner::SCSummoner>;

// The summoner that stands for the player, by their gender.
constexpr int maleHero = 11, femaleHero = 12;
inline int heroOf(const Player& player) { return player.gender == 0 ? maleHero : femaleHero; }

// Joins with a party of their own. One who is there already stays as they are.
SummonerPointer addSummoner(Player& player, int id, int level = 1);
SummonerPointer findSummoner(const Player& player, int id);       // none when they haven't joined
SummonerPointer ownSummoner(const Player& player, int64_t uniq);  // or refuses
// Each level brings a skill point.
void gainExp(Player& player, Http::Summoner::SCSummoner& summoner, int exp);
// Works out the board and the points left anew, after a change of level, skills or awakening.
void refresh(Player& player, Http::Summoner::SCSummoner& summoner);

}  // namespace GameServer
