/*
 * Draws the shop: three tabs of products in pairs, banners to page through, and the keeper with a
 * speech balloon. Setup wires the buttons and fills the view once; UpdateList later swaps the
 * products and redraws the current tab. Taps on cards and banners leave through onClick, so the
 * owner decides what follows. Banners look up their product in the same items_ that the cards
 * show.
 */
#include "game/scenes/Shop/View.h"

#include "framework/touch/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/chara/View.h"
#include "game/features/shop/ItemView.h"
#include "game/features/shop/limits.h"
#include "game/features/shop/pairs.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Shop {

void View::Setup(const Http::Array<SCProductItem>& items, const Http::Array<Http::Shop::SCBanner>& banners) {
    tab->SetTexts({"shop_tab_pack", "shop_tab_item", "shop_tab_farm"});
    tab->SetOn(0);
    tab->onChangeTab = [this](int chosen) { showTab(chosen); };
    UpdateList(items);
    banners_.assign(banners.begin(), banners.end());
    setUpBanners();
    btn_trade->onClick.add([this] { onClickTrade(); });
    // A touch closes the balloon only while it is in its entry state; at other times it does
    // nothing.
    touching_ = ZORNFW::Touch::Manager::RegisterStart([this](const auto&) {
        if (balloon_anim->state() == "entry") balloon_anim->trigger("out");
    });
    anim->trigger("entry");
}

// The handler captures this, so it must go before the view does.
void View::destroyed() { ZORNFW::Touch::Manager::UnRegisterStart(touching_); }

void View::UpdateList(const Http::Array<SCProductItem>& items) {
    items_.clear();
    for (const SCProductItem& item : items) items_.push_back(std::make_shared<SCProductItem>(item));
    // Stable, so that within both the open and the sold-out group the server's order stays.
    std::ranges::stable_partition(items_, [](const ProductRef& item) { return !Game::Shop::isLimitReached(*item); });
    showTab(tab_idx_);
}

ProductRef View::find(int64_t uniq) const {
    const auto found = std::ranges::find(items_, uniq, &SCProductItem::uniq);
    return found == items_.end() ? nullptr : *found;
}

void View::showTab(int index) {
    using namespace Server::Define::Game;
    // In the order of the tab texts in Setup, as the tab's index picks from both.
    constexpr int listTypes[] = {SHOP_CATEGORY_PACKAGE, SHOP_CATEGORY_ITEM, SHOP_CATEGORY_SPECIAL};
    tab_idx_ = index;
    std::vector<ProductRef> shown;
    for (const ProductRef& item : items_)
        if (item->list_type == listTypes[index]) shown.push_back(item);
    Game::Shop::listInPairs(*rscrV, int(shown.size()), [this, shown](int number, const Ref<Node>& place) {
        const auto card = place->get<Game::Shop::ItemView>();
        card->Refresh(*shown[size_t(number)]);
        // The card's handler shares ownership of its product, so clearing items_ doesn't pull it
        // away.
        card->onClick = [this, item = shown[size_t(number)]] { onClick(item); };
    });
}

void View::setUpBanners() {
    trs_banner->setActive(!banners_.empty());
    if (banners_.empty()) return;
    for (size_t i = 0; i < banners_.size(); ++i)
        ZORNFW::uGUI::Manager::Create("Prefabs/Shop/shop_banner_page_dot", {.root = trs_banner_page});
    btn_banner_page_next->onClick.add([this] { showBanner(page_ + 1); });
    btn_banner_page_back->onClick.add([this] { showBanner(page_ - 1); });
    btn_banner->onClick.add([this] {
        if (const ProductRef item = find(banners_[size_t(page_)].id)) onClick(item);
    });
    showBanner(0);
}

void View::showBanner(int page) {
    const int pages = int(banners_.size());
    // Adding pages first keeps a step back from zero positive: with three banners, -1 becomes 2
    // and 3 becomes 0. With no banners the modulo would divide by zero, so setUpBanners returns
    // before it gets here.
    page_ = (page + pages) % pages;
    const auto& banner = banners_[size_t(page_)];
    Common::UI::ImageLoader::Request(rimg, GetImageFilePath(Common::Static::Icon::ShopBanner, banner.img));
    const ProductRef item = find(banner.id);
    txt_banner->setText(item ? item->name : "");
    int dot = 0;
    for (const Ref<Node>& each : trs_banner_page->children()) each->children().front()->setActive(dot++ == page_);
}

void View::LoadChara() {
    Game::Chara::View::Load("tollek", trsCharaRoot, "idle", [this](const auto& keeper) { keeper_ = keeper; });
}

void View::TalkChara(const Game::Facility::Serif::Data& line) { run(talk(line)); }

// The keeper loads in his own time, so this waits frame by frame until LoadChara's callback has
// set keeper_; if LoadChara isn't called, the line is never spoken.
Routine View::talk(Game::Facility::Serif::Data line) {
    while (!keeper_) co_await engine::nextFrame;
    keeper_->SetVoice(line.voice, Game::Facility::Serif::CueSheetName, 0);
    balloon_text->setText(line.text);
    balloon_anim->trigger("entry");
}

}  // namespace Ashgrove::Scenes::Shop
