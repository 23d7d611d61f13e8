#include "game/common/scene/Catalogue.h"
#include "game/scenes/Party/Argument.h"
#include "game/scenes/Party/Control.h"
#include "game/scenes/Party/Duplicate/Argument.h"
#include "game/scenes/Party/Duplicate/Control.h"

namespace Ashgrove::Scenes::Party {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Duplicate::Control, Duplicate::Argument>();
    all.components<View, Duplicate::View>();
}

}  // namespace Ashgrove::Scenes::Party
