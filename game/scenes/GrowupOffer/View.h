#pragma once

#include "game/common/ui/HeaderButton.h"
#include "game/features/prize/View.h"
#include "game/http/offer/records.h"

namespace Ashgrove::Scenes::GrowupOffer {

// A level and its prize, ticked when the player has reached it.
class ItemView : public engine::Component {
public:
    void Setup(int user_lv, const Http::Offer::SCLevelReward& reward);

private:
    Ref<engine::Text> txt_lv;
    Ref<Node> go_get, reward_root;
    FIELDS(txt_lv, go_get, reward_root)
};

// The offer's picture and words over its levels.
class View : public engine::Component {
public:
    engine::Action<> onClickTrade, onClose;

    void Setup(const Http::Offer::SCGrowupOffer& offer);

private:
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> offer_desc;
    Ref<Node> go_limited;
    std::vector<Ref<Node>> reward_roots;
    Ref<engine::Button> btn_trade;
    Ref<Common::UI::ButtonBack> btnBack;
    Ref<engine::Animator> anim;
    FIELDS(rimg, offer_desc, go_limited, reward_roots, btn_trade, btnBack, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Scenes::GrowupOffer
