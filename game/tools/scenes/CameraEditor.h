#pragma once

#include <span>

#include "game/battle/camera/CameraManager.h"
#include "game/common/scene/Screen.h"
#include "game/tools/scenes/Models.h"

namespace Ashgrove::Scenes::Battle {
class View;
struct UnitGeometry;
namespace UI {
class View;
}
}  // namespace Ashgrove::Scenes::Battle

namespace Ashgrove::Tools {

// Plays any shot of the battle's camera table again and again, on dummies that can be swapped, felled and moved; in
// some they come or go. Where they stand can be kept as a formation, and the battle's HUD laid over them.
class CameraEditor : public Common::Scene::Screen {
public:
    struct Argument {
        static constexpr const char* scene = "CameraEditor";
    };

    // Writes both sides' present formations below the client's data, to take the place of the content's own.
    void saveFormations();
    void showGUI(bool isShown);

protected:
    void update() override;

private:
    struct Side {
        std::vector<bool> dead;
        int target = 0;     // the place that shots are about
        int viewPoint = 0;  // the place of the unit that they look at
        int model = 0;
        bool isOtherFormation = false;  // the party's in the enemy's turn; the enemies' around a boss
    };

    Task<bool> load() override;
    void open() override;

    void draw();
    void drawSide(Side& side, Side& other);
    void resetUnits(Side& side);
    std::span<Scenes::Battle::UnitGeometry> unitsOf(const Side& side) const;
    std::string formationOf(const Side& side) const;
    void play(const std::string& shot);
    void frame(const Side& side, Scenes::Battle::Framing::Side& framed,
               Scenes::Battle::CameraManager::Target& target) const;

    Models models_;
    Ref<Scenes::Battle::View> view3d_;
    Side party_, enemies_;
    std::map<std::string, std::vector<glm::vec3>> formations_;  // as read, or as saved since
    Ref<Scenes::Battle::UI::View> gui_;
    std::vector<std::string> shots_;
    int cameraType_ = 0;
    float stageBrightness_ = 1;
    engine::RunningRoutine summoning_;
};

}  // namespace Ashgrove::Tools
