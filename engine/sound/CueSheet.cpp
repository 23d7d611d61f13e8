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
    sheet->sounds_ = sounds;
    for (const auto& cue : document.child("cues").children("cue"))
        sheet->cues_.push_back({cue.attribute("id").as_int(), cue.attribute("name").value(),
                                cue.attribute("wave").value(), cue.attribute("volume").as_float(1)});
    std::ranges::sort(sheet->cues_, {}, &Cue::id);
    sheet->waves_.resize(sheet->cues_.size());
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

std::shared_ptr<const Wave> CueSheet::wave(const Cue& cue) {
    auto& wave = waves_.at(size_t(&cue - cues_.data()));
    if (!wave) {
        if (const auto file = sounds_->read(cue.wave)) wave = Wave::decode(*file);
        if (!wave) {
            logWarning("the sound of " + cue.name + " is missing");
            wave = Wave::silence(1);
        }
    }
    return wave;
}

}  // namespace engine
