/*
 * Declares the shop's view, whose owner sets onClick and onClickTrade and feeds it products. Setup
 * has to come first, as it wires the buttons and shows the first tab; LoadChara is separate so
 * that a lesson can come before the keeper, and TalkChara waits for him.
 */
#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/ugui/ReuseScroll.h"
#include "game/common/ui/Tab.h"
#include "game/common/ui/parts.h"
#include "game/features/facility/Serif.h"
#include "game/http/shop/records.h"

namespace Ashgrove::Game::Chara {
class View;
}

namespace Ashgrove::Scenes::Shop {

using Http::Shop::SCProductItem;
using ProductRef = std::shared_ptr<SCProductItem>;

// The shopkeeper beside the banners, and three tabs over their products.
class View : public engine::Component {
public:
    engine::Action<const ProductRef&> onClick;
    engine::Action<> onClickTrade;

    void Setup(const Http::Array<SCProductItem>& items, const Http::Array<Http::Shop::SCBanner>& banners);
    // What is sold out comes last.
    void UpdateList(const Http::Array<SCProductItem>& items);
    // Null when no product has this uniq.
    ProductRef find(int64_t uniq) const;
    void LoadChara();
    // The balloon stays until the next touch.
    void TalkChara(const Game::Facility::Serif::Data& line);
    const Ref<Node>& bannerRoot() const { return trs_banner; }

protected:
    // Takes back the touch handler that Setup registered.
    void destroyed() override;

private:
    void showTab(int index);
    void setUpBanners();
    void showBanner(int page);
    Routine talk(Game::Facility::Serif::Data line);

    Ref<Common::UI::Tab> tab;
    Ref<ZORNFW::uGUI::ReuseScroll> rscrV;
    Ref<Node> trs_banner, trs_banner_page, trsCharaRoot;
    Ref<engine::RawImage> rimg;
    Ref<engine::Button> btn_banner, btn_banner_page_next, btn_banner_page_back, btn_trade;
    Ref<engine::Text> txt_banner, balloon_text;
    Ref<engine::Animator> anim, balloon_anim;
    FIELDS(tab, rscrV, trs_banner, trs_banner_page, trsCharaRoot, rimg, btn_banner, btn_banner_page_next,
           btn_banner_page_back, btn_trade, txt_banner, balloon_text, anim, balloon_anim)
    static constexpr engine::Awaited awaited[] = {
        {"anim", "entry"}, {"balloon_anim", "entry"}, {"balloon_anim", "out"}};

    // Sold-out products at the end. Each UpdateList makes new objects, so a ProductRef from before
    // it keeps the old counts.
    std::vector<ProductRef> items_;
    std::vector<Http::Shop::SCBanner> banners_;
    // The tab survives UpdateList, so a purchase doesn't throw the player back to the first one;
    // touching_ is the handle for unregistering.
    int tab_idx_ = 0, page_ = 0, touching_ = 0;
    // Null until LoadChara's loading is done.
    Ref<Game::Chara::View> keeper_;
};

}  // namespace Ashgrove::Scenes::Shop
