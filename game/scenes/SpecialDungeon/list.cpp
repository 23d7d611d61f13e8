/*
 * Enters the door to the special dungeons, its dialog and its view in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/SpecialDungeon/Control.h"

namespace Ashgrove::Scenes::SpecialDungeon {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<SecretDialog>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SpecialDungeon
