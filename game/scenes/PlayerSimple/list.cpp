#include "game/common/scene/Catalogue.h"
#include "game/scenes/PlayerSimple/Argument.h"
#include "game/scenes/PlayerSimple/Control.h"

namespace Ashgrove::Scenes::PlayerSimple {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.components<View, CurrentView>();
}

}  // namespace Ashgrove::Scenes::PlayerSimple
