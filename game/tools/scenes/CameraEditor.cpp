#include "game/tools/scenes/CameraEditor.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/templates/Template.h"
#include "game/battle/FormationPack.h"
#include "game/battle/view/View.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/tools/gui/FitGUI.h"
#include "game/tools/gui/Gui.h"

namespace Ashgrove::Tools {

namespace Battle = Scenes::Battle;

Task<bool> CameraEditor::load() {
    co_await models_.load();
    co_return co_await needs({"btl_stg_arena_00.scene"});
}

void CameraEditor::open() {
    own(engine::Template::find("btl_stg_arena_00")->create());
    view3d_ = own(engine::Template::find("Prefabs/Battle/view")->create())->get<Battle::View>();
    for (const auto& [name, shot] : view3d_->viewCamera.manager.animations) shots_.push_back(name);
    enemies_.model = 1;
    resetUnits(party_);
    resetUnits(enemies_);
    Gui::show(this, [this] { draw(); });
}

void CameraEditor::resetUnits(Side& side) {
    const bool isParty = &side == &party_;
    const std::string name = isParty                 ? (side.isOtherFormation ? "enemy_turn" : "player_turn")
                             : side.isOtherFormation ? "boss"
                                                     : "normal";
    const Battle::FormationPack formation(engine::Resources::read("Texts/Battle/formation_" + name).value());
    for (const auto& place : std::exchange(side.places, {})) place->destroyNow();
    side.models.clear();
    for (const glm::vec3& position : isParty ? formation.Positions() : formation.places(5, side.isOtherFormation)) {
        const auto place = side.places.emplace_back(Node::create("dummy", &view3d_->node()));
        place->setLocalPosition(position);
        place->setLocalRotation(glm::angleAxis(isParty ? glm::pi<float>() : 0, glm::vec3(0, 1, 0)));
        side.models.push_back(models_.make(size_t(side.model), place));
    }
    side.dead.resize(side.places.size());
    side.target = std::min(side.target, int(side.places.size()) - 1);
}

void CameraEditor::update() {
    if (!view3d_ || shots_.empty()) return;
    Battle::CameraManager& camera = view3d_->viewCamera.manager;
    frame(party_, camera.framing.party, camera.targetPC);
    frame(enemies_, camera.framing.enemies, camera.targetEnemy);
    if (!camera.isPlaying()) camera.play(shots_[size_t(cameraType_)]);
}

void CameraEditor::frame(const Side& side, Battle::Framing::Side& framed, Battle::CameraManager::Target& target) const {
    framed.living.clear();
    for (size_t slot = 0; slot < side.places.size(); ++slot) {
        const auto& model = side.models[slot];
        const auto attributes = model ? model->get<Game::DevilAttributes>() : nullptr;
        if (!attributes) continue;
        const float radius = attributes->radius();
        model->setActive(!side.dead[slot]);
        if (!side.dead[slot])
            framed.living.push_back({side.places[slot]->localPosition() + glm::vec3(0, radius, 0), radius});
        if (int(slot) == side.target) target = {side.places[slot], attributes->cameraTarget(), model, radius};
    }
}

void CameraEditor::draw() {
    ImGui::SetNextWindowPos({0, 0}, ImGuiCond_Once);
    ImGui::SetNextWindowSize({640, 360}, ImGuiCond_Once);
    if (ImGui::Begin("CameraEditor")) {
        if (const int shot = FitGUI::DropDown("Shot", cameraType_, shots_); std::exchange(cameraType_, shot) != shot)
            view3d_->viewCamera.manager.stop();
        for (const char* motion : {"idle", "attack", "damage", "skill", "dead"}) {
            if (ImGui::Button(motion))
                for (const auto& place : {party_.places, enemies_.places})
                    for (const auto& one : place)
                        for (const auto& animator : one->below<engine::Animator>()) animator->play(motion);
            ImGui::SameLine();
        }
        ImGui::NewLine();
        if (ImGui::TreeNode("Party")) drawSide(party_, enemies_), ImGui::TreePop();
        if (ImGui::TreeNode("Enemies")) drawSide(enemies_, party_), ImGui::TreePop();
    }
    ImGui::End();
}

void CameraEditor::drawSide(Side& side, Side& other) {
    std::vector<std::string> slots;
    for (size_t slot = 0; slot < side.places.size(); ++slot) slots.push_back(std::to_string(slot));
    side.target = FitGUI::SelectLR("Target", side.target, slots);
    FitGUI::SelecMulitList("Dead", side.dead, slots, 0);
    const int model = FitGUI::DropDown("Model", side.model, models_.names());
    const bool isChanged = ImGui::Checkbox("Other formation", &side.isOtherFormation);
    if (std::exchange(side.model, model) != model || isChanged) resetUnits(side);
    if (!ImGui::Button("To melee position") || side.places.empty() || other.places.empty()) return;
    const Node& defender = *other.places[size_t(other.target)];
    side.places[size_t(side.target)]->setPosition(defender.position() + defender.rotation() * glm::vec3(0, 0, 0.25f));
}

}  // namespace Ashgrove::Tools
