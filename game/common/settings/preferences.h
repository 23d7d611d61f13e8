#pragma once

#include <string>
#include <string_view>
#include <type_traits>

#include "engine/device/Preferences.h"

// What this device remembers of the player's choices.
namespace Ashgrove::Common::Static {

// A choice by the key under which it is kept, and what holds until the player makes it.
//
//     source.setVolume(Static::VolumeBGM.get());
//     Static::VolumeBGM.set(5);
template <class T>
struct Preference {
    std::string_view key;
    std::conditional_t<std::is_same_v<T, std::string>, std::string_view, T> otherwise{};

    T get() const {
        const auto& preferences = engine::Preferences::current();
        if constexpr (std::is_same_v<T, std::string>)
            return preferences.text(key, otherwise);
        else if constexpr (std::is_same_v<T, float>)
            return preferences.number(key, otherwise);
        else
            return T(preferences.integer(key, otherwise));
    }
    void set(const T& value) const {
        if constexpr (std::is_same_v<T, bool>)
            engine::Preferences::current().set(key, int(value));
        else
            engine::Preferences::current().set(key, value);
    }
    bool isSet() const { return engine::Preferences::current().has(key); }
    void remove() const { engine::Preferences::current().remove(key); }
};

// Options
inline constexpr Preference<int> TextSpeed{"TextSpeed", 1};
inline constexpr Preference<bool> DramaSkip{"DramaRead", true};  // of stories that the player knows
inline constexpr Preference<float> VolumeBGM{"VolumeBGM", 7}, VolumeSE{"VolumeSE", 7}, VolumeVoice{"VolumeVoice", 7};
inline constexpr Preference<bool> DeleteVoiceAuto{"DeleteVoiceAuto"};

// Reminders
inline constexpr Preference<bool> PushAp{"PushAp", true}, PushPp{"PushPp", true}, PushCpFull{"PushCpFull", true};
inline constexpr Preference<bool> PushDispatchComplete{"PushDispatchComplete", true};
inline constexpr Preference<bool> PushPvpRivalRematch{"PushPvpRivalRematch", true};
inline constexpr Preference<bool> PushGdOpen{"PushGdOpen"}, PushSecretQuest{"PushSecretQuest"};

// What screens were left at
inline constexpr Preference<int> QuestLevel{"QuestLevel", 1}, ParkLevel{"ParkLevel", 1};
inline constexpr Preference<int> HelperSort{"HelperSort", -1}, HelperOrder{"HelperOrder", -1};
inline constexpr Preference<int> SummonerListSort{"SummonerListSort", -1}, SummonerListOrder{"SummonerListOrder", -1};

// Battles
inline constexpr Preference<int> BattleSpeed{"BattleSpeed"};                  // 0 normal, 1 fast, 2 three times
inline constexpr Preference<int> QuestAutoModeType{"QuestAutoModeType", 99};  // 0 normal, 1 repeat, 2 clever, 99 none
inline constexpr Preference<bool> BattleDevilTalkAuto{"BattleDevilTalkAuto", true};

// The first start
inline constexpr Preference<std::string> RuleVersion{"RuleVersion"};  // the terms that the player has accepted
inline constexpr Preference<bool> Benchmark{"Benchmark"};             // it has run
inline constexpr Preference<int> GraphicSettingResult{"GraphicSettingResult", 1};  // what it proposed

}  // namespace Ashgrove::Common::Static
