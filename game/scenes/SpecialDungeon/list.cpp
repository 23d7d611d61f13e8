#include "game/common/scene/Catalogue.h"
#include "game/scenes/SpecialDungeon/Argument.h"
#include "game/scenes/SpecialDungeon/Control.h"

namespace Ashgrove::Scenes::SpecialDungeon {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<SecretDialog, SecretDialog::Argument>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SpecialDungeon
