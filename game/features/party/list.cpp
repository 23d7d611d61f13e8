/*
 * Names this feature's component types to the catalogue that the caller passes in, all in one
 * template argument list.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/party/BriefingView.h"
#include "game/features/party/EditView.h"
#include "game/features/party/ListView.h"

namespace Ashgrove::Game::Party {

void list(Catalogue& all) {
    all.components<DevilView, SummonerView, BattleSpeedView, SkillView, RowView, BriefingView, ItemView, ListView,
                   OrderView, DetailView, EditView>();
}

}  // namespace Ashgrove::Game::Party
