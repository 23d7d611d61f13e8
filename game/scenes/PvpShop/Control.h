#pragma once

#include "framework/ugui/ReuseScroll.h"
#include "game/features/frame/Screen.h"
#include "game/http/shop/records.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::PvpShop {

class View : public engine::Component {
public:
    Ref<ZORNFW::uGUI::ReuseScroll> rscr;
    Ref<engine::Animator> anim;
    FIELDS(rscr, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

// Where the coins that are won in the arena are exchanged for goods.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
    Task<bool> load() override;
    void open() override;

    void showGoods();
    Routine exchange(Http::Shop::SCProductItem good);

    Http::Array<Http::Shop::SCProductItem> items_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::PvpShop
