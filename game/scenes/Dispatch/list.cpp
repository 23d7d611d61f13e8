#include "game/common/scene/Catalogue.h"
#include "game/scenes/Dispatch/Control.h"
#include "game/scenes/Dispatch/SelectDevil/Argument.h"
#include "game/scenes/Dispatch/SelectDevil/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Dispatch {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<SelectDevil::Control, SelectDevil::Argument>();
    all.components<View, LineView>();
}

}  // namespace Ashgrove::Scenes::Dispatch
