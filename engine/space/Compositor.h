#pragma once

#include <string>

namespace engine {

class Camera;
class Material;
class RenderTexture;

// Works on whole pictures once a camera has drawn, for those who listen to its onDrawn: to blur what it has seen, or to
// let it glow. Without a GPU nobody is asked.
class Compositor {
public:
    virtual ~Compositor() = default;

    // Covers a texture, or the screen without one, with a material. Most of those look at other pictures.
    virtual void fill(const RenderTexture* target, const Material& material) = 0;
    // Has a camera draw now, whether it is enabled or not. With a shader, that one draws all things in place of their
    // own.
    virtual void draw(const Camera& camera, const std::string& shader = "") = 0;
};

}  // namespace engine
