/*
 * Plays a battle's music, voices and effects through the shared players, and holds the cue sheets
 * they need from construction to destruction. Voices go by a summoner's sheet and a cue made of
 * the moment and a drawn number. Supporters' sheets join the list when they first speak.
 */
#include "game/battle/view/SoundManager.h"

#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "game/battle/assetNames.h"
#include "game/battle/rules/Model.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/common/sound/voice/Player.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle {
namespace {

using EffectPlayer = Sys::Sound::SE::Player;
using VoicePlayer = Sys::Sound::Voice::Player;

constexpr float crossFadeTime = 1;
constexpr const char* mastersSheet = "vo_master";

// Empty for a summoner that isn't found, which callers take as having no voice.
std::string voiceSheet(int summoner) {
    const auto kind = Common::Context::FindSummoner(summoner);
    return kind ? "vo_chr_" + kind->img : std::string();
}
std::string voiceSheet(const ModelSummoner& summoner) {
    return summoner.SCSummoner() ? voiceSheet(summoner.SCSummoner()->id) : std::string();
}

}  // namespace

SoundManager::SoundManager(const Model& model, std::function<int(int count)> draw)
    : draw_(std::move(draw)), voiceSheets_{mastersSheet} {
    EffectPlayer::AddCueSheet(EffectPlayer::CUE_SHEET_BATTLE, false);
    EffectPlayer::AddCueSheet(EffectPlayer::CUE_SHEET_DEVIL, true);
    // Each sheet in the list is added once per entry and removed the same way in the destructor,
    // so the two loops must stay in step.
    for (const auto& party : model.PlayerGroups())
        if (auto sheet = voiceSheet(party->Summoner); !sheet.empty()) voiceSheets_.push_back(std::move(sheet));
    for (const auto& sheet : voiceSheets_) VoicePlayer::AddCueSheet(sheet);
}

SoundManager::~SoundManager() {
    EffectPlayer::RemoveCueSheet(EffectPlayer::CUE_SHEET_BATTLE);
    EffectPlayer::RemoveCueSheet(EffectPlayer::CUE_SHEET_DEVIL);
    for (const auto& sheet : voiceSheets_) VoicePlayer::RemoveCueSheet(sheet);
}

void SoundManager::ChangeBGM(std::string name) {
    currBGMName_ = std::move(name);
    ResumeBGM();
}

// Starts the remembered music again after something else has played; before the first ChangeBGM
// there is no name and nothing happens.
void SoundManager::ResumeBGM() const {
    if (!currBGMName_.empty()) Sys::Sound::BGM::Player::CrossFade(currBGMName_, crossFadeTime, false);
}

int SoundManager::say(const ModelSummoner& summoner, std::string_view moment) const {
    return VoicePlayer::Play(voiceSheet(summoner), ModelSummoner::voiceCue(moment, draw_(3)));
}

int SoundManager::sayAsSupporter(int summoner) {
    const std::string sheet = voiceSheet(summoner);
    if (sheet.empty()) return -1;
    // A sheet already in the list, such as a party summoner's, isn't added twice. A new one is
    // listed so that the destructor removes it.
    if (std::ranges::find(voiceSheets_, sheet) == voiceSheets_.end())
        VoicePlayer::AddCueSheet(voiceSheets_.emplace_back(sheet));
    return VoicePlayer::Play(sheet, ModelSummoner::voiceCue("backup", draw_(3)));
}

void SoundManager::call(const ModelDevil& unit, std::string_view call) {
    EffectPlayer::Play(EffectPlayer::CUE_SHEET_DEVIL, voiceCue(unit, call));
}

engine::Routine SoundManager::playDelay(float delay, Sound::SE_SYS_CMN cue) {
    co_await engine::seconds(delay);
    EffectPlayer::Play(cue);
}

// At speed 2 a blow at 1.2 seconds of battle time comes after 0.6 real ones. Skipping 1.2 * (1 -
// 1/2) = 0.6 seconds of the sound leaves just 0.6 before its blow.
int SoundManager::playSkill(std::string_view cue, float untilBlow) {
    const int channel = EffectPlayer::Play(EffectPlayer::CUE_SHEET_BATTLE, std::string(cue));
    // The blow is heard when it lands also in a fast battle, which leaves out the beginning.
    if (const float speed = engine::frameTime().scale; speed > 1)
        EffectPlayer::Skip(channel, untilBlow * (1 - 1 / speed));
    return channel;
}

}  // namespace Ashgrove::Scenes::Battle
