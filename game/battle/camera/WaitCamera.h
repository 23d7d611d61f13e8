#pragma once

#include <span>
#include <vector>

#include "game/battle/camera/CameraPose.h"

namespace Ashgrove::Scenes::Battle {

// Fits the shot in which the player chooses a command to the devils that are there: from behind the one whose turn it
// is, with all enemies in view, however wide and tall they are. They stand along x, the first at its positive end.
struct WaitCamera {
    struct Unit {
        glm::vec3 place;
        float radius;
        float middle;  // its height
    };
    std::vector<Unit> enemies;

    float enemyDevilPosDiff = 0.65f;          // how much the smaller of two neighbours counts for their distance
    float cameraFovL = 0.8f, cameraFovR = 1;  // room beside the outermost enemies
    float cameraLookEnemyY = 0.31f;           // how far above their middle the picture ends
    float cameraFovTopTl = 0.25f;             // and at least this far above the tallest

    // Moves those outward that would stand in each other. With a boss the first is in the middle.
    void space(bool isBossWave);
    // Shares of the screen's height: a notch takes the top, and the commands lie over the bottom.
    struct Covered {
        float top = 0, bottom = 0;
    };
    CameraPose fit(const CameraPose& pose, glm::vec3 target, const Unit& active, float aspect,
                   const Covered& covered) const;

private:
    float widthFrom(glm::vec3 eye, float aspect) const;
};

}  // namespace Ashgrove::Scenes::Battle
