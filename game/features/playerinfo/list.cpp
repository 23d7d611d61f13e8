/*
 * Hands the component classes of the player widgets to the catalogue, together with the user card
 * and the level-up dialog, which live in namespaces of their own.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/playerinfo/PlayerLevelupDialogView.h"
#include "game/features/playerinfo/ResourceItem.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/features/playerinfo/ResourceViewAnim.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/features/playerinfo/UserInfoView.h"

namespace Ashgrove::Game::PlayerInfo {

void list(Catalogue& all) {
    all.components<ResourceView, ResourceItem, ResourceViewAnim, PopupView, RestTimeView>();
    all.components<ExpView, RankSymbolView, PlayerStatusView, SymbolView, UserInfo::View,
                   Player::PlayerLevelupDialogView>();
}

}  // namespace Ashgrove::Game::PlayerInfo
