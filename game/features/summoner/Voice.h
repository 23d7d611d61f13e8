#pragma once

#include <string>

#include "game/common/words.h"

namespace Ashgrove::Http::Summoner {
struct SCSummoner;
}

// What a summoner says outside battles.
namespace Ashgrove::Game::Summoner::Voice {

enum class Type { Assistee, Assister, Backup, Change, GameOver, Levelup, Result, Start, Facility, Party };

// Makes a voice the present one, by the name of its picture such as "female". Removing any leaves none present.
void AddCueSheet(const std::string& name);
void RemoveCueSheet(const std::string& name);
// Adds one, and ends when it can be heard or can't be had.
Routine fetch(const std::string& name);
// The name of a summoner's voice; empty when the tables don't know them.
std::string nameOf(const Http::Summoner::SCSummoner& summoner);
std::string sheetOf(const std::string& name);

// The name of a line, empty beyond those of its type; -1 picks any.
std::string Get(Type type, int index = -1);
// Any line of the present voice; empty when it has none.
std::string anyLine();

void Play(const std::string& cue);
inline void Play(Type type, int index = -1) { Play(Get(type, index)); }
inline void PlayStart(int index = -1) { Play(Type::Start, index); }
inline void PlayLevelup(int index = -1) { Play(Type::Levelup, index); }

}  // namespace Ashgrove::Game::Summoner::Voice
