#include "game/common/scene/Catalogue.h"
#include "game/scenes/Profile/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Profile {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.components<View, MessageItemView>();
}

}  // namespace Ashgrove::Scenes::Profile
