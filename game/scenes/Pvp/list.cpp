#include "game/common/scene/Catalogue.h"
#include "game/scenes/Pvp/Argument.h"
#include "game/scenes/Pvp/Briefing/Argument.h"
#include "game/scenes/Pvp/Briefing/Control.h"
#include "game/scenes/Pvp/Control.h"
#include "game/scenes/Pvp/Defense/Argument.h"
#include "game/scenes/Pvp/Defense/Control.h"
#include "game/scenes/Pvp/DefenseDevilSelect/Argument.h"
#include "game/scenes/Pvp/DefenseDevilSelect/Control.h"
#include "game/scenes/Pvp/DefenseSummonerList/Argument.h"
#include "game/scenes/Pvp/DefenseSummonerList/Control.h"
#include "game/scenes/Pvp/dialogs.h"

namespace Ashgrove::Scenes::Pvp {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Briefing::Control, Briefing::Argument>();
    all.screen<Defense::Control, Defense::Argument>();
    all.screen<DefenseSummonerList::Control, DefenseSummonerList::Argument>();
    all.screen<DefenseDevilSelect::Control, DefenseDevilSelect::Argument>();
    all.components<View, ItemPvpView, ItemRivalView, ItemLogView, ItemRankingView, ReloadDlgView, RewardDlgView,
                   ItemRewardView, Briefing::View, Briefing::PartyView>();
}

}  // namespace Ashgrove::Scenes::Pvp
