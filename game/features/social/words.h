#pragma once

#include "game/common/ui/parts.h"

// What is said of a player, wherever they are shown.
namespace Ashgrove::Game::Social {

// In whole minutes, hours or days.
std::string timeAgo(int64_t milliseconds);

// Law, chaos or neutral, each in its colour: <alignment name="player_attr"/>
class AlignmentView : public engine::Component {
public:
    void Setup(int lnc_type);

private:
    engine::Color color_nutral, color_chaos, color_law;
    FIELDS(color_nutral, color_chaos, color_law)
};

}  // namespace Ashgrove::Game::Social
