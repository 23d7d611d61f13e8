#pragma once

#include "game/common/ui/HeaderButton.h"
#include "game/features/offer/ItemView.h"
#include "game/http/offer/records.h"
#include "game/http/shop/records.h"

namespace Ashgrove::Game::Offer {

// Packs over a screen: one in full, or up to four as cards. A button turns them from their banners to their prizes.
class View : public engine::Component {
public:
    using PackRef = std::shared_ptr<SCPack>;
    engine::Action<> onClose, onClickTrade;
    engine::Action<const PackRef&> onBuy;

    // With is_trade it has the button to the notice on commercial transactions; several packs always have.
    static Ref<View> Create(const Http::Offer::SCOffer& offer, bool is_trade);
    static Ref<View> Create(const std::shared_ptr<Http::Shop::SCProductItem>& item, bool is_trade);

private:
    static Ref<View> Create(const std::string& path, bool is_trade);
    void SetupOne(const PackRef& pack, int now_num, int limit_num);
    void SetupMany(const std::vector<PackRef>& packs);
    void fill(ItemView& card, const PackRef& pack, bool isSoldOut);
    Routine turn();

    Ref<engine::Animator> anim;
    Ref<engine::Text> txtName, txtLimitDesc, now_desc;
    Ref<engine::Button> btnChange, btnTrade;
    Ref<Common::UI::ButtonBack> btnBack;
    std::vector<Ref<ItemView>> cards;
    FIELDS(anim, txtName, txtLimitDesc, now_desc, btnChange, btnTrade, btnBack, cards)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "switch", 0}};

    bool is_banner_ = true;
    engine::RunningRoutine turning_;
};

}  // namespace Ashgrove::Game::Offer
