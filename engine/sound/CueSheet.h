#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Archive;
struct Wave;

struct Cue {
    int id = 0;
    std::string name;
    std::string wave;  // the sound's file in the sheet
    float volume = 1;
};

// A named set of sounds: an archive with the list "cues.xml", and the sounds in it or in a second archive beside it.
//
//     <cues>
//       <cue id="9" name="SYS_DLG_OPEN" wave="dialog_open.ogg" volume="0.8"/>
//     </cues>
class CueSheet {
public:
    // None when a file is missing or damaged. Without a wave file the sounds lie in the cue file.
    static std::shared_ptr<CueSheet> open(const std::string& cueFile, const std::string& waveFile = {});

    const Cue* find(int id) const;
    const Cue* find(std::string_view name) const;  // in capitals or not
    const std::vector<Cue>& cues() const { return cues_; }
    // Decoded when first asked for, and kept as long as the sheet; silence when the sound is missing.
    std::shared_ptr<const Wave> wave(const Cue& cue);

private:
    std::vector<Cue> cues_;  // by id
    std::vector<std::shared_ptr<const Wave>> waves_;
    std::shared_ptr<Archive> sounds_;
};

}  // namespace engine
