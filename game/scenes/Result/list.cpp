/*
 * Enters the result screen and the component types that go with it in the catalogue it is handed.
 * Nothing is created here; the types are only made known.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Result/Control.h"
#include "game/scenes/Result/arenaRows.h"
#include "game/scenes/Result/foes.h"

namespace Ashgrove::Scenes::Result {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, SummonerView, DevilView, LevelUpView, BonusBalloonView, BtnNextEvent, VerticalGradient,
                   ViewSecretDungeon, ItemPage, RowTitleView, ItemTag, DropView, RowAssistView, PvpRowView,
                   ItemPageSecretDungeonView, ItemPageGateKeeperView>();
}

}  // namespace Ashgrove::Scenes::Result
