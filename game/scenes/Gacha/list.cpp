#include "game/common/scene/Catalogue.h"
#include "game/scenes/Gacha/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Gacha {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.components<View, ItemView, ButtonView, ConfirmView>();
}

}  // namespace Ashgrove::Scenes::Gacha
