/*
 * Renders a devil's model in a separate studio scene and shows that picture inside the wipe. The
 * static cover() builds both, starts the animation and waits on its events: the one numbered
 * covered lets the caller go on, and the later one destroys the wipe's node. SetDivilModel()
 * prepares the model and gives the studio's camera a texture as its target, which the picture then
 * displays. From then on lateUpdate() keeps turning that camera after the model.
 */
#include "game/battle/view/WaveWipeControl.h"

#include "engine/base/Signal.h"
#include "engine/device/Screen.h"
#include "engine/space/Material.h"
#include "engine/space/ParticleSystem.h"
#include "engine/space/RenderTexture.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "framework/ugui/Manager.h"
#include "game/battle/assetNames.h"
#include "game/battle/camera/CameraPose.h"
#include "game/battle/view/Effects.h"
#include "game/battle/view/Sweeper.h"

namespace Ashgrove::Scenes::Battle {

// The wait also ends if the wipe is destroyed before it has covered the stage, so the caller can't
// hang on it.
engine::Routine WaveWipeControl::cover(const ModelDevil& unit) {
    const auto kind = findPrefab(modelName(unit));
    if (!kind) co_return;
    const auto wipe = ZORNFW::uGUI::Manager::Create<WaveWipeControl>(
        "Prefabs/Battle/battle_wave_wipe", {.group = "battle", .layer = ZORNFW::uGUI::Layer::BG});
    const auto studio = engine::Template::find("Prefabs/Battle/battle_wave_wipe_studio")->create();
    wipe->node().add<Sweeper>()->Init(studio);
    wipe->SetDivilModel(kind->create(studio));
    const engine::Signal<> isCovered;
    wipe->animator->onEvent.add([wipe, isCovered](const engine::AnimationEvent& event) {
        // Every event number other than covered, not just over, takes the wipe down.
        event.number == covered ? isCovered() : wipe->node().destroy();
    });
    wipe->animator->trigger("entry");
    while (wipe && !isCovered.hasCome()) co_await engine::nextFrame;
}

void WaveWipeControl::SetDivilModel(const engine::Ref<engine::Node>& model) {
    constexpr float shownRadius = 0.16f, largestScale = 1.5f;
    model_ = model;
    const auto studio = model->parent();
    model->setLayer(studio->layer(), true);
    const auto attributes = model->getOrAdd<Game::DevilAttributes>();
    // Large devils shrink to a common radius, and small ones grow by 1.5 at most: a radius of 0.32
    // gives 0.5, while 0.08 would give 2 and is held at 1.5. The devil's own factor comes on top
    // and isn't capped.
    model->setLocalScale(
        glm::vec3(std::min(largestScale, shownRadius / attributes->radius()) * attributes->wipeScaleOffset));
    for (const auto& renderer : model->below<engine::MeshRenderer>())
        for (const auto& material : renderer->materials) material->setShader("luminance");
    for (const auto& particles : model->below<engine::ParticleSystem>()) {
        particles->setEnabled(!attributes->hideEffectInWipe);
        particles->glows = true;
    }
    for (const auto& motions : model->below<engine::Animator>()) motions->trigger("Attack");

    const glm::ivec2 size = glm::round(glm::vec2(engine::screen().size) * renderTexScale);
    camera_ = studio->below<engine::Camera>().at(0);
    camera_->target = std::make_shared<engine::RenderTexture>(size.x, size.y);
    // The first aim is taken at once; only later changes are eased.
    camera_->node().setRotation(aim());
    picture->setTexture(camera_->target);
}

glm::quat WaveWipeControl::aim() const {
    const auto attributes = model_->get<Game::DevilAttributes>();
    return CameraPose::looking(camera_->node().position(),
                               attributes->GetCameraTargetPosition() + attributes->wipeCameraTargetOffset);
}

void WaveWipeControl::lateUpdate() {
    // There is no camera until SetDivilModel() has run.
    if (!camera_) return;
    // At 60 frames a second this is a twentieth of the way per frame. The cap keeps a frame longer
    // than a third of a second from turning past the aim.
    const float share = std::min(engine::frameTime().delta * cameraRotSmooth, 1.0f);
    camera_->node().setRotation(glm::slerp(camera_->node().rotation(), aim(), share));
}

}  // namespace Ashgrove::Scenes::Battle
