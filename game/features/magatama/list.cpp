#include "game/common/scene/Catalogue.h"
#include "game/features/magatama/EffectItemView.h"
#include "game/features/magatama/RarityView.h"

namespace Ashgrove::Game::Magatama {

void list(Catalogue& all) { all.components<EffectItemView, RarityView>(); }

}  // namespace Ashgrove::Game::Magatama
