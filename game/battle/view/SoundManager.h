#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Routine.h"

namespace Ashgrove::Sound {
enum class SE_SYS_CMN;
}

namespace Ashgrove::Scenes::Battle {

class Model;
class ModelDevil;
class ModelSummoner;

// What there is to hear of a battle: its music, and the voices of summoners and devils. It keeps their cue sheets.
class SoundManager {
public:
    // Of three voices for a moment it draws one.
    SoundManager(const Model& model, std::function<int(int count)> draw);
    SoundManager(const SoundManager&) = delete;
    ~SoundManager();

    void ChangeBGM(std::string name);
    void ResumeBGM() const;

    // At a moment such as "start", "change" or "assister". Both give the voice's channel, or -1.
    int say(const ModelSummoner& summoner, std::string_view moment) const;
    int sayAsSupporter(int summoner);
    // One of Voice's calls.
    static void call(const ModelDevil& unit, std::string_view call);
    // Its blow lands after so many seconds of the battle's time. Gives its channel, or -1.
    static int playSkill(std::string_view cue, float untilBlow = 0);
    static engine::Routine playDelay(float delay, Sound::SE_SYS_CMN cue);

private:
    std::function<int(int count)> draw_;
    std::vector<std::string> voiceSheets_;
    std::string currBGMName_;
};

}  // namespace Ashgrove::Scenes::Battle
