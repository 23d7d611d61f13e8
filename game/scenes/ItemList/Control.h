/*
 * Declares the item list's screen, which keeps the server's reply in owned_ from load() onward and
 * works on it until the player leaves.
 */
#pragma once

#include "game/features/frame/Screen.h"
#include "game/http/item/messages.h"
#include "game/scenes/ItemList/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::ItemList {

// Everything that the player carries, and where it is used or sold outside of battles.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    // The routines take the item by value, since they go on after the tap's reference has ended
    // and spend() may erase the row.
    Routine choose(SCPrizeItem item);
    Routine use(SCPrizeItem item);
    Routine sell(SCPrizeItem item);
    Routine chooseDevil(SCPrizeItem souls);
    Routine moveTo(Sys::Scene::Destination to, int lock, const char* place);
    void spend(const SCPrizeItem& item, int count);

    std::shared_ptr<Http::Item::ItemListResponse> owned_;
    // The tab shown first, unless receive() picks another.
    ItemList::Tab firstTab_ = ItemList::Tab::use_items;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::ItemList
