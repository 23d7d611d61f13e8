/*
 * Has the camera draw into a picture, blurs that, adds a glow and puts the result on the screen.
 * While nothing is set up, update looks for a camera; setUp then makes the pictures and fills a
 * list of passes, which draw runs whenever the camera reports onDrawn. The order of the passes
 * matters, since they read what earlier ones wrote. disabled takes it all apart, and update calls
 * it too when the screen changes size.
 */
#include "game/common/animation/BlurScene.h"

#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/space/Compositor.h"
#include "engine/space/RenderTexture.h"
#include "engine/world/Node.h"
#include "game/common/settings/graphics.h"

namespace Ashgrove::Common::FX {

using Context::GraphicsQualityLevel;
using engine::Camera;
using engine::Material;
using engine::RenderTexture;

namespace {

// 5 becomes 6, and 6 stays 6.
glm::ivec2 evenUp(glm::ivec2 size) { return (size + 1) & ~1; }

glm::ivec2 capped(glm::ivec2 size, int height) {
    if (size.y <= height) return size;
    // Keeps the shape: 540 x 1170 capped at 852 becomes 393 x 852, so a capped width can be odd.
    return {int(std::nearbyint(float(height) / float(size.y) * float(size.x))), height};
}

std::shared_ptr<RenderTexture> makePicture(glm::ivec2 size, int samples = 1) {
    // Halving a small size often enough gives 0, which would leave a picture without pixels.
    size = glm::max(size, 1);
    return std::make_shared<RenderTexture>(size.x, size.y, samples);
}

// Each half as large as the one before
std::vector<std::shared_ptr<RenderTexture>> makeLevels(glm::ivec2 size, int count) {
    std::vector<std::shared_ptr<RenderTexture>> levels;
    for (int i = 0; i < std::max(count, 1); ++i) levels.push_back(makePicture(size >> i));
    return levels;
}

}  // namespace

glm::ivec2 BlurScene::getResolution(glm::ivec2 screen, Resolution resolution) {
    if (resolution == Resolution::Low) return capped(evenUp(screen >> 1), 852);
    if (resolution == Resolution::Middle) return capped(evenUp(glm::roundEven(glm::vec2(screen) * 0.75f)), 1136);
    return evenUp(screen);
}

glm::ivec2 BlurScene::getBloomPixelSize(glm::ivec2 scene, Resolution resolution) {
    const float aspect = float(scene.x) / float(scene.y);
    const float height = std::min(float(scene.y), 1136.0f), width = std::min(float(scene.x), 640.0f);
    // A scene of 1080 x 2340 is capped by its height to 524 x 1136, then halved at Middle to 262 x
    // 568. A wide scene is capped by its width instead.
    const glm::ivec2 size = scene.x < scene.y ? glm::vec2(height * aspect, height) : glm::vec2(width, width / aspect);
    return size >> (resolution == Resolution::Default ? 0 : resolution == Resolution::Low ? 2 : 1);
}

// Setting up

void BlurScene::update() {
    const bool isOff = Disabled && Context::GraphicsQuality() == GraphicsQualityLevel::Low;
    // This empties camera_, so the next lines can set up again in the same frame.
    if (camera_ && screen_ != engine::screen().size) disabled();
    if (!camera_ && !isOff)
        if (const auto camera = node().get<Camera>()) setUp(camera);
}

void BlurScene::setUp(const engine::Ref<Camera>& camera) {
    const bool isBest = Context::GraphicsQuality() == GraphicsQualityLevel::High;
    const Resolution resolution = mainResolution_ != Resolution::Default ? mainResolution_
                                  : isBest                               ? Resolution::High
                                                                         : Resolution::Low;
    camera_ = camera;
    screen_ = engine::screen().size;
    const glm::ivec2 size = getResolution(camera->pixelSize(), resolution);
    const auto blurred = makePicture(size >> 2);
    scene_ = makePicture(size, 4);
    light_ = makePicture(getBloomPixelSize(size, bloomResolution_));

    const int first = blurResolution_ == Resolution::Default ? 1 : blurResolution_ == Resolution::Low ? 3 : 2;
    add(blurred, "blur/down", scene_);
    // With the default fields the levels are a quarter, an eighth and a sixteenth of the scene's
    // size. The first is a quarter whatever blurResolution_ says.
    std::vector<Picture> levels = makeLevels(size >> first, blurIterations_ - 1);
    levels.insert(levels.begin(), blurred);
    blur(levels);

    levels = makeLevels({light_->width(), light_->height()}, bloomBlurIterations_);
    add(levels.front(), "bloom/threshold", light_);
    // Must come before blur adds more passes, as back() is the threshold pass only until then.
    passes_.back().material.set("_Threshold", bloomThreshold_);
    blur(levels);
    add(nullptr, "bloom/screen", scene_);
    passes_.back().material.set("_Bloom", levels.front());
    passes_.back().material.set("_Intensity", bloomIntensity_ * 2);

    Material::common().set("_BlurTex", blurred);
    Material::common().set("_ScreenCopyTexture", scene_);
    camera->target = scene_;
    listener_ = camera->onDrawn.add([this](engine::Compositor& compositor) { draw(compositor); });
}

// Down to the smallest and back to the first
void BlurScene::blur(const std::vector<Picture>& levels) {
    for (size_t i = 1; i < levels.size(); ++i) add(levels[i], "blur/down", levels[i - 1]);
    // Three levels give four passes: 0 to 1, 1 to 2, 2 to 1, 1 to 0. The list needs at least one
    // level, or size() - 1 wraps around; makeLevels sees to that.
    for (size_t i = levels.size() - 1; i > 0; --i) add(levels[i - 1], "blur/up", levels[i]);
}

void BlurScene::add(const Picture& target, const char* shader, const Picture& source) {
    passes_.push_back({target, Material(shader)});
    passes_.back().material.set("_MainTex", source);
}

void BlurScene::disabled() {
    passes_.clear();
    scene_ = light_ = nullptr;
    if (!camera_) return;
    // The common material would otherwise hold on to the pictures.
    for (const char* name : {"_BlurTex", "_ScreenCopyTexture"}) Material::common().set(name, Picture());
    camera_->target = nullptr;
    camera_->onDrawn.remove(listener_);
    camera_ = {};
}

// Each frame

void BlurScene::draw(engine::Compositor& compositor) {
    // Once more, with nothing but what shines by itself
    const auto clear = std::exchange(camera_->clear, Camera::Clear::Color);
    const auto background = std::exchange(camera_->background, engine::clear);
    camera_->target = light_;
    compositor.draw(*camera_, "bloom/light");
    // Back to the scene's picture, where the camera's own drawing goes in the next frame.
    camera_->target = scene_;
    camera_->clear = clear;
    camera_->background = background;
    for (const Pass& pass : passes_) compositor.fill(pass.target.get(), pass.material);
}

}  // namespace Ashgrove::Common::FX
