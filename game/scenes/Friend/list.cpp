#include "game/common/scene/Catalogue.h"
#include "game/scenes/Friend/Control.h"
#include "game/scenes/Friend/Party/Control.h"

namespace Ashgrove::Scenes::Friend {

void list(Catalogue& all) {
    all.screen<Control>("Friend");
    all.screen<Party::Control>("Friend.Party");
    all.components<View, ItemView, BtnView, SearchView>();
}

}  // namespace Ashgrove::Scenes::Friend
