#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/infobar/InfoBarView.h"
#include "game/scenes/Daily/Shop/Argument.h"
#include "game/scenes/Daily/Shop/View.h"

namespace Ashgrove::Scenes::Daily::Shop {

// The day's goods, each to be had once for macca. CP brings others at once.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void open() override;
    Routine begin() override;
    void hide() override { closeInfoBar(); }

private:
    Routine buy(GoodRef good);
    Routine renew();
    Routine upgrade();
    void showDetail(const SCItem& good);
    void closeInfoBar();

    Argument shop_;
    Ref<View> view_;
    Ref<Game::Infobar::InfoBarView> infoBar_;
};

}  // namespace Ashgrove::Scenes::Daily::Shop
