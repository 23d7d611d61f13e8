#pragma once

#include "game/battle/camera/CameraManager.h"
#include "game/common/scene/Screen.h"
#include "game/tools/scenes/Models.h"

namespace Ashgrove::Scenes::Battle {
class View;
}

namespace Ashgrove::Tools {

// Plays any shot of the battle's camera table again and again, on dummies that can be swapped, felled and moved.
class CameraEditor : public Common::Scene::Screen {
protected:
    void update() override;

private:
    struct Side {
        std::vector<Ref<Node>> places, models;
        std::vector<bool> dead;
        int target = 0, model = 0;
        bool isOtherFormation = false;  // the party's in the enemy's turn; the enemies' around a boss
    };

    Task<bool> load() override;
    void open() override;

    void draw();
    void drawSide(Side& side, Side& other);
    void resetUnits(Side& side);
    void frame(const Side& side, Scenes::Battle::Framing::Side& framed,
               Scenes::Battle::CameraManager::Target& target) const;

    Models models_;
    Ref<Scenes::Battle::View> view3d_;
    Side party_, enemies_;
    std::vector<std::string> shots_;
    int cameraType_ = 0;
};

}  // namespace Ashgrove::Tools
