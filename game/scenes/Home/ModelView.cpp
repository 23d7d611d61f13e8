/*
 * Puts the party's models on the stage and moves a camera around them. Setup starts one load for
 * each place, then the tour, which waits for all of them. From there the two halves share
 * cameraTarget_: the tour sets or clears it at each change of shot, and update reads it in each
 * frame, to turn after one devil or to frame them all.
 */
#include "game/scenes/Home/ModelView.h"

#include <glm/gtc/quaternion.hpp>
#include "engine/base/Random.h"
#include "engine/templates/Template.h"
#include "engine/world/waits.h"
#include "game/common/labels/texts.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/features/devil/stageLight.h"

namespace Ashgrove::Scenes::Home {

namespace {

float within(glm::vec2 range) { return engine::random().range(range.x, range.y); }

glm::quat facing(const Node& eye, const Node& target) {
    return glm::quatLookAtLH(glm::normalize(target.position() - eye.position()), glm::vec3(0, 1, 0));
}

}  // namespace

// The camera's first pose is kept before the tour can change it. Names beyond the places are left
// out: five names on three places load three.
void ModelView::Setup(std::vector<std::string> devils) {
    defaultCameraPos_ = model_camera->node().localPosition();
    defaultCameraRot_ = model_camera->node().localRotation();
    defaultCameraFOV_ = model_camera->fieldOfView;
    goModel_.resize(std::min(devils.size(), pos.size()));
    // The tour takes an index modulo this size, so it must not start at zero.
    if (goModel_.empty()) return;
    for (size_t place = 0; place < goModel_.size(); ++place) run(bring(devils[place], place));
    rig->set("Index", float(engine::random().range(0, int(goModel_.size()))));
    rig->trigger("Restart");
    run(tour());
}

Routine ModelView::bring(std::string name, size_t place) {
    std::vector<std::string> file;
    if (!name.empty()) file.push_back(Common::Static::GetDevilModelPath(name));
    const Common::Files loaded = co_await Common::Files::load(file);
    // An empty name or a failed load counts too, since the tour waits for one entry per place. The
    // model follows without a wait, so it stands when the tour goes on.
    files_.push_back(loaded);
    const auto model = name.empty() || !loaded.areWhole() ? nullptr : engine::Template::find("dvl_mdl_" + name);
    if (!model) co_return;
    const Ref<Node> devil = goModel_[place] = model->create(pos[place]);
    Game::Devil::lightModel(*devil, rimLightParam, giDiffuseScaleParam);
    devil->setLocalRotation(glm::angleAxis(glm::radians(within(rotYRange)), glm::vec3(0, 1, 0)));
    devil->setLayer(0, true);
    co_await engine::nextFrame;
    if (const auto attributes = devil->get<Game::DevilAttributes>()) attributes->ResetCameraTarget();
}

Routine ModelView::tour() {
    while (files_.size() < goModel_.size()) co_await engine::nextFrame;
    // The step after the last place shows them all. With three places next runs 0, 1, 2, 3, 0, and
    // only at 3 does the rig move on, from Index 2 to 0 for example. An empty place shows them all
    // for its turn.
    for (size_t next = 0;; next = (next + 1) % (goModel_.size() + 1)) {
        co_await engine::seconds(cameraChangeInterval);
        if (next < goModel_.size() && goModel_[next]) {
            approach(*goModel_[next]);
            continue;
        }
        resetCamera();
        if (next < goModel_.size()) continue;
        rig->set("Index", float((size_t(rig->get("Index")) + 1) % goModel_.size()));
        rig->trigger("Restart");
    }
}

void ModelView::approach(Node& devil) {
    constexpr int head = 1;
    cameraTarget_ = Game::DevilAttributes::find(devil, head);
    // The offset turns with the devil, so a devil that faces elsewhere is still seen from the same
    // side.
    const glm::vec3 offset{within(cameraChangeOffsetX), within(cameraChangeOffsetY), within(cameraChangeOffsetZ)};
    glm::vec3 place = cameraTarget_->position() + devil.rotation() * offset;
    place.y = std::max(place.y, cameraGroundY);
    Node& eye = model_camera->node();
    eye.setPosition(place);
    eye.setRotation(facing(eye, *cameraTarget_));
    model_camera->fieldOfView = within(cameraChangeFOV);
}

void ModelView::resetCamera() {
    cameraTarget_ = {};
    model_camera->node().setLocalRotation(defaultCameraRot_);
    model_camera->fieldOfView = defaultCameraFOV_;
    frameAll();
}

// Stands 0.15 above the mean height of the camera targets: 1.4 and 1.6 give 1.65. Empty places
// don't count, and with no devil the default height stays.
void ModelView::frameAll() {
    float heights = 0, count = 0;
    for (const auto& devil : goModel_)
        if (const auto attributes = devil ? devil->get<Game::DevilAttributes>() : nullptr) {
            heights += attributes->cameraTarget()->position().y;
            ++count;
        }
    glm::vec3 place = defaultCameraPos_;
    if (count > 0) place.y = heights / count + 0.15f;
    model_camera->node().setLocalPosition(place);
}

void ModelView::update() {
    if (goModel_.empty()) return;
    if (!cameraTarget_) return frameAll();
    Node& eye = model_camera->node();
    // At 0.02 and with a still target, 50 frames leave about 36 percent of the turn. It goes by
    // frames, not by time.
    eye.setRotation(glm::slerp(eye.rotation(), facing(eye, *cameraTarget_), cameraUpdatePercent));
}

}  // namespace Ashgrove::Scenes::Home
