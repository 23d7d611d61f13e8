/*
 * Enters the component types of the dungeon's overlay in the catalogue it is given: the main view
 * and its parts, then the battle, box and trap views, then the settings and ranking panels.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Dungeon/hud/RankingView.h"
#include "game/scenes/Dungeon/hud/SocialBattleView.h"
#include "game/scenes/Dungeon/hud/SocialBoxView.h"
#include "game/scenes/Dungeon/hud/TrapMiniGame.h"
#include "game/scenes/Dungeon/hud/View.h"

namespace Ashgrove::Game::DungeonHud {

void list(Catalogue& all) {
    all.components<View, EventView, DungeonButtonView, PartyPanel, NewsView, SkillStrip, PassiveSkillView>();
    all.components<SocialBattleView, SocialBoxView, BoxKeyView, TrapEffect, TrapMiniGame>();
    all.components<SettingView, MoveSettingView, RankingView, RankingFloorItemView, RankingUserItemView>();
}

}  // namespace Ashgrove::Game::DungeonHud
