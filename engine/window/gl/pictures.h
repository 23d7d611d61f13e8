#pragma once

#include <glm/vec2.hpp>

#include "engine/window/gl/Object.h"

namespace engine {
class RenderTexture;
class Texture;
}  // namespace engine

namespace engine::gl {

// The GPU's copy of a picture, brought up to date.
GLuint textureOf(const Texture& texture);
GLuint textureOf(const RenderTexture& texture);

// How often a picture that recedes is looked up for each pixel, as far as the driver can.
void setAnisotropy(int most);

// Makes a render texture what is drawn on; afterwards, finish() makes it a picture.
void begin(const RenderTexture& texture);
void finish(const RenderTexture& texture);

}  // namespace engine::gl
