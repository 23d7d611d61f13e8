/*
 * Registers the park's two screens, the park and its quest list, with the components that their
 * views and the drop list are built from.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Park/Control.h"
#include "game/scenes/Park/DropListView.h"
#include "game/scenes/Park/QuestList/Control.h"

namespace Ashgrove::Scenes::Park {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<QuestList::Control>();
    all.components<View, AreaItemView, DropListView, DropItemView, QuestList::View, QuestList::ItemView>();
}

}  // namespace Ashgrove::Scenes::Park
