#pragma once

#include <array>
#include <vector>

#include "engine/base/Random.h"
#include "engine/base/Rect.h"

namespace Ashgrove::Game::Social {

enum class BalloonPosType { LEFT_UP, RIGHT_UP, LEFT_UNDER, RIGHT_UNDER };

// Finds free spots on the map for people and what they say.
struct PlacePeople {
    static constexpr int RETRY_NUM = 100;

    struct TriManPos {
        glm::vec2 xy{0};
        BalloonPosType type = BalloonPosType::LEFT_UP;
    };

    engine::Rect screenRect;                 // where they may stand
    std::vector<engine::Rect> dungeonsRect;  // what they must not cover
    // From where somebody stands
    engine::Rect rectTriMan;
    std::array<engine::Rect, 4> rectBalloon;

    // Fewer when one of them finds no room.
    std::vector<TriManPos> SetPeople(int num, engine::Random& random) const;
};

}  // namespace Ashgrove::Game::Social
