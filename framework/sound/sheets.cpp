#include "framework/sound/sheets.h"

#include "engine/SoundMixer.h"
#include "framework/ab/Manager.h"

namespace ZORNFW::Sound {

bool addSheet(const std::string& name, bool withWaves) {
    if (hasSheet(name)) return true;
    const auto cues = Ab::Manager::GetData(name + ".acb"), waves = Ab::Manager::GetData(name + ".awb");
    if (!Ab::Manager::Exists(cues) || (withWaves && !Ab::Manager::Exists(waves))) return false;
    return engine::SoundMixer::current().add(name, Ab::Manager::CacheFile(*cues).string(),
                                             withWaves ? Ab::Manager::CacheFile(*waves).string() : "");
}

void removeSheet(const std::string& name) { engine::SoundMixer::current().remove(name); }

bool hasSheet(const std::string& name) { return engine::SoundMixer::current().sheet(name) != nullptr; }

}  // namespace ZORNFW::Sound
