/*
 * Makes cue sheets playable from files in the bundle cache, and fetches those files first when
 * they are missing. Sheets are known to the mixer by name, and nothing here counts their users, so
 * whoever removes one must know that it is no longer needed.
 */
#include "framework/sound/sheets.h"

#include "engine/sound/SoundMixer.h"
#include "framework/ab/Manager.h"

namespace ZORNFW::Sound {

bool addSheet(const std::string& name, bool withWaves) {
    if (hasSheet(name)) return true;
    const auto file = [&](const char* ending) { return Ab::Manager::GoodFile(Ab::Manager::GetData(name + ending)); };
    // Without waves the cue file stands in for them, so that one check for empty paths serves both
    // cases.
    const auto cues = file(".acb"), waves = withWaves ? file(".awb") : cues;
    if (cues.empty() || waves.empty()) return false;
    return engine::SoundMixer::current().add(name, cues, withWaves ? waves.string() : "");
}

engine::Task<bool> fetchSheet(std::string name, bool withWaves) {
    if (addSheet(name, withWaves)) co_return true;
    std::vector<std::string> files{name + ".acb"};
    if (withWaves) files.push_back(name + ".awb");
    co_await Ab::Manager::Fetch(Ab::Manager::GetData(files));
    // Whether the fetch worked is judged only by trying the cache again.
    co_return addSheet(name, withWaves);
}

void removeSheet(const std::string& name) { engine::SoundMixer::current().remove(name); }

bool hasSheet(const std::string& name) { return engine::SoundMixer::current().sheet(name) != nullptr; }

}  // namespace ZORNFW::Sound
