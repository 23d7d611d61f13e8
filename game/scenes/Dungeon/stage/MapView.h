#pragma once

#include "game/common/ui/parts.h"

namespace Ashgrove::Game::DungeonStage {

class CameraControl;

// The floor from above, as far as the party has explored it, with the party in the middle. Its button makes it large,
// then puts it away.
class MapView : public engine::Component, public engine::DragHandler {
public:
    enum class MapMode { Mini, All, Hide, Max };
    enum class Icon {
        Floor,
        Wall,
        Door,
        Damage,
        Dark,
        Warp,
        Rot,
        BossRoom,
        Stairs,
        Treasure,
        Heal,
        HealUsed,
        Soul,
        Raid,
        Box,
        Trap,
        Max
    };

    void follow(const Ref<CameraControl>& camera, float grid_size);
    // It is hidden until somebody shows it. A wall or a door runs from west to east unless it is upright.
    Ref<Node> add(Icon icon, glm::vec3 place, bool isUpright = false);

    MapMode mapMode() const;
    void toggleMode();
    void ResetMapMode() { setMode(MapMode::Mini); }
    void setShown(bool shown);
    void InitMapMove();
    // Whether a finger at this point of the screen would drag it.
    bool insideRect(glm::vec2 screen) const;

    void drag(engine::PointerEvent& event) override;

    Ref<engine::Button> btnMapChange;
    Ref<Node> plView;

protected:
    void created() override;
    void lateUpdate() override;

private:
    void setMode(MapMode mode);
    void Setup(MapMode mode);
    glm::vec2 calcMapPos(glm::vec3 place) const;

    Ref<Node> frame, top;
    Ref<Node> obj_root, grid_root, wall_root, door_root;
    Ref<engine::Image> img;
    Ref<engine::Animator> btnAnim;
    glm::vec2 mini_pos{117, -176}, mini_size{200, 200}, all_pos{0, 40}, all_size{300, 420};
    FIELDS(btnMapChange, plView, frame, top, obj_root, grid_root, wall_root, door_root, img, btnAnim, mini_pos,
           mini_size, all_pos, all_size)

    Ref<CameraControl> camera_;
    float gridSize_ = 0.3f;
    std::array<std::shared_ptr<engine::Sprite>, size_t(Icon::Max)> sprites_;
};

}  // namespace Ashgrove::Game::DungeonStage
