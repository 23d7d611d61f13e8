/*
 * Enters the dialog about graphics quality in the catalogue of components.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/setting/graphic/View.h"

namespace Ashgrove::Game::Setting {

void list(Catalogue& all) { all.components<Graphic::View>(); }

}  // namespace Ashgrove::Game::Setting
