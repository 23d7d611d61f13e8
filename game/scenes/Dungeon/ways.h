#pragma once

#include "game/common/ui/dialog/Button.h"
#include "game/common/words.h"
#include "game/scenes/Map/Argument.h"

// What a floor and the choice of floors share when the player leaves.
namespace Ashgrove::Scenes::Dungeon {

// Every run ends on the map, and no way leads back.
inline Sys::Scene::AttributeRef toMap() { return Sys::Scene::anew(Map::Argument(), true); }

using ButtonColor = Common::UI::ButtonCommon::Color;
inline Common::UI::Dialog::Button dialogButton(ButtonColor color, std::string_view key) {
    return {.size = Common::UI::ButtonCommon::Size::Medium, .color = color, .text = GetText(key)};
}

}  // namespace Ashgrove::Scenes::Dungeon
