#include "game/common/scene/Catalogue.h"
#include "game/scenes/Pictures/Argument.h"
#include "game/scenes/Pictures/Browse/Confirm/Argument.h"
#include "game/scenes/Pictures/Browse/Confirm/Control.h"
#include "game/scenes/Pictures/Control.h"

namespace Ashgrove::Scenes::Pictures {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Browse::Confirm::Control, Browse::Confirm::Argument>();
    all.components<View, Browse::Confirm::View>();
}

}  // namespace Ashgrove::Scenes::Pictures
