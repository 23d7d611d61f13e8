/*
 * Plays battle camera shots over and over on dummy units, and lets formations be arranged and
 * saved. open builds the stage and the view and fills both sides through resetUnits. From then on
 * draw edits the state of the sides, while update hands it to the camera and starts the chosen
 * shot whenever none is running. A unit's position lives in its node; formations_ holds positions
 * as read or last saved, so resetUnits puts dragged units back.
 */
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
#include "game/common/animation/ShaderSet.h"
#include "game/tools/gui/FitGUI.h"
#include "game/tools/gui/Gui.h"

namespace Ashgrove::Tools {

namespace Battle = Scenes::Battle;

namespace {

constexpr const char* stage = "btl_stg_arena_00";
constexpr size_t mostUnits = 5;  // on a side

// The classic locale keeps the decimal point a point. With a decimal comma, 1.5,0,-2 would come
// out as 1,5,0,-2, one number too many.
std::string written(const glm::vec3& place) {
    std::ostringstream text;
    text.imbue(std::locale::classic());
    text << place.x << ',' << place.y << ',' << place.z;
    return text.str();
}

}  // namespace

Task<bool> CameraEditor::load() {
    co_await models_.load();
    co_return co_await needs({stage + std::string(".scene")});
}

void CameraEditor::open() {
    own(engine::Template::find(stage)->create());
    view3d_ = own(engine::Template::find("Prefabs/Battle/view")->create())->get<Battle::View>();
    for (const auto& [name, shot] : view3d_->viewCamera.manager.animations) shots_.push_back(name);
    enemies_.model = 1;
    resetUnits(party_);
    resetUnits(enemies_);
    Gui::show(this, [this] { draw(); });
}

// Sides are told apart by address, so a copy of party_ would count as the enemies. The name also
// picks the file to read and write.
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
    // One dummy for each place, up to five, all of the side's model: three places give three,
    // seven give five.
    const std::vector dummies(std::min(formation.size(), mostUnits), models_.find(size_t(side.model)));
    isParty ? view3d_->setupDummyUI(dummies, {}) : view3d_->setupDummyDramaUnits(dummies, side.isOtherFormation);
    for (size_t slot = 0; slot < dummies.size(); ++slot) unitsOf(side)[slot].place->setLocalPosition(formation[slot]);
    side.dead.resize(dummies.size());
    // The choices may point past the end of a shorter formation: 4 becomes 2 when there are three
    // units.
    for (int* chosen : {&side.target, &side.viewPoint}) *chosen = std::min(*chosen, int(dummies.size()) - 1);
}

std::span<Battle::UnitGeometry> CameraEditor::unitsOf(const Side& side) const {
    return view3d_->side(&side == &party_);
}

void CameraEditor::saveFormations() try {
    for (const Side* side : {&party_, &enemies_}) {
        const std::string name = formationOf(*side);
        auto& formation = formations_[name];
        // Only places that have a unit are overwritten. Of seven places with five units, the last
        // two are written back as they were read.
        for (size_t slot = 0; const Battle::UnitGeometry& unit : unitsOf(*side))
            formation[slot++] = unit.place->localPosition();
        std::string xml = "<formation>\n";
        for (const glm::vec3& place : formation) xml += "  <place at=\"" + written(place) + "\"/>\n";
        const auto file = engine::Folders::current().data() / "Battle" / ("formation_" + name + ".xml");
        engine::writeFile(file, xml + "</formation>\n");
        engine::log(engine::LogLevel::Info, "saved " + file.string());
    }
} catch (const std::exception& error) {
    // Catches what either side throws. The party goes first, so its file may already be written
    // when the enemies' fails.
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
        // Centres the five cards 126 apart: slot 0 lies at -252, slot 2 at 0 and slot 4 at 252.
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
    // Comes after both calls of frame, so that a shot starts on the current targets. The same shot
    // is played again once it ends, but not before the coroutine in summoning_ is over too.
    if (!camera.isPlaying() && !summoning_.isRunning()) play(shots_[size_t(cameraType_)]);
}

void CameraEditor::play(const std::string& shot) {
    view3d_->viewCamera.manager.play(shot);
    if (shot == "CAM_ENCOUNT_NORMAL") summoning_ = view3d_->run(view3d_->cameraActionEncountNormal());
    if (shot == "CAM_CHARACHANGE") summoning_ = view3d_->run(view3d_->cameraActionSummonPlayerUnits());
}

void CameraEditor::frame(const Side& side, Battle::Framing::Side& framed, Battle::CameraManager::Target& target) const {
    framed.living.clear();
    for (int slot = 0; const Battle::UnitGeometry& unit : unitsOf(side)) {
        const bool isDead = side.dead[size_t(slot)];
        unit.model->setActive(!isDead);
        // A sphere standing on the unit's place: at height 0 with radius 0.5 its centre is at 0.5.
        if (!isDead) framed.living.push_back({unit.place->localPosition() + glm::vec3(0, unit.radius, 0), unit.radius});
        if (slot == side.target) target.place = unit.place;
        // Keeps target.place, so the two choices work in either order. With target 3 and view
        // point 1, the old place is kept at slot 1 and replaced at slot 3.
        if (slot == side.viewPoint) target = {target.place, unit.viewPoint, unit.model, unit.radius};
        ++slot;
    }
}

void CameraEditor::draw() {
    ImGui::SetNextWindowPos({0, 0}, ImGuiCond_Once);
    ImGui::SetNextWindowSize({640, 360}, ImGuiCond_Once);
    if (ImGui::Begin("CameraEditor")) {
        // exchange stores the new choice and gives the old one to compare. Stopping is enough, as
        // update then finds nothing playing and starts the new shot once summoning_ is over.
        if (const int shot = FitGUI::DropDown("Shot", cameraType_, shots_); std::exchange(cameraType_, shot) != shot)
            view3d_->viewCamera.manager.stop();
        for (const char* motion : {"idle", "attack", "damage", "skill", "special", "dead"}) {
            if (ImGui::Button(motion))
                for (const Side* side : {&party_, &enemies_})
                    for (const Battle::UnitGeometry& unit : unitsOf(*side)) unit.animator->play(motion);
            ImGui::SameLine();
        }
        ImGui::NewLine();
        if (bool isShown = bool(gui_); ImGui::Checkbox("HUD", &isShown)) showGUI(isShown);
        ImGui::SameLine();
        if (ImGui::Button("Save formations")) saveFormations();
        if (ImGui::SliderFloat("Stage's brightness", &stageBrightness_, 0, 2, "%.1f"))
            Utility::ShaderSet::findStageMaterials(stage).setLightProbeScale(stageBrightness_);
        if (ImGui::TreeNode("Party")) drawSide(party_, enemies_), ImGui::TreePop();
        if (ImGui::TreeNode("Enemies")) drawSide(enemies_, party_), ImGui::TreePop();
    }
    ImGui::End();
}

void CameraEditor::drawSide(Side& side, Side& other) {
    std::vector<std::string> slots;
    for (size_t slot = 0; slot < unitsOf(side).size(); ++slot) slots.push_back(std::to_string(slot));
    side.target = FitGUI::SelectLR("Target", side.target, slots);
    side.viewPoint = FitGUI::SelectLR("View point", side.viewPoint, slots);
    FitGUI::SelecMulitList("Dead", side.dead, slots, 0);
    const int model = FitGUI::DropDown("Model", side.model, models_.names());
    const bool isChanged = ImGui::Checkbox("Other formation", &side.isOtherFormation);
    // exchange stands first so that a new model is stored even if the checkbox changed in the same
    // frame; behind isChanged it would be skipped.
    if (std::exchange(side.model, model) != model || isChanged) resetUnits(side);
    if (unitsOf(side).empty() || unitsOf(other).empty()) return;
    Node& chosen = *unitsOf(side)[size_t(side.target)].place;
    glm::vec3 place = chosen.localPosition();
    if (ImGui::DragFloat3("Place", &place.x, 0.01f, -2, 2, "%.2f")) chosen.setLocalPosition(place);
    if (!ImGui::Button("To melee position")) return;
    const Node& defender = *unitsOf(other)[size_t(other.target)].place;
    // The offset is turned with the defender: a quarter unit along its own z axis. For a defender
    // at z 1, turned half round about the y axis, that gives z 0.75.
    chosen.setPosition(defender.position() + defender.rotation() * glm::vec3(0, 0, 0.25f));
}

}  // namespace Ashgrove::Tools
