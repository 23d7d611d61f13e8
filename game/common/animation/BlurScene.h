#pragma once

#include <glm/vec2.hpp>

#include "engine/base/fields.h"
#include "engine/space/Material.h"
#include "engine/world/Component.h"

namespace engine {
class Camera;
class Compositor;
}  // namespace engine

namespace Ashgrove::Common::FX {

// Lets what shines in a scene glow, and hands every shader a blurred picture of the scene (_BlurTex) beside the clear
// one (_ScreenCopyTexture). It lies on the scene's camera, whose picture it draws with fewer pixels than the screen has
// unless the player wants the highest quality.
class BlurScene : public engine::Component {
public:
    enum class Resolution { Default, Low, Middle, High };

    static inline bool Disabled = false;  // at the lowest quality

    // In pixels: of the scene's picture on a screen, and of the light that glows in a scene.
    static glm::ivec2 getResolution(glm::ivec2 screen, Resolution resolution);
    static glm::ivec2 getBloomPixelSize(glm::ivec2 scene, Resolution resolution);

protected:
    void update() override;
    void disabled() override;

private:
    using Picture = std::shared_ptr<engine::RenderTexture>;
    struct Pass {
        Picture target;  // none is the screen
        engine::Material material;
    };

    void setUp(const engine::Ref<engine::Camera>& camera);
    void blur(const std::vector<Picture>& levels);
    void add(const Picture& target, const char* shader, const Picture& source);
    void draw(engine::Compositor& compositor);

    Resolution mainResolution_ = Resolution::Default;  // goes by the quality
    Resolution bloomResolution_ = Resolution::Middle, blurResolution_ = Resolution::Low;
    float bloomThreshold_ = 0, bloomIntensity_ = 1.5f;
    int bloomBlurIterations_ = 3, blurIterations_ = 3;
    FIELDS(mainResolution_, bloomResolution_, blurResolution_, bloomThreshold_, bloomIntensity_, bloomBlurIterations_,
           blurIterations_)

    engine::Ref<engine::Camera> camera_;  // none while it does nothing
    int listener_ = 0;
    glm::ivec2 screen_{0};  // for which it was set up
    Picture scene_, light_;
    std::vector<Pass> passes_;
};
constexpr std::string_view valueNames(BlurScene::Resolution) { return "default, low, middle, high"; }

}  // namespace Ashgrove::Common::FX
