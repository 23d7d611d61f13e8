/*
 * Plays summoners' voices through one remembered name. Adding a sheet sets it, removing one clears
 * it, and Play and anyLine derive their sheet from it, so a voice has to be added before either
 * gives anything. Get only builds a line's name and needs no sheet.
 */
#include "game/features/summoner/Voice.h"

#include "engine/base/Random.h"
#include "engine/sound/CueSheet.h"
#include "engine/sound/SoundMixer.h"
#include "game/common/numbers/RandomWELL.h"
#include "game/common/sound/voice/Player.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Game::Summoner::Voice {

using Sys::Sound::Voice::Player;

namespace {

std::string current;

}  // namespace

void AddCueSheet(const std::string& name) {
    current = name;
    Player::AddCueSheet(sheetOf(name));
}

void RemoveCueSheet(const std::string& name) {
    // Cleared whichever name is removed, so when voices are swapped the old one has to go before
    // the new one is added.
    current.clear();
    Player::RemoveCueSheet(sheetOf(name));
}

// Not a coroutine itself: the sheet is added at the call, even before the routine is awaited.
Routine fetch(const std::string& name) {
    AddCueSheet(name);
    return Player::arrival(sheetOf(name));
}

std::string nameOf(const Http::Summoner::SCSummoner& summoner) {
    const auto& person = Common::Context::FindSummoner(summoner.id);
    return person ? person->img : "";
}

std::string sheetOf(const std::string& name) { return name.empty() ? "" : "vo_chr_" + name; }

std::string Get(Type type, int index) {
    // The rows stand in the order of Type, which indexes them. The count is exclusive: Facility
    // with 3 gives facility_003, with 10 facility_010, with 11 an empty name.
    static constexpr std::pair<const char*, int> lines[] = {{"battle_assistee", 3}, {"battle_assister", 3},
                                                            {"battle_backup", 3},   {"battle_change", 3},
                                                            {"battle_gameover", 3}, {"battle_lvup", 3},
                                                            {"battle_result", 3},   {"battle_start", 3},
                                                            {"facility", 11},       {"party", 5}};
    const auto [name, count] = lines[int(type)];
    if (index == -1) index = Common::RandomWELL::shared().Range(0, count);
    if (index < 0 || index >= count) return "";
    return std::string(name) + (index < 10 ? "_00" : "_0") + std::to_string(index);
}

std::string anyLine() {
    const auto sheet = engine::SoundMixer::current().sheet(sheetOf(current));
    if (!sheet || sheet->cues().empty()) return "";
    return sheet->cues()[size_t(engine::random().range(0, int(sheet->cues().size())))].name;
}

void Play(const std::string& cue) {
    // Get's empty name for an index out of range is dropped here, so it ends in silence.
    if (!current.empty() && !cue.empty()) Player::Play(sheetOf(current), cue);
}

}  // namespace Ashgrove::Game::Summoner::Voice
