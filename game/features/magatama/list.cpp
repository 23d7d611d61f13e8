/*
 * Names the component types of this feature to the catalogue, the detail views first and then the
 * grid's.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/magatama/StoneCard.h"
#include "game/features/magatama/StoneGrid.h"

namespace Ashgrove::Game::Magatama {

void list(Catalogue& all) {
    all.components<EffectItemView, RarityView, StoneCard, MagaDlgView>();
    all.components<MagaItemView, MagaLineView, StoneGrid>();
}

}  // namespace Ashgrove::Game::Magatama
