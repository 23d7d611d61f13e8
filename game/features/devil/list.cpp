#include "game/common/scene/Catalogue.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/features/devil/IllustView.h"

namespace Ashgrove::Game::Devil {

void list(Catalogue& all) {
    all.table.add<DevilAttributes>().with("effectTimmings", &DevilAttributes::effectTimmings);
    all.components<IllustView>();
}

}  // namespace Ashgrove::Game::Devil
