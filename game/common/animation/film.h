#pragma once

namespace engine {
class Camera;
class RawImage;
}  // namespace engine

namespace Ashgrove::Common::FX {

// Lets a camera draw into a picture on a canvas instead of onto the screen, with as many pixels as it covers there.
void film(engine::Camera& camera, engine::RawImage& picture);

}  // namespace Ashgrove::Common::FX
