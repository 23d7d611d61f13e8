#pragma once

#include <array>
#include <span>

#include "game/common/ui/parts.h"

namespace Ashgrove::Game::Equalizer {

// Bars that dance to the music, each with a mark that follows a little later. It comes with the menu bar.
class View : public engine::Component {
public:
    void show(std::span<const float> spectrum);  // empty while no music plays

protected:
    void created() override;
    void update() override;

private:
    static constexpr size_t delay = 3;  // frames

    struct Bar {
        Ref<Node> gauge, bullet;
        FIELDS(gauge, bullet)
        float orgHeight = 0;
        float bulletTarget = 0;
        std::array<float, delay> bulletWay = {};  // a ring of where it is to be in the next frames
    };
    std::vector<Bar> bars;
    int updateRate = 1;   // frames
    float sprHeight = 4;  // of a bar that hears nothing
    FIELDS(bars, updateRate, sprHeight)

    size_t frame_ = 0;
};

}  // namespace Ashgrove::Game::Equalizer
