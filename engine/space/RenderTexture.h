#pragma once

#include <memory>

namespace engine {

// A picture that cameras draw into, and that is then used like any other. Without a GPU it is only its size.
class RenderTexture {
public:
    // With several samples a pixel the edges of figures are smooth.
    RenderTexture(int width, int height, int samples = 1) : width_(width), height_(height), samples_(samples) {}

    int width() const { return width_; }
    int height() const { return height_; }
    int samples() const { return samples_; }

    mutable std::shared_ptr<void> device;  // the renderer's own

private:
    int width_, height_, samples_;
};

}  // namespace engine
