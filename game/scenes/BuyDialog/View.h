/*
 * Holds the parts of the product dialog, which the screen fills in when it opens; there is no
 * logic here.
 */
#pragma once

#include "game/common/ui/ButtonResource.h"
#include "game/features/prize/View.h"

namespace Ashgrove::Scenes::BuyDialog {

// A product's name, prize and words over its price.
class View : public engine::Component {
public:
    Ref<engine::Text> txt_title, txt_msg;
    Ref<Node> trsItemRoot;
    Ref<Common::UI::ButtonResource> btn;
    Ref<engine::Button> btnBack;
    Ref<Common::UI::Wall> wall;
    // Gets "entry" on opening and "out" after a normal purchase.
    Ref<engine::Animator> anim;
    FIELDS(txt_title, txt_msg, trsItemRoot, btn, btnBack, wall, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out"}};
};

}  // namespace Ashgrove::Scenes::BuyDialog
