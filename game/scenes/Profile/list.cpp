#include "game/common/scene/Catalogue.h"
#include "game/scenes/Profile/Control.h"

namespace Ashgrove::Scenes::Profile {

void list(Catalogue& all) {
    all.screen<Control>("Profile");
    all.components<View, MessageItemView>();
}

}  // namespace Ashgrove::Scenes::Profile
