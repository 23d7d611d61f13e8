/*
 * Enters the arena's screens, and the views, rows and dialogs they are built from, in the
 * catalogue it is given.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Pvp/Briefing/Control.h"
#include "game/scenes/Pvp/Control.h"
#include "game/scenes/Pvp/Defense/Control.h"
#include "game/scenes/Pvp/DefenseDevilSelect/Control.h"
#include "game/scenes/Pvp/DefenseSummonerList/Control.h"
#include "game/scenes/Pvp/dialogs.h"

namespace Ashgrove::Scenes::Pvp {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Briefing::Control>();
    all.screen<Defense::Control>();
    all.screen<DefenseSummonerList::Control>();
    all.screen<DefenseDevilSelect::Control>();
    // The rows are listed by their concrete types. Their shared bases, ItemBaseView and
    // ItemFightView, are left out.
    all.components<View, ItemPvpView, ItemRivalView, ItemLogView, ItemRankingView, ReloadDlgView, RewardDlgView,
                   ItemRewardView, Briefing::View, Briefing::PartyView>();
}

}  // namespace Ashgrove::Scenes::Pvp
