#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/parts.h"
#include "game/http/shop/records.h"

namespace Ashgrove::Game::Shop {

using Http::Shop::SCProductItem;

// One product of a shop: its picture, words and limit, and its price on a button. "Prefabs/Shop/shop_line" has two.
class ItemView : public engine::Component {
public:
    engine::Action<> onClick;
    bool IsExchange = false;  // what is sold out is called exchanged

    virtual void Refresh(const SCProductItem& item);

protected:
    virtual void SetLimitText(const SCProductItem& item);

    Ref<engine::Animator> anim;
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> txtName, txtDesc, txtLimitDesc, txtTag;
    Ref<Node> tag_root;
    Ref<Common::UI::ButtonResource> btn;
    FIELDS(anim, rimg, txtName, txtDesc, txtLimitDesc, txtTag, tag_root, btn)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Game::Shop
