#pragma once

#include <future>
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
    bool loops = false;  // until somebody stops it
    std::string ends;    // a part of names: it is no sound itself, but ends those of its sheet
};

// A named set of sounds: an archive with the list "cues.xml", and the sounds in it or in a second archive beside it.
//
//     <cues>
//       <cue id="9" name="SYS_DLG_OPEN" wave="dialog_open.ogg" volume="0.8"/>
//       <cue id="20" name="RAIN_LOOP" wave="rain.ogg" loops="true"/>
//       <cue id="21" name="RAIN_STOP" ends="RAIN"/>
//     </cues>
class CueSheet {
public:
    // None when a file is missing or damaged. Without a wave file the sounds lie in the cue file.
    static std::shared_ptr<CueSheet> open(const std::string& cueFile, const std::string& waveFile = {});

    const Cue* find(int id) const;
    const Cue* find(std::string_view name) const;  // in capitals or not
    const std::vector<Cue>& cues() const { return cues_; }
    // Decoded when first asked for, and kept as long as the sheet; silence when the sound is missing. That of a long
    // one goes on on another thread: ask isReady() once a frame.
    using Sound = std::shared_future<std::shared_ptr<const Wave>>;
    Sound sound(const Cue& cue);

private:
    std::vector<Cue> cues_;      // by id
    std::vector<Sound> sounds_;  // one for each cue
    std::shared_ptr<Archive> files_;
};

}  // namespace engine
