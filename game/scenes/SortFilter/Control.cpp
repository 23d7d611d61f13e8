/*
 * Shows the sort and filter view as a pop-up and leaves with the choice that the view returns, or
 * with nothing when it is cancelled. For stones the frame is added after the view is made.
 */
#include "game/scenes/SortFilter/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/scenes/SortFilter/View.h"

namespace Ashgrove::Scenes::SortFilter {

void Control::open() {
    const auto view = create<View>("Prefabs/SortFilter/sort_filter_ui");
    view->Setup(*argument());
    view->onDone = [this](const Result& chosen) { leave(chosen); };
    view->onCancel = [this] { leave(); };
}

void StoneControl::open() {
    Control::open();
    frame({.tab = Tab::None});
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<StoneControl>(Argument::stones);
    all.components<View, ItemView>();
}

}  // namespace Ashgrove::Scenes::SortFilter
