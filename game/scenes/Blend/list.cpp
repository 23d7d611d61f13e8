#include "game/common/scene/Catalogue.h"
#include "game/scenes/Blend/Confirm/Argument.h"
#include "game/scenes/Blend/Confirm/Control.h"
#include "game/scenes/Blend/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Blend {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Confirm::Control, Confirm::Argument>();
    all.components<View, ListView, RawView, Confirm::View>();
}

}  // namespace Ashgrove::Scenes::Blend
