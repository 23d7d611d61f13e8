#include "game/battle/gameover/Argument.h"
#include "game/battle/gameover/Control.h"
#include "game/common/scene/Catalogue.h"

namespace Ashgrove::Scenes::Battle::GameOver {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Battle::GameOver
