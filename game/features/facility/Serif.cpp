/*
 * Picks the masters' lines and plays their voices. The voice sheet is shared by all Voices
 * components of a world through a count: the first one adds it and the last one removes it.
 */
#include "game/features/facility/Serif.h"

#include "engine/world/World.h"
#include "game/common/numbers/RandomWELL.h"
#include "game/common/sound/voice/Player.h"
#include "game/common/words.h"

namespace Ashgrove::Game::Facility::Serif {
namespace {

using VoicePlayer = Sys::Sound::Voice::Player;

struct MastersSheet {
    int users = 0;
};

int& usersOfMastersSheet() { return engine::World::current().part<MastersSheet>().users; }

}  // namespace

void Voices::created() {
    if (usersOfMastersSheet()++ == 0) VoicePlayer::AddCueSheet(CueSheetName);
}

void Voices::destroyed() {
    if (--usersOfMastersSheet() == 0) VoicePlayer::RemoveCueSheet(CueSheetName);
}

void Data::play() const {
    if (!voice.empty()) VoicePlayer::Play(CueSheetName, voice, 0);
}

Data Lines::operator()(int index) const {
    if (index == -1) index = Common::RandomWELL::shared().Range(0, count);
    if (index < 0 || index >= count) return {};
    // Adding 1000 and cutting the first digit pads the number to three places: for
    // GetSocietyRankup, index 1 gives 1000 + 1 + 1, so "hq_rankup_002".
    const std::string id = std::string(prefix) + "_" + std::to_string(1000 + first + index).substr(1);
    return {GetText("master_" + id), id};
}

}  // namespace Ashgrove::Game::Facility::Serif
