/*
 * Keeps the banners that can be shown here and turns through them in a page view. The page view
 * reports each turn to UpdateBanner, which fills the page, moves the dot and starts the waiting
 * time anew.
 */
#include "game/scenes/Home/Banner.h"

#include "engine/world/World.h"
#include "framework/vavozura/tolvane/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"
#include "game/http/define/Menu.h"

namespace Ashgrove::Scenes::Home {

void Banner::Setup(const std::string& image, std::function<void()> onClick) {
    // A page can be filled again, and must then not answer for its former banner as well.
    btn->onClick.clear();
    btn->onClick.add(std::move(onClick));
    // Hides the former picture until the new one has come.
    img->setTexture({});
    Common::UI::ImageLoader::Request(img, Common::Static::GetImageFilePath(Common::Static::Icon::HomeBanner, image));
}

void BannerStrip::Setup(const Http::Array<Http::Home::SCBanner>& banners) {
    for (const auto& banner : banners)  // the offer wall exists only on phones
        if (!banner.trns || banner.trns->id != Server::Define::Menu::TOLVANE_OFFER ||
            ZORNFW::VavoZura::Tolvane::Manager::Instance()->IsOfferEnable())
            banners_.push_back(banner);
    node().setActive(!banners_.empty());
    if (banners_.empty()) return;
    // Three banners on five dots leave the last two hidden.
    for (size_t i = 0; i < bannerIcon.size(); ++i) bannerIcon[i]->setActive(i < banners_.size());
    // Set before the page view's own Setup, so that no page it reports there is missed.
    pageScroll->onChange = [this](int index, const Ref<Node>& page) {
        UpdateBanner(size_t(index), *page->get<Banner>());
    };
    pageScroll->Setup(int(banners_.size()));
}

void BannerStrip::UpdateBanner(size_t index, Banner& page) {
    if (index >= banners_.size()) return;
    page.Setup(banners_[index].img, [this, trns = banners_[index].trns] { onClick(trns); });
    for (size_t i = 0; i < bannerOffIcon.size(); ++i) bannerOffIcon[i]->setActive(i != index);
    // A turn by hand counts too, so a new page stays for its full time.
    timer_ = 0;
}

void BannerStrip::update() {
    timer_ += engine::frameTime().unscaledDelta;
    if (timer_ < scroll_time) return;
    timer_ = 0;
    pageScroll->Play(true);
}

}  // namespace Ashgrove::Scenes::Home
