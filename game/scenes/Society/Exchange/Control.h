/*
 * Declares the exchange screen, which keeps the goods of the latest reply and the view that draws
 * them.
 */
#pragma once

#include "game/http/society/messages.h"
#include "game/scenes/Society/Exchange/Argument.h"
#include "game/scenes/Society/Exchange/View.h"
#include "game/scenes/Society/Room.h"

namespace Ashgrove::Scenes::Society::Exchange {

// The society's shop, which takes fame.
class Control : public Common::Scene::With<Argument, Room> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override { leave(Result{}); }

private:
    // False for a null reply, with the goods and fame left as they were.
    bool take(const std::shared_ptr<Http::Society::SocietyExchangeResponse>& reply);
    Routine exchange(SCProductItem item);
    Routine explain();

    Http::Array<SCProductItem> goods_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Society::Exchange
