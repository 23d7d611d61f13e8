#pragma once

#include "game/common/settings/graphics.h"

namespace Ashgrove::Scenes::Benchmark {

// How fast the device draws: the mean of what each of its frames promises.
class Score {
public:
    void add(float framesPerSecond) {
        total_ += framesPerSecond;
        ++frames_;
    }
    float mean() const { return frames_ > 0 ? total_ / float(frames_) : 0; }

    Common::Context::GraphicsQualityLevel level() const {
        using Level = Common::Context::GraphicsQualityLevel;
        return mean() >= 29 ? Level::High : mean() >= 19 ? Level::Normal : Level::Low;
    }

private:
    float total_ = 0;
    int frames_ = 0;
};

}  // namespace Ashgrove::Scenes::Benchmark
