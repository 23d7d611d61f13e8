#pragma once

#include "game/features/growth/widgets.h"
#include "game/features/magatama/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Magatama::List {

using Game::Magatama::StoneRef;

struct View : Game::Magatama::View {
    struct Tab {
        Ref<engine::Button> button;
        Ref<Node> mark;
        Ref<engine::RawImage> icon;
        Ref<engine::Text> count;
        FIELDS(button, mark, icon, count)
    };
    std::array<Tab, 6> tabs;  // head to leg, and then all
    Ref<engine::Button> sell_mode_btn;
    Ref<engine::Text> txtSellMode, txtPrompt;
    Ref<Game::Growth::OkButton> sell_btn;
    FIELDS_BEFORE(Game::Magatama::View, tabs, sell_mode_btn, txtSellMode, txtPrompt, sell_btn)
};

// The stones that no devil wears, to enhance and to sell: one at a time, or in sell mode all that are marked.
class Control : public Common::Scene::With<Argument, Game::Magatama::Screen> {
    void open() override;
    void tapped(const StoneRef& stone) override;
    void draw() override;
    void reset() override;
    bool allowsLongPress() const override { return !isSelling_; }

    void switchSellMode();

    Ref<View> view_;
    StoneRef shown_;  // in the dialog
    bool isSelling_ = false;
};

}  // namespace Ashgrove::Scenes::Magatama::List
