#pragma once

#include "engine/canvas/Text.h"
#include "game/common/ui/Toast.h"
#include "game/common/ui/View.h"

namespace Ashgrove::Scenes::Widgets {

// One of the banners that rise at the upper edge.
class Banner : public Common::UI::ToastItem {
public:
    engine::Ref<engine::Text> txt;
    FIELDS_BEFORE(ToastItem, txt)
};

class Banners : public Common::UI::Toast<Banners, Banner, std::string> {
public:
    using Toast::initialize;

private:
    void initialize(Banner& banner, const std::string& text) override { banner.txt->setText(text); }
};

// All that comes over a screen: dialogs, short messages, the sign that the player has to wait, wipes.
class Dialogs : public Utility::MVC::View {
protected:
    void started() override;

private:
    void addBanner();

    engine::Ref<engine::Node> samples;
    engine::Ref<Banners> banners;
    FIELDS(samples, banners)
    int count_ = 0;
};

}  // namespace Ashgrove::Scenes::Widgets
