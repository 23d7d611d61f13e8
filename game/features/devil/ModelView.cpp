/*
 * Loads a devil's model and shows it through a camera of its own that can be turned around it.
 * Setup drops the old model and starts the loading, which ends in CreateDevil; from then on
 * lateUpdate waits for the first pose, sets the camera up once and aims it anew each frame. An
 * empty attributes_ is the sign that this setting up is still to come.
 */
#include "game/features/devil/ModelView.h"

#include "engine/canvas/Canvas.h"
#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "game/common/animation/film.h"
#include "game/common/labels/texts.h"

namespace Ashgrove::Game::Devil {
namespace {

// A new model stays on this layer until ResetCameraForDevil moves it to the view's own.
constexpr int unseenLayer = 31;
constexpr float canvasWidth = 640;
constexpr glm::vec3 upwards{0, 1, 0};

// The angle from bottom to top, in degrees, under which a ball at this distance just fits between left and right.
float fieldOfViewFor(float radius, float distance, float aspect) {
    if (distance < radius) return 0;
    // Radius 1 at distance 3 with aspect 1 gives 2 * atan(1 / 2), about 53 degrees; an aspect of
    // 0.5 gives 90, which is also the limit.
    return std::min(glm::degrees(2 * std::atan2(radius / aspect, distance - radius)), 90.0f);
}

}  // namespace

Ref<ModelView> ModelView::Create(const std::string& path) {
    const auto view = engine::Template::find(path)->create()->get<ModelView>();
    if (const auto set = engine::Template::find("bak_status")) set->create(view->trsRoot);
    return view;
}

void ModelView::Setup(const SCDevil& devil) {
    if (!devil.BD()) return;
    if (model_) {
        model_->setActive(false);
        model_->destroy();
    }
    model_ = {};
    anim_ = {};
    attributes_ = {};
    // Otherwise an earlier load that finishes late would add its model beside the new one.
    loading_.stop();
    loading_ = run(load(Common::Static::GetDevilModelPath(devil.BD()->img)));
}

Routine ModelView::load(std::string file) {
    files_ = co_await Common::Files::load({file});
    // The template is named by the path up to its first dot: "a/b.c" gives "a/b".
    if (files_.areWhole()) CreateDevil(file.substr(0, file.find('.')));
}

void ModelView::CreateDevil(const std::string& name) {
    const auto object = engine::Template::find(name);
    if (!object) return;
    model_ = object->create(trsRoot);
    model_->setLayer(unseenLayer, true);
    for (const auto& renderer : model_->below<engine::MeshRenderer>(true))
        for (const auto& material : renderer->materials)
            if (material && renderer->isSkinned()) material->set("_RimEffectScale", 0.15f);
    if (const auto animators = model_->below<engine::Animator>(); !animators.empty()) anim_ = animators.front();
}

void ModelView::lateUpdate() {
    if (picture_) {
        Common::FX::film(*camera, *picture_);
        camera->setEnabled(picture_->node().above<engine::Canvas>()->isLive());  // not under another screen
    }
    if (model_ && !attributes_) ResetCameraForDevil();
    if (attributes_) SetCamera();
}

// Not before the devil has taken its first pose, which tells where its middle is.
void ModelView::ResetCameraForDevil() {
    // Length times normalized time is the seconds played. A motion of 2 s has to reach about 0.017
    // of its length; one of 0.01 s or less isn't waited for.
    if (anim_ && anim_->length() * anim_->normalizedTime() < 1 / 30.0f && anim_->length() > 0.01f) return;
    model_->setLayer(node().layer(), true);
    attributes_ = model_->getOrAdd<DevilAttributes>();
    attributes_->ResetCameraTarget();
    angle_ = 0;
    center_ = target();
    // The camera starts at x = 0 and z = 0, no lower than cameraMinY. With the middle at (0, 1, 5)
    // and cameraMinY at 1.5 the offset is (0, 0.5, -5).
    fromCenter_ = glm::vec3(0, std::max(cameraMinY, center_.y), 0) - center_;
}

glm::vec3 ModelView::target() const {
    const Ref<Node> part = attributes_->cameraTarget();
    return part ? part->position() : attributes_->GetCameraTargetPosition();
}

void ModelView::SetCamera() {
    // The camera circles the middle stored at the start, while its gaze follows the target as the
    // motion moves it.
    const glm::vec3 eye = center_ + glm::angleAxis(glm::radians(angle_), upwards) * fromCenter_,
                    toDevil = target() - eye;
    const float distance = glm::length(toDevil), aspect = camera->aspect();
    camera->fieldOfView = fieldOfViewFor(attributes_->radius() * radiusScale, distance, aspect);

    const float width = std::tan(2 * std::atan(aspect * std::tan(glm::radians(camera->fieldOfView) / 2))) * distance;
    // With leftWidth 0 and rightWidth 320 this is 0.5 * 320 / 640 - 0.5 = -0.25: the camera looks
    // further right, and the devil appears further left. With both at 0 it looks straight at the
    // devil.
    const float shift =
        leftWidth / canvasWidth + 0.5f * (canvasWidth - rightWidth - leftWidth) / (canvasWidth - leftWidth) - 0.5f;
    const glm::vec3 left = glm::normalize(glm::cross(toDevil, upwards));
    trsCamera->setPosition(eye);
    trsCamera->setRotation(glm::quatLookAtLH(glm::normalize(toDevil + left * width * shift), upwards));
}

void ModelView::TurnDevil(const engine::PointerEvent& drag) {
    // A drag of 10 in a frame of 1/30 s turns by 5 degrees. The modulo keeps the angle from 0 up
    // to 360 for drags to either side, so -5 becomes 355.
    angle_ = glm::mod(angle_ + 15 * drag.delta.x * engine::frameTime().delta, 360.0f);
}

void ModelView::ChangeAnim() {
    if (!anim_) return;
    // Skill and attack take turns; ViewAttack is preferred where the animator has it.
    anim_->trigger(!attacksNext_ ? "Skill" : anim_->has("ViewAttack") ? "ViewAttack" : "Attack");
    attacksNext_ = !attacksNext_;
}

}  // namespace Ashgrove::Game::Devil
