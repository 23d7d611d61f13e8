#include "game/battle/gameover/Control.h"
#include "game/common/scene/Catalogue.h"

namespace Ashgrove::Scenes::Battle::GameOver {

void list(Catalogue& all) {
    all.screen<Control>("Battle.GameOver");
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Battle::GameOver
