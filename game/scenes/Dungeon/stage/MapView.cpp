/*
 * Draws the floor's map from icons that are created hidden and placed by their position in the
 * world. The map mode is kept in the preferences and read from there each time, so a change is
 * saved first and then laid out by Setup. In each late update the icons are shifted against the
 * camera's position and the party's mark is turned, which needs a camera from follow.
 */
#include "game/scenes/Dungeon/stage/MapView.h"

#include "engine/assets/Resources.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/Canvas.h"
#include "game/common/settings/preferences.h"
#include "game/scenes/Dungeon/stage/CameraControl.h"

namespace Ashgrove::Game::DungeonStage {

namespace {
constexpr Common::Static::Preference<int> keptMapMode{"dungeon_map_mode"};
}

void MapView::created() {
    btnMapChange->onClick.add([this] { toggleMode(); });
    Setup(mapMode());
}

void MapView::follow(const Ref<CameraControl>& camera, float grid_size) {
    camera_ = camera;
    gridSize_ = grid_size;
}

Ref<Node> MapView::add(Icon icon, glm::vec3 place, bool isUpright) {
    static constexpr const char* names[] = {"floor",  "wall",     "door", "damage",    "dark", "warp", "rot", "boss",
                                            "stairs", "treasure", "heal", "heal_used", "soul", "raid", "box", "trap"};
    const char* name = names[size_t(icon)];
    auto& sprite = sprites_[size_t(icon)];
    // Loaded on first use and then shared by all icons of its kind.
    if (!sprite) sprite = engine::Resources::sprite(std::string("dungeon/map/") + name);
    const auto& root = icon == Icon::Floor  ? grid_root
                       : icon == Icon::Wall ? wall_root
                       : icon == Icon::Door ? door_root
                                            : obj_root;
    const Ref<Node> made = Node::create(name, root);
    made->setActive(false);
    made->makeRect().setSizeDelta(sprite->size());
    made->rect()->setAnchoredPosition(calcMapPos(place));
    if (isUpright) made->setLocalRotation(engine::fromDegrees({0, 0, 90}));
    const auto image = made->add<engine::Image>();
    image->setSprite(sprite);
    // The icons must not catch touches meant for what lies beneath them.
    image->raycastTarget = false;
    return made;
}

MapView::MapMode MapView::mapMode() const {
    const int kept = keptMapMode.get();
    // Anything outside the known modes, such as a value below 0 or from Max upwards, counts as
    // Mini.
    return kept > 0 && kept < int(MapMode::Max) ? MapMode(kept) : MapMode::Mini;
}

// Max is 3, so the order is Mini, All, Hide and then Mini again.
void MapView::toggleMode() { setMode(MapMode((int(mapMode()) + 1) % int(MapMode::Max))); }

void MapView::setMode(MapMode mode) {
    keptMapMode.set(int(mode));
    engine::Preferences::current().save();
    Setup(mode);
}

void MapView::Setup(MapMode mode) {
    // A drag in the large map moves top, so each change of mode starts centred again; otherwise
    // the small map could stay off the party.
    InitMapMove();
    const bool isAll = mode == MapMode::All;
    top->setActive(mode != MapMode::Hide);
    img->setEnabled(mode != MapMode::Hide);
    const glm::vec2 anchor = isAll ? glm::vec2(0.5f) : glm::vec2(0, 1);
    frame->rect()->setAnchors(anchor, anchor);
    frame->rect()->setAnchoredPosition(isAll ? all_pos : mini_pos);
    frame->rect()->setSizeDelta(isAll ? all_size : mini_size);
    top->setLocalScale(glm::vec3(isAll ? 0.5f : 0.6f));
    btnAnim->trigger("entry");
}

void MapView::setShown(bool shown) {
    frame->setActive(shown);
    btnMapChange->node().setActive(shown);
}

void MapView::InitMapMove() { top->rect()->setAnchoredPosition({0, 0}); }

bool MapView::insideRect(glm::vec2 screen) const {
    // The same mode test as in drag, so the two agree on when the map can be moved.
    return mapMode() == MapMode::All && frame->isActive() &&
           frame->rect()->rect().contains(frame->above<engine::Canvas>()->toLocal(screen, *frame));
}

void MapView::drag(engine::PointerEvent& event) {
    if (mapMode() != MapMode::All) return;
    // The finger's way comes in pixels, while the anchored position counts canvas units.
    const glm::vec2 way = event.delta / frame->above<engine::Canvas>()->pixelsPerUnit();
    top->rect()->setAnchoredPosition(top->rect()->anchoredPosition() + way);
}

// One cell is 64 units on the map, and z in the world is up on it: with cells of 0.3, a place at x
// 0.6 and z -0.3 lands at (128, -64).
glm::vec2 MapView::calcMapPos(glm::vec3 place) const { return glm::vec2(place.x, place.z) / gridSize_ * 64.0f; }

void MapView::lateUpdate() {
    if (!camera_) return;
    const Node& eyes = camera_->CameraTransform();
    // The map moves the opposite way to the party, which thereby stays in the middle.
    obj_root->rect()->setAnchoredPosition(-calcMapPos(eyes.position()));
    // A turn to the right grows about the world's y but shrinks about the canvas's z, hence the
    // minus.
    const glm::quat facing = engine::fromDegrees({0, 0, -engine::toDegrees(eyes.rotation()).y});
    if (facing != plView->localRotation()) plView->setLocalRotation(facing);
}

}  // namespace Ashgrove::Game::DungeonStage
