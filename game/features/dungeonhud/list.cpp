/*
 * Passes the DungeonHud component types to the Catalogue in three calls: the main view with its
 * panels, the social and trap views, and the settings with the ranking and its rows.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/dungeonhud/RankingView.h"
#include "game/features/dungeonhud/SocialBattleView.h"
#include "game/features/dungeonhud/SocialBoxView.h"
#include "game/features/dungeonhud/TrapMiniGame.h"
#include "game/features/dungeonhud/View.h"

namespace Ashgrove::Game::DungeonHud {

void list(Catalogue& all) {
    all.components<View, EventView, DungeonButtonView, PartyPanel, NewsView, SkillStrip, PassiveSkillView>();
    all.components<SocialBattleView, SocialBoxView, BoxKeyView, TrapEffect, TrapMiniGame>();
    all.components<SettingView, MoveSettingView, RankingView, RankingFloorItemView, RankingUserItemView>();
}

}  // namespace Ashgrove::Game::DungeonHud
