/*
 * Hands the prize icon, both prize dialogs and the row of the list to the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/devil/badges.h"
#include "game/features/prize/PrizeDialog.h"
#include "game/features/prize/RewardDialog.h"

namespace Ashgrove::Game::Prize {

void list(Catalogue& all) { all.components<View, PrizeDialog::Dialog, PrizeDialog::DialogItem, RewardDialog::View>(); }

}  // namespace Ashgrove::Game::Prize
