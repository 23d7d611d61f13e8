#pragma once

#include <functional>

#include "engine/world/Component.h"

namespace ZORNFW::Sound::Voice {

// Opens a character's mouth as loud as the voice speaks.
class LipSync : public engine::Component {
public:
    float rmsOffset = 0;  // taken off the level
    float rmsAmp = 3;
    float bias = 1;  // on the smoothed value

    // Follows a voice, given by its level just now; none while it doesn't play.
    void Play(std::function<std::optional<float>()> level);
    void Stop() { level_ = nullptr; }  // the mouth stays as it is
    void Reset();

    float Value() const { return value_; }  // from 0, closed, to 1
    bool IsPlaying() const { return level_ && level_(); }

protected:
    void update() override;

private:
    std::function<std::optional<float>()> level_;
    float inputs_[2]{}, outputs_[3]{};  // of the last frames, the newest first
    float open_ = 0;                    // seconds in which the mouth closes slowly
    float value_ = 0;
};

}  // namespace ZORNFW::Sound::Voice
