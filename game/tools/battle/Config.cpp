/*
 * Draws a debug window over a running battle and carries out what its buttons ask. When created,
 * the manager listens to the battle's events and hands draw to Gui; several buttons merely trigger
 * those events, so the work is done in the listeners. The checkboxes and sliders for the rules
 * only write into settings, while RateLog gathers lines into the pages that draw shows. When
 * destroyed, it takes back its listeners, the pause and the hidden HUD.
 */
#include "game/tools/battle/Config.h"

#include "engine/canvas/Pointers.h"
#include "engine/space/Camera.h"
#include "engine/world/World.h"
#include "game/battle/hud/View.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/texts.h"
#include "game/battle/skip.h"
#include "game/battle/view/View.h"
#include "game/http/master/master.h"
#include "game/tools/gui/FitGUI.h"
#include "game/tools/gui/Gui.h"

namespace Ashgrove::Scenes::Battle::Config {

namespace FitGUI = Tools::FitGUI;

namespace {

// For each frame that a button is held, before the acceleration: a distance and degrees. A
// dragging finger also turns the camera by turnStep degrees for each unit it travels.
constexpr float moveStep = 0.01f, turnStep = 0.3f;

// Along the camera's own axes; then degrees around its right, and around the world's up.
void moveCamera(View& view, glm::vec3 way, glm::vec2 turn) {
    CameraPose pose = view.viewCamera.manager.pose();
    pose.position += pose.rotation * way;
    // The factor on the left turns in the world's space and the one on the right in the camera's
    // own. Swapping them would tilt the horizon when turning sideways while looking up or down.
    pose.rotation = glm::angleAxis(glm::radians(turn.y), glm::vec3(0, 1, 0)) * pose.rotation *
                    glm::angleAxis(glm::radians(turn.x), glm::vec3(1, 0, 0));
    view.viewCamera.setCameraParam(pose);
}

// The skill must have its active part, which is read here without a check.
std::string describe(const Skill& skill) {
    namespace Label = BattleCommon::Text;
    const auto& active = *skill.active;
    return skill.name + " " + Label::Attr(active.attr) + " " + Label::Target(active.target) + " " +
           Label::Cost(active.cost_type);
}

}  // namespace

// Joins lines with line breaks until an event says it is the last: "a", then "b" with isEnd, make
// one page of two lines. An empty last event still closes the page, but if nothing was gathered no
// page is added.
void RateLog::add(const EventAddRateLog& event) {
    if (!event.log.empty()) filling += (filling.empty() ? "" : "\n") + event.log;
    if (!event.isEnd || filling.empty()) return;
    pages.push_front(std::exchange(filling, {}));
    // The eleventh page pushes out the oldest, which is at the back.
    if (pages.size() > 10) pages.pop_back();
}

// The typed number wins. If it is 0 or less, or names no active skill, the one chosen from the
// list is tried in the same way.
int DevilInfo::ForceSkillId() const {
    for (const int id : {ForceSkillInput, ForceSkillDrop})
        if (const auto skill = Common::Context::FindDevilSkill(id); id > 0 && skill && skill->active) return id;
    return 0;
}

void Manager::created() {
    // The battle must still be alive at this point, since the pointer is used at once; later uses
    // check it.
    GameManager& battle = *battle_.lock();
    // Brings living units to the given HP by adding the difference: from 340 to 1 it adds -339.
    // With a target only that unit is changed and isPlayer doesn't matter; without one, the whole
    // side is. The listeners copy this function, but it keeps only a reference to the model of the
    // battle whose events they hang on.
    const auto wound = [&model = battle.model](bool isPlayer, const ModelDevil* target, int hp) {
        for (const ModelGroup* side : {&model.PlayerGroup(), &model.EnemyGroup()})
            for (ModelDevil* unit : *side)
                if (!unit->IsDead() && (target ? unit == target : unit->IsPlayer() == isPlayer))
                    unit->incHP(hp - unit->HP(), true);
    };
    battle.events.AddListener<EventAddRateLog>(this, [this](EventAddRateLog& event) { rates.add(event); });
    battle.events.AddListener<EventSkip>(this, [](EventSkip&) { skipBattle(); });
    battle.events.AddListener<EventDeath>(this, [=](EventDeath& event) { wound(event.isPlayer, event.target, 0); });
    battle.events.AddListener<EventNearDeath>(this, [=](EventNearDeath& event) { wound(event.isPlayer, nullptr, 1); });
    Tools::Gui::show(this, [this] { draw(); });
}

// The battle may be gone before its window, so its listeners are removed only if it is still
// there. The time scale belongs to the world and would stay at zero if a pause weren't ended here.
void Manager::destroyed() {
    if (const auto battle = battle_.lock()) battle->events.AllRemove(this);
    if (prevTimeScale_ != 0) togglePause();
    showHud(true);
}

// prevTimeScale_ is 0 while the battle runs and holds the scale to return to while it is paused.
// At a scale of 1.5 the first call stores 1.5 and sets 0; the second stores 0 and sets 1.5.
void Manager::togglePause() {
    const float scale = std::exchange(prevTimeScale_, prevTimeScale_ == 0 ? engine::frameTime().scale : 0);
    engine::World::current().setTimeScale(scale);
}

// The flag is kept even when there is no HUD to move, so the checkbox shows what was last asked
// for.
void Manager::showHud(bool isShown) {
    isHudShown_ = isShown;
    if (const auto hud = engine::World::current().find<UI::View>())
        isShown ? hud->RestorePosition() : hud->MovePosition();
}

void Manager::draw() {
    const auto battle = battle_.lock();
    if (!battle) return;
    ImGui::SetNextWindowPos({20, 120}, ImGuiCond_Once);
    ImGui::SetNextWindowSize({600, 620}, ImGuiCond_Once);
    ImGui::SetNextWindowBgAlpha(alpha_);
    bool staysOpen = true;
    if (ImGui::Begin("Battle", &staysOpen,
                     isScrollLocked_ ? ImGuiWindowFlags_NoScrollWithMouse | ImGuiWindowFlags_NoScrollbar : 0)) {
        if (ImGui::Button("Skip")) battle->events.Trigger(EventSkip{});
        ImGui::SameLine();
        if (ImGui::Button(prevTimeScale_ == 0 ? "Pause" : "Resume")) togglePause();
        ImGui::SameLine();
        ImGui::Checkbox("Lock", &isScrollLocked_);
        ImGui::SliderFloat("Alpha", &alpha_, 0, 1, "%.1f");
        for (const ModelGroup* side : {&battle->model.PlayerGroup(), &battle->model.EnemyGroup()})
            for (const ModelDevil* unit : *side) drawUnit(*battle, *unit);
        if (ImGui::CollapsingHeader("State")) drawStatuses();
        if (ImGui::CollapsingHeader("Flag")) drawFlags(*battle);
        if (ImGui::CollapsingHeader("Debug")) drawDeaths(*battle);
        if (const auto view = engine::World::current().find<View>(); view && ImGui::CollapsingHeader("Camera"))
            drawCamera(*view);
        if (ImGui::CollapsingHeader("Rate"))
            for (const std::string& page : rates.pages) FitGUI::Label(page), ImGui::Separator();
    }
    // Dear ImGui wants an End for each Begin, even one that returned false for a collapsed window,
    // so this stands outside the condition.
    ImGui::End();
    // The window's close button clears staysOpen, and this turns the component off instead of
    // destroying it.
    if (!staysOpen) setEnabled(false);
}

void Manager::drawUnit(GameManager& battle, const ModelDevil& unit) {
    // The unit's address is the node's id, so two units with the same name open and close
    // separately.
    if (!ImGui::TreeNode(&unit, "%s", std::string(unit.Name()).c_str())) return;
    // The first time a unit is opened, this creates its entry with the defaults.
    DevilInfo& info = settings.devils[{unit.IsPlayer(), unit.Uniq()}];
    ImGui::Text("HP %d", unit.HP());
    for (const auto& [name, flag] : {std::pair("Drain", &info.IsForceDrain),
                                     {"Repel", &info.IsForceRepel},
                                     {"Void", &info.IsForceVoid},
                                     {"Miss", &info.IsForceMiss}})
        ImGui::Checkbox(name, flag), ImGui::SameLine();
    if (ImGui::Button("Die")) battle.events.Trigger(EventDeath{.target = &unit});

    // The two lists run in parallel and must grow together. The first entry, with id 0, means that
    // no skill is forced.
    std::vector<std::string> names{"指定なし"};
    std::vector<int> ids{0};
    for (const Skill* skill : unit.skills().raw)
        if (skill && skill->active) names.push_back(skill->name), ids.push_back(skill->id);
    // If the stored id isn't among the unit's skills, the search gives the size of the list and
    // the remainder turns it into 0: with four entries, 4 % 4 = 0. The next line then stores id 0
    // as the choice.
    const size_t chosen = size_t(std::ranges::find(ids, info.ForceSkillDrop) - ids.begin()) % ids.size();
    info.ForceSkillDrop = ids[size_t(FitGUI::DropDown("Skill", int(chosen), names))];
    ImGui::InputInt("Skill ID", &info.ForceSkillInput, 0);
    const auto forced = Common::Context::FindDevilSkill(info.ForceSkillId());
    FitGUI::Label(forced ? describe(*forced) : "強制スキル発動");
    ImGui::TreePop();
}

void Manager::drawStatuses() {
    // Each number is an index into settings.statuses, so it must stay below 16. The numbers 0, 7
    // and 10 have no checkbox here.
    constexpr std::pair<size_t, const char*> names[] = {
        {1, "Poison"},         {2, "Bind"},      {3, "Charm"},      {4, "Close"},       {5, "Curse"},
        {6, "Infirmity"},      {8, "RepelPhys"}, {9, "RepelMagic"}, {11, "ChargePhys"}, {12, "ChargeMagic"},
        {13, "ForceCritical"}, {14, "Barrier"},  {15, "Redia"}};
    FitGUI::ButtonLabel("Force", settings.IsForce);
    for (const auto& [number, name] : names) ImGui::Checkbox(name, &settings.statuses[number]);
}

void Manager::drawFlags(GameManager& battle) {
    ImGui::Checkbox("ForceCounter", &settings.ForceCounter);
    ImGui::SliderFloat("CounterPower", &settings.CounterPower, 0, 10, "%.1f");
    ImGui::Checkbox("ForceRandomMax", &settings.ForceRandomMax);
    ImGui::SliderFloat("CorrectPower", &settings.CorrectPower, 0, 10, "%.1f");
    ImGui::Checkbox("CondSkillConf", &settings.IsCondSkillConf);
    ImGui::Checkbox("ForceFocusSash", &settings.IsForceFocusSash);
    ImGui::SliderFloat("SkipSpeed", &settings.Speed, 0, 10, "%.1f");
    if (ImGui::Button("Press up")) battle.events.Trigger(EventPress{.isUp = true});
    if (ImGui::Button("Press down")) battle.events.Trigger(EventPress{.isDown = true});
    if (ImGui::Button("Press one")) battle.events.Trigger(EventPress{});
}

void Manager::drawDeaths(GameManager& battle) {
    for (const bool isPlayer : {false, true}) {
        // Without a target, the listener applies this to every living unit of the side.
        if (ImGui::Button(isPlayer ? "Player death" : "Enemy death")) battle.events.Trigger(EventDeath{isPlayer});
        ImGui::SameLine();
        if (ImGui::Button(isPlayer ? "Player near death" : "Enemy near death"))
            battle.events.Trigger(EventNearDeath{isPlayer});
    }
    ImGui::Checkbox("ForceAssist", &settings.ForceAssist);
    ImGui::Checkbox("IgnoreAssist", &settings.IgnoreAssist);
    ImGui::Checkbox("EnemyDamageZero", &settings.EnemyDamageZero);
    ImGui::Checkbox("PlayerDamageZero", &settings.PlayerDamageZero);
    ImGui::Checkbox("ForceSupport", &settings.ForceSupport);
}

// A button that is held moves it faster and faster.
void Manager::drawCamera(View& view) {
    constexpr struct {
        const char* name;
        glm::vec3 way;
        glm::vec2 turn;
    } buttons[] = {{"Left", {-1, 0, 0}, {}},   {"Right", {1, 0, 0}, {}},   {"Up", {0, 1, 0}, {}},
                   {"Down", {0, -1, 0}, {}},   {"Front", {0, 0, 1}, {}},   {"Back", {0, 0, -1}, {}},
                   {"Turn left", {}, {0, -1}}, {"Turn right", {}, {0, 1}}, {"Turn up", {}, {-1, 0}},
                   {"Turn down", {}, {1, 0}}};
    bool isHeld = false;
    for (const auto& button : buttons) {
        // The distance from the array's start is the button's index; odd ones go beside the one
        // before, which gives rows of two.
        if ((&button - buttons) % 2 == 1) ImGui::SameLine();
        ImGui::Button(button.name, {200, 0});
        // ImGui::Button returns true only once for a click, whereas the item stays active as long
        // as it is held.
        if (!ImGui::IsItemActive()) continue;
        isHeld = true;
        // Starting from 1, the factor reaches 1.4 in the first frame and its limit of 7 after
        // about fifteen, when a move covers 0.07 in a frame.
        acceleration_ = std::min(acceleration_ + 0.4f, 7.0f);
        moveCamera(view, button.way * moveStep * acceleration_, button.turn * turnStep * acceleration_);
    }
    if (!isHeld) acceleration_ = 1;
    drawShots(view);

    ImGui::Checkbox("Drag", &isDragging_);
    ImGui::SameLine();
    if (ImGui::Checkbox("HUD", &isHudShown_)) showHud(isHudShown_);
    const auto& touches = engine::touches();
    // Forgetting the finger makes the next drag start from its own first position, so the camera
    // doesn't jump across the gap.
    if (!isDragging_ || touches.empty() || isHeld) return finger_.reset();
    // In the first frame of a touch there is no earlier position, and value_or makes the way zero.
    const glm::vec2 now = touches.front().position, way = now - std::exchange(finger_, now).value_or(now);
    // Sideways travel turns around the world's up and upright travel around the camera's right;
    // ten units sideways turn it by 3 degrees.
    if (way != glm::vec2(0)) moveCamera(view, {}, glm::vec2(-way.y, way.x) * turnStep);
}

// Any of the battle's, of the first enemy, from any moment on or standing still there.
void Manager::drawShots(View& view) {
    // The index in this list is cast to CameraType below, so the names must come in the order of
    // its values.
    static const std::vector<std::string> names(cameraTypeNames().begin(), cameraTypeNames().end());
    shot_ = FitGUI::DropDown("Shot", shot_, names);
    const auto enemies = view.side(false);
    if (enemies.empty()) return;
    const auto type = CameraType(shot_);
    // The pose is set only in frames in which the slider changes, so the camera can be moved by
    // other means in between.
    if (ImGui::SliderInt("Moment", &moment_, 0, 5000, "%d ms")) view.setCameraAction(type, enemies[0], moment_);
    if (ImGui::Button("Play")) view.playCameraAction(type, enemies[0], moment_);
}

}  // namespace Ashgrove::Scenes::Battle::Config
