#pragma once

#include "engine/space/ShadowFrame.h"
#include "engine/window/gl/Object.h"

namespace engine::gl {

// How far the sun gets: what it sees of the world, as a picture of distances that the shaders of figures look at.
class ShadowMap {
public:
    ShadowFrame frame;

    // Between these two, what is drawn is drawn on it.
    void begin(int size);
    void finish();

private:
    Object texture_, target_;
    int size_ = 0;
};

}  // namespace engine::gl
