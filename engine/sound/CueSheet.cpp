#include "engine/sound/CueSheet.h"

#include <strings.h>

#include <pugixml.hpp>

#include "engine/base/Archive.h"
#include "engine/base/log.h"
#include "engine/sound/Wave.h"

namespace engine {

std::shared_ptr<CueSheet> CueSheet::open(const std::string& cueFile, const std::string& waveFile) {
    const auto archive = Archive::open(cueFile);
    const auto sounds = waveFile.empty() ? archive : Archive::open(waveFile);
    const auto list = archive ? archive->read("cues.xml") : std::nullopt;
    pugi::xml_document document;
    if (!sounds || !list || !document.load_string(list->c_str())) return nullptr;

    auto sheet = std::make_shared<CueSheet>();
    sheet->files_ = sounds;
    for (const auto& cue : document.child("cues").children("cue"))
        sheet->cues_.push_back({cue.attribute("id").as_int(), cue.attribute("name").value(),
                                cue.attribute("wave").value(), cue.attribute("volume").as_float(1),
                                cue.attribute("loops").as_bool(), cue.attribute("ends").value()});
    std::ranges::sort(sheet->cues_, {}, &Cue::id);
    sheet->sounds_.resize(sheet->cues_.size());
    return sheet;
}

const Cue* CueSheet::find(int id) const {
    const auto found = std::ranges::lower_bound(cues_, id, {}, &Cue::id);
    return found != cues_.end() && found->id == id ? &*found : nullptr;
}

const Cue* CueSheet::find(std::string_view name) const {
    const std::string wanted(name);
    const auto found =
        std::ranges::find_if(cues_, [&](const Cue& cue) { return strcasecmp(cue.name.c_str(), wanted.c_str()) == 0; });
    return found != cues_.end() ? &*found : nullptr;
}

CueSheet::Sound CueSheet::sound(const Cue& cue) {
    Sound& sound = sounds_.at(size_t(&cue - cues_.data()));
    if (sound.valid()) return sound;
    auto file = files_->read(cue.wave).value_or("");
    constexpr size_t isLong = 16'384;  // bytes: some seconds, which take as long to decode as a frame
    const auto how = file.size() > isLong ? std::launch::async : std::launch::deferred;
    sound = std::async(how, [file = std::move(file), name = cue.name] {
        if (auto wave = Wave::decode(file)) return wave;
        logWarning("the sound of " + name + " is missing");
        return Wave::silence(1);
    });
    if (how == std::launch::deferred) sound.wait();
    return sound;
}

}  // namespace engine
