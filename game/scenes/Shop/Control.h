/*
 * Declares the shop's screen, which keeps one reply and one view between its routines; welcome and
 * choose both lead into sell.
 */
#pragma once

#include "game/features/frame/Screen.h"
#include "game/http/shop/messages.h"
#include "game/scenes/Shop/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Shop {

// The general shop: packs, items and what makes devils grow.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    bool isTaught() const;
    Routine welcome();
    Routine choose(ProductRef item);
    Routine sell(ProductRef item, bool asPack, bool is_trade);

    // Null until the first load succeeds, then replaced whole by each later success.
    std::shared_ptr<Http::Shop::ShopResponse> shop_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Shop
