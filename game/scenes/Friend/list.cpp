#include "game/common/scene/Catalogue.h"
#include "game/scenes/Friend/Control.h"
#include "game/scenes/Friend/Party/Argument.h"
#include "game/scenes/Friend/Party/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Friend {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Party::Control, Party::Argument>();
    all.components<View, ItemView, BtnView, SearchView>();
}

}  // namespace Ashgrove::Scenes::Friend
