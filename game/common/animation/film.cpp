/*
 * Gives the camera a render texture of the size that the picture has on the screen, and the
 * picture that texture. It can be called again and again: while the size is the same it returns
 * early and keeps the texture.
 */
#include "game/common/animation/film.h"

#include "engine/canvas/RawImage.h"
#include "engine/space/Camera.h"
#include "engine/space/RenderTexture.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Common::FX {

void film(engine::Camera& camera, engine::RawImage& picture) {
    const auto& screen = *ZORNFW::uGUI::Manager::CameraUI();
    const engine::Rect rect = picture.node().rect()->rect();
    const auto onScreen = [&](glm::vec2 corner) { return screen.toScreen(picture.node().toWorld({corner, 0})); };
    // At least one pixel each way, so that a picture squeezed to nothing still gets a texture: 0.3
    // rounds to 0 and becomes 1.
    const glm::ivec2 size = glm::max(glm::round(glm::vec2(onScreen(rect.max) - onScreen(rect.min))), 1.0f);
    if (camera.target && size == glm::ivec2(camera.target->width(), camera.target->height())) return;
    camera.target = std::make_shared<engine::RenderTexture>(size.x, size.y, 4);
    picture.setTexture(camera.target);
}

}  // namespace Ashgrove::Common::FX
