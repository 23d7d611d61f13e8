#include "game/common/scene/Catalogue.h"
#include "game/scenes/Party/Control.h"
#include "game/scenes/Party/Duplicate/Control.h"

namespace Ashgrove::Scenes::Party {

void list(Catalogue& all) {
    all.screen<Control>("Party");
    all.screen<Duplicate::Control>("Party.Duplicate");
    all.components<View, Duplicate::View>();
}

}  // namespace Ashgrove::Scenes::Party
