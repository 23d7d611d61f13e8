#pragma once

#include "framework/ugui/PageView.h"
#include "game/common/ui/parts.h"
#include "game/http/home/records.h"

namespace Ashgrove::Scenes::Home {

// One page of the strip.
class Banner : public engine::Component {
public:
    void Setup(const std::string& image, std::function<void()> onClick);

private:
    Ref<engine::Button> btn;
    Ref<engine::RawImage> img;
    FIELDS(btn, img)
};

// Banners of what goes on in the game, of which one is seen. They turn by a flick, and by themselves.
class BannerStrip : public engine::Component {
public:
    static constexpr float scroll_time = 10;  // seconds

    engine::Action<const std::shared_ptr<Http::Game::SCTransition>&> onClick;
    void Setup(const Http::Array<Http::Home::SCBanner>& banners);

protected:
    void update() override;

private:
    void UpdateBanner(size_t index, Banner& page);

    Ref<ZORNFW::uGUI::PageView> pageScroll;
    std::vector<Ref<Node>> bannerIcon, bannerOffIcon;  // a dot for each page, and what darkens it
    FIELDS(pageScroll, bannerIcon, bannerOffIcon)

    std::vector<Http::Home::SCBanner> banners_;
    float timer_ = 0;
};

}  // namespace Ashgrove::Scenes::Home
