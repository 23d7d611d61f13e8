/*
 * Enters the profile screen in the catalogue, with its view and message row.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Profile/Control.h"

namespace Ashgrove::Scenes::Profile {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, MessageItemView>();
}

}  // namespace Ashgrove::Scenes::Profile
