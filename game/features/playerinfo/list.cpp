#include "game/common/scene/Catalogue.h"
#include "game/features/playerinfo/ResourceItem.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/features/playerinfo/ResourceViewAnim.h"
#include "game/features/playerinfo/RestTimeView.h"

namespace Ashgrove::Game::PlayerInfo {

void list(Catalogue& all) { all.components<ResourceView, ResourceItem, ResourceViewAnim, PopupView, RestTimeView>(); }

}  // namespace Ashgrove::Game::PlayerInfo
