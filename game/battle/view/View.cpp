/*
 * Builds the bodies of both sides from their models, places, lights and shows them, and tells the
 * battle camera what to frame. The bodies live in sides_, indexed by whether they are the
 * player's; find, the routines and the camera's targets all work on these entries. A side is set
 * up first, then shown and put in position, while update moves the camera and ages the effects
 * each frame.
 */
#include "game/battle/view/View.h"

#include <algorithm>

#include "engine/assets/Resources.h"
#include "engine/base/Random.h"
#include "engine/base/angles.h"
#include "engine/device/Screen.h"
#include "engine/space/Compositor.h"
#include "engine/space/Environment.h"
#include "engine/space/RenderTexture.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "game/battle/Const.h"
#include "game/battle/FormationPack.h"
#include "game/battle/assetNames.h"
#include "game/battle/rules/ModelGroup.h"
#include "game/battle/view/BattleLocation.h"
#include "game/battle/view/ConditionEffect.h"
#include "game/battle/view/LinkPosition.h"
#include "game/common/animation/BlurScene.h"
#include "game/common/settings/graphics.h"
#include "game/common/ui/ObjectUtil.h"

namespace Ashgrove::Scenes::Battle {
namespace {

constexpr float UnitScaleTypeBoss = 1.5f;

bool isPlain() { return Common::Context::GraphicsQuality() == Common::Context::GraphicsQualityLevel::Low; }

// Makes a new target only when the size differs, so it can be called for every picture. The size
// is kept at 1 or more for a tiny window.
void drawCoarsely(engine::Camera& camera) {
    using Common::FX::BlurScene;
    const glm::ivec2 size = glm::max(BlurScene::getResolution(engine::screen().size, BlurScene::Resolution::Low), 1);
    if (!camera.target || glm::ivec2(camera.target->width(), camera.target->height()) != size)
        camera.target = std::make_shared<engine::RenderTexture>(size.x, size.y, 1);
}

// The glow draws every devil a second time, and the sky is worked out behind all houses. The HUD keeps all its pixels.
void drawPlainly(engine::Camera& camera) {
    camera.node().get<Common::FX::BlurScene>()->setEnabled(false);
    camera.clear = engine::Camera::Clear::Color;
    if (const auto air = engine::Environment::current()) camera.background = air->fog;
    drawCoarsely(camera);
    // The small picture is drawn over the whole output, with nothing of what lay below blended in.
    // Only after that may the target be replaced, as the material still needs the old one.
    camera.onDrawn.add([&camera](engine::Compositor& compositor) {
        engine::Material enlarged("picture");
        enlarged.set("_MainTex", camera.target);
        enlarged.set("_DstBlend", 0.0f);
        compositor.fill(nullptr, enlarged);
        drawCoarsely(camera);  // the window may have another size by now
    });
}

// A missing file gives an empty pack, so its lack doesn't stop the battle.
FormationPack readFormation(const std::string& name) {
    const auto file = engine::Resources::read("Texts/Battle/formation_" + name);
    return file ? FormationPack(*file) : FormationPack();
}

void layFormation(std::span<const glm::vec3> formation, std::span<UnitGeometry> side) {
    // The slot is the unit's own index, not its order in the span; one beyond the formation stays
    // where it is.
    for (const UnitGeometry& body : side)
        if (const auto slot = size_t(body.unit->Index()); slot < formation.size())
            body.place->setLocalPosition(formation[slot]);
}

}  // namespace

void View::created() {
    if (isPlain()) drawPlainly(*camera);
    viewCamera.initialize(camera, cameraShake);
    viewCamera.waitCamera = {.cameraFovL = cameraFovL,
                             .cameraFovR = cameraFovR,
                             .cameraLookEnemyY = cameraLookEnemyY,
                             .cameraFovTopTl = cameraFovTopTl};
    // The camera knows units by their models and asks here for the bodies. A unit that isn't on
    // the stage gives an empty target.
    viewCamera.targetOf = [this](const ModelDevil& unit) -> CameraManager::Target {
        const UnitGeometry* body = find(&unit);
        if (!body) return {};
        body->attributes->ResetCameraTarget();
        return {body->place, body->viewPoint, body->model, body->radius};
    };
    // The party's places depend on whose turn it is: false holds those for the enemies' turn, true
    // for its own.
    playerFormations_[false] = readFormation("enemy_turn").Positions();
    playerFormations_[true] = readFormation("player_turn").Positions();
}

void View::update() {
    viewCamera.update(engine::frameTime().delta);
    effects.checkTemporary(engine::frameTime().delta);
}

void View::SetBattleLocation(const BattleLocation& location, float rotY) {
    // Just the address is kept, so the location must last as long as this view uses it. Bodies
    // made later take their light from it in createBody.
    location_ = &location;
    node().setPosition(location.node().position());
    node().setRotation(location.node().rotation() * engine::fromDegrees({0, rotY, 0}));
    for (const auto& side : sides_)
        for (const UnitGeometry& unit : side) light(unit);
}

// The devils

void View::setupGroup(const ModelGroup& group) {
    // Routines go first, since one such as summonInTurn holds pointers into the side that is about
    // to be emptied.
    stopRoutines();
    effects.clearTemporary();
    auto& side = sides_[group.IsPlayer()];
    for (const UnitGeometry& unit : std::exchange(side, {})) unit.place->destroyNow();
    for (const ModelDevil* unit : group) side.push_back(createUnit(*unit));
    // Needs the new bodies, as their number and radii decide the places.
    if (!group.IsPlayer()) changeEnemyFormation(group.findBossOrGateKeeper() != nullptr);
}

void View::setupDummyUI(Models party, Models enemies, bool areBosses) {
    stopRoutines();
    effects.clearTemporary();
    for (const auto& [isPlayer, models] : {std::pair(true, party), {false, enemies}}) {
        // An empty list leaves that side as it stands, though routines and effects have been
        // stopped for both.
        if (models.empty()) continue;
        auto& side = sides_[isPlayer];
        for (const UnitGeometry& unit : std::exchange(side, {})) unit.place->destroyNow();
        for (const auto& kind : models) side.push_back(createBody(kind, isPlayer, !isPlayer && areBosses));
        showGroup(isPlayer);
    }
}

UnitGeometry View::createBody(std::shared_ptr<const engine::Template> kind, bool isPlayer, bool isBoss) {
    UnitGeometry body{.place = engine::Node::create("place", &node())};
    if (isPlayer) body.place->setLocalRotation(engine::fromDegrees({0, 180, 0}));
    if (!kind) kind = engine::Template::find("Prefabs/Battle/unknown_devil");
    body.model = kind->create(body.place);
    if (isBoss) body.model->setLocalScale(glm::vec3(UnitScaleTypeBoss));
    // Read after the boss's enlargement, so that later resets to this scale keep a boss large.
    body.scale = body.model->localScale().x;

    body.attributes = body.model->getOrAdd<Game::DevilAttributes>();
    body.radius = body.attributes->radius();
    // The order of the parts is the number each is looked up by: 0 for the ground, 1 the head, 2
    // the chest, 3 the view point.
    int kindOfNode = 0;
    for (auto* part : {&body.ground, &body.head, &body.chest, &body.viewPoint})
        *part = Game::DevilAttributes::find(*body.model, kindOfNode++);
    const auto animators = body.model->below<engine::Animator>();
    // A model without an animator gets an empty one, so that triggers can be sent to any body.
    body.animator = animators.empty() ? body.model->add<engine::Animator>() : animators.front();
    body.renderers = body.model->below<engine::MeshRenderer>();

    body.shadow = engine::Template::find("Prefabs/Battle/shadow")->create(body.model);
    // The shadow hangs below the model and takes on its scale, which is divided out here. With
    // radius 0.3 and scale 1.5 it gets 0.2, and 0.3 once enlarged.
    body.shadow->setLocalScale(glm::vec3(body.radius / body.scale));
    light(body);
    // Hidden until showOneUnit, which starts the idle motion only for a place that wasn't active.
    body.place->setActive(false);
    return body;
}

UnitGeometry View::createUnit(const ModelDevil& unit) {
    UnitGeometry body = createBody(findPrefab(modelName(unit)), unit.IsPlayer(), unit.IsBoss());
    // The body points to the rules' unit and doesn't own it; find compares this very address.
    body.unit = &unit;
    if (const auto kind = unit.IsBoss() ? findPrefab(Effect::BossAuraPath) : nullptr) {
        const auto aura = kind->create(body.model);
        aura->setName(Effect::BossAuraPath);
        aura->add<LinkPosition>()->Init(body.chest);
    }
    return body;
}

// A dummy has no unit behind it and so never counts as a boss, even if it was built at a boss's
// size.
bool UnitGeometry::isBoss() const { return unit && unit->IsBoss(); }

void View::light(const UnitGeometry& unit) const {
    unit.shadow->get<engine::MeshRenderer>()->setEnabled(!isPlain());
    if (!location_) return;
    Utility::ObjectUtil::setFloat(unit.renderers, "_RimEffectScale", location_->rimLightParam);
    Utility::ObjectUtil::setFloat(unit.renderers, "_GIDiffuseScale", location_->giDiffuseScaleParam);
}

void View::changeEnemyFormation(bool isBossWave) {
    const auto enemies = side(false);
    const int count = int(enemies.size());
    // A boss among three takes the boss formation; among two or four it stands in the normal one.
    const bool isAroundBoss = isBossWave && count != 2 && count != 4;
    const auto places = readFormation(isAroundBoss ? "boss" : "normal").places(count, isAroundBoss);
    std::vector<UnitGeometry*> order;
    for (UnitGeometry& enemy : enemies) order.push_back(&enemy);
    // The first place is the middle, whichever of them the boss is.
    if (isAroundBoss) std::ranges::stable_partition(order, [](const auto* enemy) { return enemy->unit->IsBoss(); });
    // Enemies beyond the places on offer are left out and keep the home they had.
    order.resize(std::min(order.size(), places.size()));

    WaitCamera& fitting = viewCamera.waitCamera;
    fitting.enemies.clear();
    for (size_t slot = 0; slot < order.size(); ++slot)
        fitting.enemies.push_back({places[slot], order[slot]->radius, order[slot]->radius});
    // The places may be moved apart here, so home is read from the camera's list afterwards and
    // not from the formation.
    fitting.space(isAroundBoss);
    for (size_t slot = 0; slot < order.size(); ++slot)
        order[slot]->place->setLocalPosition(order[slot]->home = fitting.enemies[slot].place);
}

// The result points into the side's list and holds only until that side is set up again.
UnitGeometry* View::find(const ModelDevil* unit) {
    if (!unit) return nullptr;
    const auto own = side(unit->IsPlayer());
    const auto found = std::ranges::find(own, unit, &UnitGeometry::unit);
    return found == own.end() ? nullptr : &*found;
}

const ModelDevil* View::testRayEnemiesFromScreen(glm::vec2 position) {
    const auto living = size_t(std::ranges::count_if(side(false), &UnitGeometry::isAlive));
    // Without this the index into the touch areas would go below 0.
    if (living == 0) return nullptr;
    // Half the area to either side: a share of 0.3 on a screen 1000 pixels wide reaches 150 pixels
    // left and right. More living enemies than entries use the last one.
    const glm::vec2 reach = Const::EnemyTouchArea[std::min(living, Const::EnemyTouchArea.size()) - 1] *
                            glm::vec2(engine::screen().size) / 2.0f;
    const ModelDevil* nearest = nullptr;
    float least = INFINITY;
    for (const UnitGeometry& enemy : side(false)) {
        const glm::vec3 seen = Utility::ObjectUtil::worldToScreenPoint(
            *camera, enemy.place->position() + glm::vec3(0, TouchAreaOffsetY, 0));
        const glm::vec2 away = glm::abs(glm::vec2(seen) - position);
        // Height only has to be within reach; the nearest is chosen by the sideways distance
        // alone. Of two equally far the earlier wins, and a depth of 0 or less lies behind the
        // camera.
        if (!enemy.isAlive() || seen.z <= 0 || away.x > reach.x || away.y > reach.y || away.x >= least) continue;
        least = away.x;
        nearest = enemy.unit;
    }
    return nearest;
}

// Who is seen

void View::showOneUnit(UnitGeometry& unit) {
    unit.isGaugeShown = unit.unit && unit.unit->IsEnemy();
    // One that is already seen goes on with its motion, while its gauge has been updated above.
    if (unit.place->isActiveSelf()) return;
    unit.place->setActive(true);
    unit.animator->play("idle", engine::random().value());  // or they would all breathe in step
}

void View::showAlone(UnitGeometry& unit) {
    for (auto& side : sides_)
        for (UnitGeometry& other : side) {
            // Compared by address, so the unit must be the entry in the side's list and not a
            // copy.
            if (&other == &unit) continue;
            other.place->setActive(false);
            other.isGaugeShown = false;
        }
    showOneUnit(unit);
}

void View::showGroup(bool isPlayer) {
    for (UnitGeometry& unit : side(isPlayer)) showOneUnit(unit);
}

void View::hideGroup(bool isPlayer) {
    for (UnitGeometry& unit : side(isPlayer)) unit.place->setActive(false);
    if (!isPlayer) HideEnemyGauge();
}

void View::hideAllUnits() {
    for (const bool isPlayer : {true, false}) hideGroup(isPlayer);
}

void View::HideEnemyGauge() {
    for (UnitGeometry& enemy : side(false)) enemy.isGaugeShown = false;
}

// Where they stand

void View::resetUnitPositions(bool isPlayerTurn) {
    // The formation reads each body's unit, as the loop below does, so this is for sides from
    // setupGroup and not for dummies.
    layFormation(playerFormations_[isPlayerTurn], side(true));
    for (const UnitGeometry& enemy : side(false)) enemy.place->setLocalPosition(enemy.home);
    for (auto& side : sides_)
        for (UnitGeometry& body : side) {
            const ModelDevil& unit = *body.unit;
            // A boss with followers stands until the battle is won.
            if (!unit.IsDead() || !unit.IsBoss() || unit.IsBossAlone()) body.model->setActive(!unit.IsDead());
            // Read after the model has been switched on or off, so the fallen no longer take up
            // room in the shots.
            body.isFramed = body.isAlive();
            // Brings back the full size, also where a summoning had shrunk the model to nothing.
            body.model->setLocalScale(glm::vec3(body.scale));
            body.shadow->setActive(true);
            ClearUnitPosition(body);
            updateConditions(body);
        }
    // Comes last, because it gathers the positions and isFramed flags set above.
    frame();
}

void View::ClearUnitPosition(const UnitGeometry& unit) {
    Utility::ObjectUtil::setIdentify(*unit.model);
    unit.attributes->ResetCameraTarget();
}

void View::frame() {
    Framing& framing = viewCamera.manager.framing;
    for (const bool isPlayer : {true, false}) {
        auto& living = (isPlayer ? framing.party : framing.enemies).living;
        // If nobody on a side is framed, all of them count, so a side with units never leaves the
        // camera without something to aim at.
        const bool isEmpty = std::ranges::none_of(side(isPlayer), &UnitGeometry::isFramed);
        living.clear();
        for (const UnitGeometry& unit : side(isPlayer))
            if (unit.isFramed || isEmpty)
                living.push_back({unit.place->localPosition() + glm::vec3(0, unit.radius, 0), unit.radius});
    }
}

void View::updateConditions(const UnitGeometry& unit) { unit.model->getOrAdd<ConditionEffect>()->show(unit); }

// Stories

void View::playUnitMotion(int target, std::string_view animation, bool playerGroup) {
    // A number outside the side, even a negative one, is ignored.
    const auto units = side(playerGroup);
    if (target >= 0 && size_t(target) < units.size()) units[size_t(target)].playAnimation(animation);
}

void View::playCameraAction(CameraType type, const UnitGeometry& about, int startTimeInMSec) {
    constexpr int step = 16;
    viewCamera.setCameraType(type, about.unit);
    // Runs the camera ahead in steps of 16 ms, so the start is rounded up: 100 ms take 7 steps, or
    // 112 ms. It stops early if the camera's motion ends.
    for (int time = 0; time < startTimeInMSec && viewCamera.isPlaying(); time += step)
        viewCamera.update(step / 1000.0f);
}

void View::setCameraAction(CameraType type, const UnitGeometry& about, int timeInMSec) {
    playCameraAction(type, about, timeInMSec);
    // Holds the shot at the moment reached.
    viewCamera.manager.stop();
}

engine::Routine View::summonInTurn(bool isPlayer, EffectSummon::Mode mode, float before, float between) {
    std::vector<UnitGeometry*> waiting;  // the last one is next
    for (UnitGeometry& unit : side(isPlayer))
        if (!unit.isBoss()) waiting.push_back(&unit);
    // They are taken from the back, so reversing makes the normal summoning follow the side's
    // order. Other modes begin with the last unit.
    if (mode == EffectSummon::Mode::Normal) std::ranges::reverse(waiting);
    // Shrunk to nothing they stay active but unseen until their turn; bosses are left as they are.
    for (const UnitGeometry* unit : waiting) unit->model->setLocalScale(glm::vec3(0));
    co_await engine::seconds(before);
    // The camera sets the limit: when its motion ends, no further unit gets its pillar of light.
    for (; viewCamera.isPlaying() && !waiting.empty(); waiting.pop_back()) {
        effects.createEffectSummon(*waiting.back(), mode);
        co_await engine::seconds(between);
    }
    while (viewCamera.isPlaying()) co_await engine::nextFrame;
    // Those whose turn never came appear at full size at once, so none stays invisible.
    for (const UnitGeometry* unit : waiting) unit->model->setLocalScale(glm::vec3(unit->scale));
}

}  // namespace Ashgrove::Scenes::Battle
