#pragma once

#include "game/http/SCData.h"

namespace engine {
class Texture;
}

// What the player sees and reads while the client loads.
namespace Ashgrove::Http::Load {

struct SCDevil {
    std::string name, race, desc, img;
    FIELDS(name, race, desc, img)

    std::shared_ptr<engine::Texture> texture;  // once it is loaded
};

struct SCTipsData {
    std::string title, msg;
    FIELDS(title, msg)
};

struct SCTips {
    int lv = 0;  // for players who are that far
    Array<SCTipsData> data;
    FIELDS(lv, data)
};

}  // namespace Ashgrove::Http::Load
