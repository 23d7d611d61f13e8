#include "game/tools/scenes/CameraEditor.h"

#include <locale>
#include <ranges>
#include <sstream>

#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/device/Folders.h"
#include "engine/templates/Template.h"
#include "game/battle/FormationPack.h"
#include "game/battle/hud/View.h"
#include "game/battle/view/View.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/tools/gui/FitGUI.h"
#include "game/tools/gui/Gui.h"

namespace Ashgrove::Tools {

namespace Battle = Scenes::Battle;

namespace {

constexpr size_t mostUnits = 5;  // on a side

std::string written(const glm::vec3& place) {
    std::ostringstream text;
    text.imbue(std::locale::classic());
    text << place.x << ',' << place.y << ',' << place.z;
    return text.str();
}

}  // namespace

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

std::string CameraEditor::formationOf(const Side& side) const {
    if (&side == &party_) return side.isOtherFormation ? "enemy_turn" : "player_turn";
    return side.isOtherFormation ? "boss" : "normal";
}

void CameraEditor::resetUnits(Side& side) {
    const bool isParty = &side == &party_;
    const std::string name = formationOf(side);
    auto& formation = formations_[name];
    if (formation.empty())
        formation =
            Battle::FormationPack(engine::Resources::read("Texts/Battle/formation_" + name).value()).Positions();
    for (const auto& place : std::exchange(side.places, {})) place->destroyNow();
    side.models.clear();
    for (const glm::vec3& position : formation | std::views::take(mostUnits)) {
        const auto place = side.places.emplace_back(Node::create("dummy", &view3d_->node()));
        place->setLocalPosition(position);
        place->setLocalRotation(glm::angleAxis(isParty ? glm::pi<float>() : 0, glm::vec3(0, 1, 0)));
        side.models.push_back(models_.make(size_t(side.model), place));
    }
    side.dead.resize(side.places.size());
    side.target = std::min(side.target, int(side.places.size()) - 1);
}

void CameraEditor::saveFormations() try {
    for (const Side* side : {&party_, &enemies_}) {
        const std::string name = formationOf(*side);
        auto& formation = formations_[name];
        for (size_t slot = 0; slot < side->places.size(); ++slot) formation[slot] = side->places[slot]->localPosition();
        std::string xml = "<formation>\n";
        for (const glm::vec3& place : formation) xml += "  <place at=\"" + written(place) + "\"/>\n";
        const auto file = engine::Folders::current().data() / "Battle" / ("formation_" + name + ".xml");
        engine::writeFile(file, xml + "</formation>\n");
        engine::log(engine::LogLevel::Info, "saved " + file.string());
    }
} catch (const std::exception& error) {
    engine::logWarning(error.what());
}

// As at the player's turn, but that nobody fights.
void CameraEditor::showGUI(bool isShown) {
    namespace UI = Battle::UI;
    if (gui_) gui_->node().destroy();
    gui_ = isShown ? create<UI::View>("Prefabs/Battle/UI/battle_ui") : nullptr;
    if (!gui_) return;
    gui_->showWave(1, 1);
    gui_->system->dress({.canOpenMenu = true});
    UI::Panel* const panels[] = {gui_->topBar.get(), gui_->pressturn.get(), gui_->command.get(), gui_->status.get(),
                                 gui_->system.get()};
    for (UI::Panel* panel : panels) panel->show(true);
    for (size_t slot = 0; slot < mostUnits; ++slot) {
        const auto card = UI::createPart("battle_chara_status", &gui_->status->node());
        card->rect()->setAnchoredPosition({(float(slot) - float(mostUnits - 1) / 2) * 126, 0});
        card->get<engine::Animator>()->play(slot == 0 ? "active" : "inactive");
        for (const char* part : {"fallen", "danger", "helper", "mpPop", "ailmentBad", "ailmentGood"})
            card->findBelow(part)->setActive(false);
    }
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
        if (bool isShown = bool(gui_); ImGui::Checkbox("HUD", &isShown)) showGUI(isShown);
        ImGui::SameLine();
        if (ImGui::Button("Save formations")) saveFormations();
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
    if (side.places.empty() || other.places.empty()) return;
    Node& chosen = *side.places[size_t(side.target)];
    glm::vec3 place = chosen.localPosition();
    if (ImGui::DragFloat3("Place", &place.x, 0.01f, -2, 2, "%.2f")) chosen.setLocalPosition(place);
    if (!ImGui::Button("To melee position")) return;
    const Node& defender = *other.places[size_t(other.target)];
    chosen.setPosition(defender.position() + defender.rotation() * glm::vec3(0, 0, 0.25f));
}

}  // namespace Ashgrove::Tools
