/*
 * Hands the master, the upgrade button and the four views of the upgrade dialog to the catalogue,
 * across two namespaces.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/facility/CharaView.h"
#include "game/features/facility/UpgradeBtnView.h"
#include "game/features/facility/UpgradeView.h"

namespace Ashgrove::Game::Facility {

void list(Catalogue& all) {
    all.components<CharaView, UpgradeBtnView>();
    all.components<Upgrade::View, Upgrade::ItemView, Upgrade::ItemDescView, Upgrade::LevelUpView>();
}

}  // namespace Ashgrove::Game::Facility
