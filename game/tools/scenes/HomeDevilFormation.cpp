/*
 * Stands random devil models on the places of the home stage and tours them with the camera.
 * open() collects the places and the camera's own view, then PutDevils() makes one entry in
 * devils_ for each place, so that begin() can step through both lists with one index. The
 * drop-downs in draw() just store a choice, which takes effect at the next PutDevils().
 */
#include "game/tools/scenes/HomeDevilFormation.h"

#include "engine/base/Random.h"
#include "engine/space/Camera.h"
#include "engine/templates/Template.h"
#include "engine/world/waits.h"
#include "game/battle/camera/CameraPose.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/tools/gui/FitGUI.h"
#include "game/tools/gui/Gui.h"

namespace Ashgrove::Tools {
namespace {

constexpr float cameraChangeInterval = 4;

glm::vec3 headOf(Node& model) { return Game::DevilAttributes::find(model, 1)->position(); }
glm::vec3 middleOf(Node& model) { return Game::DevilAttributes::find(model, 3)->position(); }

}  // namespace

Task<bool> HomeDevilFormation::load() {
    co_await models_.load();
    co_return co_await needs({"home.scene"});
}

void HomeDevilFormation::open() {
    const auto stage = own(engine::Template::find("home")->create());
    while (const auto place = stage->findBelow("pos[" + std::to_string(places_.size()) + "]")) places_.push_back(place);
    camera_ = stage->below<engine::Camera>().at(0);
    // Kept before PutDevils(), which may already move the camera.
    defaultPosition_ = camera_->node().localPosition();
    defaultRotation_ = camera_->node().localRotation();
    defaultFieldOfView_ = camera_->fieldOfView;
    PutDevils();
    Gui::show(this, [this] { draw(); });
}

Routine HomeDevilFormation::begin() {
    // One step more than there are places: with 5 of them, 0 to 4 show devils and 5 the stage's
    // own view, then 0 follows again. The count runs on while the tour is off.
    for (size_t place = 0;; place = (place + 1) % (places_.size() + 1)) {
        co_await engine::seconds(cameraChangeInterval);
        if (cameraIsRandomTarget_) SetCameraRandomTarget(place);
    }
}

void HomeDevilFormation::draw() {
    // In the order of FormationType and CameraType, since the chosen index is stored as their
    // value.
    static const std::string formations[] = {"Head", "Ground", "Middle"}, cameras[] = {"Still", "Head", "Middle"};
    ImGui::SetNextWindowPos({0, 0}, ImGuiCond_Once);
    ImGui::Begin("HomeDevilFormation", nullptr, ImGuiWindowFlags_AlwaysAutoResize);
    if (ImGui::Button("devil")) PutDevils();
    ImGui::SameLine();
    ImGui::Checkbox("Tour", &cameraIsRandomTarget_);
    devilType_ = FitGUI::DropDown("Stands by", devilType_, formations);
    cameraType_ = FitGUI::DropDown("Camera", cameraType_, cameras);
    ImGui::End();
}

void HomeDevilFormation::PutDevils() {
    for (const auto& devil : std::exchange(devils_, {}))
        if (devil) devil->destroyNow();
    for (const auto& place : places_) {
        // An entry is added even when no model could be made, which keeps the indices of devils_
        // and places_ the same.
        const auto devil =
            devils_.emplace_back(models_.make(size_t(engine::random().range(0, int(models_.names().size()))), place));
        if (!devil) continue;
        // Turned before it is shifted, since turning can move the point that is measured below.
        devil->setLocalRotation(
            glm::angleAxis(glm::radians(engine::random().range(-10.0f, 10.0f)), glm::vec3(0, 1, 0)));
        if (devilType_ == GroundBase) continue;
        // With the root at height 1, the head at 2.5 and the place at 1, the root goes to 1 + 1 -
        // 2.5 = -0.5, which brings the head to 1.
        devil->setPosition(devil->position() + place->position() -
                           (devilType_ == HeadPositionBase ? headOf : middleOf)(*devil));
    }
    if (cameraType_ == NoEffect || devils_.empty() || !devils_.front()) return;
    camera_->node().setPosition((cameraType_ == InFrontOfDevilHead ? headOf : middleOf)(*devils_.front()) +
                                glm::vec3(0, 0.08f, 0.7f));
}

void HomeDevilFormation::SetCameraRandomTarget(size_t place) {
    Node& camera = camera_->node();
    if (place == places_.size()) {
        camera.setLocalPosition(defaultPosition_);
        camera.setLocalRotation(defaultRotation_);
        camera_->fieldOfView = defaultFieldOfView_;
    } else if (const auto& devil = devils_[place]) {
        engine::Random& dice = engine::random();
        const float forward = dice.range(0.6f, 0.8f), right = dice.range(-0.25f, 0.25f), up = dice.range(0.0f, 0.1f);
        // The offset turns with the devil, so the camera keeps to the same side of it. The
        // rotation below is worked out from this new position.
        camera.setPosition(middleOf(*devil) + devil->rotation() * glm::vec3(right, up, forward));
        camera.setRotation(Scenes::Battle::CameraPose::looking(camera.position(), middleOf(*devil)));
        camera_->fieldOfView = dice.range(44.0f, 52.0f);
    }
}

}  // namespace Ashgrove::Tools
