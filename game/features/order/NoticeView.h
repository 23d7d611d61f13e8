#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/http/mission/records.h"

namespace Ashgrove::Game::Order {

// Says that an order is achieved, or that there is a new one, until the player taps.
class NoticeView : public engine::Component {
public:
    Routine show(Http::Mission::SCMessage message);

private:
    Ref<engine::Text> txtName, txtDesc;
    Ref<engine::Button> btnWall;
    Ref<engine::Animator> anim;
    FIELDS(txtName, txtDesc, btnWall, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out", engine::anyEvent}};
};

}  // namespace Ashgrove::Game::Order
