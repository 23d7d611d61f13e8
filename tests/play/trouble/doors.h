/*
 * Holds, as plain tables, the places where a message between client and server can fail, and the
 * scenes that need no such place. A door tells how to enter a scene, what to tap there and which
 * message is to go wrong. `bareIsEnough` picks out the doors where a reply without content may
 * pass unnoticed, and `leftOut` keeps scenes from getting a door by default. The tables are tied
 * together only by the spelling of scenes and urls, so a renamed scene or message has to be
 * changed wherever it occurs.
 */
#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "game/common/ways/Destination.h"
#include "game/scenes/DevilReview/Argument.h"
#include "game/scenes/Drama/Argument.h"
#include "game/scenes/Dungeon/Argument.h"
#include "game/scenes/DungeonSelect/Argument.h"
#include "game/scenes/Magatama/Equip/Argument.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/PlayerSimple/Argument.h"
#include "game/scenes/SpecialDungeonList/Argument.h"
#include "server/Player.h"

namespace tests {

// Where something can go wrong: the first message of a scene, or the one behind its main button.
struct Door {
    // The full name, with its dots. Several doors may share a scene: "Party" has three, one for
    // each message, and with ALL_TROUBLES set they are met in one evening. Only a door without
    // taps stands for the scene's first message. "Shop" has none of that kind here, so it can
    // still get a plain door from `allDoors`, while "Dungeon" doesn't get a second one.
    std::string scene;
    // With taps, this has to be the message that the last of them sends, because the trouble is
    // prepared only before that one. For "Dispatch", the tap on "anchors[3]" opens the selection,
    // and "spare 2" then sends "DispatchSet.do". The url goes into the trouble as it is written,
    // so a path in front belongs to it, as in "quarvel/QuarvelInvite.do". Together with the scene
    // it also forms the key in `bareIsEnough`; the taps are no part of that key.
    std::string url = {};  // of the message; the first one when empty
    // What the player taps to send it, by names or the keys of texts. "spare 0" is a devil for just that, "stone" a
    // stone.
    std::vector<std::string> taps = {};
    // What the scene is entered with
    std::function<Ashgrove::Sys::Scene::Destination(const GameServer::Player& own)> argument = {};
};

// Makes the function that `Door::argument` asks for out of a value that is known beforehand, such
// as a dungeon's number. A door that needs something of the player's own, like `own.devils[0]`,
// can't use it: the table is built before there is a player, so such a door has a lambda that
// looks when the scene is entered.
template <class Argument>
auto with(const Argument& argument) {
    // Captured as a copy, because the arguments in the table are temporaries and are gone when a
    // test calls the function. The lambda gives back the scene's own type, and `std::function`
    // turns it into a `Destination`.
    return [argument](const GameServer::Player&) { return argument; };
}

// Besides, every scene that is neither below nor left out is a door of its own, and is entered with nothing.
inline const std::vector<Door> doors = {
    {"Init"},
    {"Init", "LoadInfo.do"},
    {"Title", "Login.do", {"btnStart"}},

    // Scenes that are entered with something
    {"DungeonSelect", {}, {}, with(Ashgrove::Scenes::DungeonSelect::Argument{1})},
    {"SpecialDungeonList", {}, {}, with(Ashgrove::Scenes::SpecialDungeonList::Argument{1})},
    {"Dungeon", {}, {}, with(Ashgrove::Scenes::Dungeon::Argument{.main = 1, .sub = 2, .dungeon = 1, .floor = 1})},
    {"Drama", {}, {}, with(Ashgrove::Scenes::Drama::Argument{.path = "dungeon/entrance"})},
    {"PlayerSimple", {}, {}, with(Ashgrove::Scenes::PlayerSimple::Argument{.user_id = 1})},
    {"DevilReview", {}, {}, [](const auto& own) { return Ashgrove::Scenes::DevilReview::Argument{own.devils[0]}; }},
    {"Magatama.Equip",
     {},
     {},
     [](const auto& own) { return Ashgrove::Scenes::Magatama::Equip::Argument{own.devils[0]->uniq}; }},

    // Scenes that only another one opens
    {"Friend", "FriendParty.do", {"player_3/btns/btn_formation"}},
    {"Pvp", "PvpDefenseParty.do", {"btnDefenseDeck"}},
    {"Pvp", "PvpBriefing.do", {"0/fight/btn"}},
    {"Map", "Helper.do", {"quest_10303"}, with(Ashgrove::Scenes::Map::Argument{.dungeon_id = 103})},
    {"Map", "Party.do", {"quest_10303", "helper_0"}, with(Ashgrove::Scenes::Map::Argument{.dungeon_id = 103})},
    {"SpecialDungeon", "SpecialDungeonList.do", {"category_4"}},

    // What the player comes for
    {"Home", "ChallengeTaskReceive.do", {"btnReceive"}},
    {"Menu", "quarvel/QuarvelInvite.do", {"menu_invite"}},
    {"Shop", "ShopBuy.do", {"shop_tab_item", "shop_item/btn", "sheet/btn"}},
    {"Daily", "DailyShopUpdate.do", {"common_close", "btnUpdate", "buttonRow/btn_res_l"}},
    {"Present", "PresentRecv.do", {"btn_all_get", "present_confirm_ok"}},
    {"ItemList", "ItemUse.do", {"use_btn", "game_btn_decide"}},
    {"DevilSale", "DevilSaleExec.do", {"spare 2", "okBtn", "btnYes"}},
    {"Enhance", "EnhanceExec.do", {"spare 1", "item_22100", "okBtn", "btnYes"}},
    {"Evolve", "EvolveExec.do", {"spare 0", "item_26200", "spare 1", "evolve_same_devil_ok", "okBtn", "btnYes"}},
    {"Awaken", "AwakenExec.do", {"spare 3", "btnAwaken", "btnYes"}},
    {"Learn", "LearnExec.do", {"spare 1", "skill_slot_4", "btnInherit", "skill_116", "spare 2", "btnYes"}},
    {"SkillPoint", "LearnPointGetExec.do", {"spare 1", "item_24100", "okBtn", "btnYes"}},
    {"Magatama.List", "MagatamaEnhance.do", {"stone", "btnEnhance", "btnYes"}},
    {"Fusion", "FusionExec.do", {"btnTwo", "btnIngredient", "spare 1", "spare 2", "btnFuse", "btnYes/btnFuse"}},
    {"Gacha", "GachaExec.do", {"btnViewExec", "gacha_confirm_ok"}},
    {"Pictures", "PicturesBrowseExec.do", {"devil_101", "btn_exec", "btnExec"}},
    {"Blend", "BlendExec.do", {"lists[0]/items[1].root/items[1].icon", "rows[0]/btnBlend", "buttonRow/btn_res_l"}},
    {"Dispatch", "DispatchSet.do", {"anchors[3]", "spare 2"}},
    {"Facility", "FacilityHarvest.do", {"store_0"}},
    {"Facility", "FacilityLevelUp.do", {"store_0", "house_mint", "facility_ug_decide_button", "common_ok"}},
    {"Society.Rankup", "SocietyRankupExec.do", {"society_rankup_button"}},
    {"Society.Exchange", "SocietyExchangeExec.do", {"100", "buttonRow/btn_res_l"}},
    {"Society", "MissionReceive.do", {"mission_title", "mission_daily", "mission_text_can"}},
    {"PvpShop", "PvpExchangeExec.do", {"shop_item/btn", "sheet/btn"}},
    {"Pvp", "PvpBattleEntry.do", {"0/fight/btn", "btnBattle"}},
    {"Party", "PartySet.do", {"party_1", "slots[2]", "spare 2"}},
    {"Party", "HelperSet.do", {"devilView", "spare 2"}},
    {"Party", "SummonerSkillLearn.do", {"btnSummoner", "summoner_1", "skill_507/btnLearn", "common_ok"}},
    {"Map",
     "BattleEntry.do",
     {"quest_10303", "helper_0", "btnBattle"},
     with(Ashgrove::Scenes::Map::Argument{.dungeon_id = 103})},
    {"Park", "BattleEntry.do", {"areaArray[1].trs", "btnQuest", "btnBattle"}},
    {"DevilReview",
     "DevilReviewLike.do",
     {"btnLike"},
     [](const auto& own) { return Ashgrove::Scenes::DevilReview::Argument{own.devils[0]}; }},
};

// Those that open all the same when a reply has nothing but its code, as it brings no more than lists that may be
// empty, or marks that may be missing.
inline const std::set<std::string> bareIsEnough = {"Init LoadInfo.do",
                                                   "DevilReview ",
                                                   "DevilReview DevilReviewLike.do",
                                                   "Friend FriendParty.do",
                                                   "Present ",
                                                   "Dispatch DispatchSet.do",
                                                   "Society ",
                                                   "Party HelperSet.do"};

// Scenes that aren't doors of their own, and why.
struct LeftOut {
    // For the reader only, as `allDoors` looks at nothing but the scenes. It says what must stay
    // true of the group: a scene that starts to ask the server for something by itself no longer
    // belongs under "shows what it is handed".
    std::string why;
    // Compared as whole names, so "Map.Setting" says nothing about "Map". A name here only
    // prevents the plain door that `allDoors` would add; doors written out above remain. "Title"
    // is in a group below and still has its door behind "btnStart".
    std::vector<std::string> scenes;
};
// The groups end up in one set, so neither their order nor a name given twice makes a difference.
// A new scene that is in no group and has no door without taps is entered with nothing. If it
// can't open that way, it needs a door with an argument above, or a place here.
inline const std::vector<LeftOut> leftOut = {
    {"belongs to the first start", {"Prepare", "Logo", "Caution", "Naming", "Download", "Benchmark", "Opening"}},
    {"asks for nothing until a button is tapped",
     {"Map.Setting", "Menu", "SpecialDungeonQuest.Setting", "Title", "Title.Setting", "Transfer", "TransferEntry"}},
    {"is a page of words", {"Commerce", "Copyright", "Credit", "Help", "Notice", "Rule"}},
    {"shows what it is handed",
     {"BattleDevilSelect",
      "BattleItem",
      "BattlePartyInfo",
      "BattlePartySelect",
      "BuyDialog",
      "Daily.Prize",
      "Daily.Shop",
      "Devil",
      "DevilList",
      "DevilReview.Magatama",
      "DevilReview.Skill",
      "DevilSelect",
      "DevilSimple",
      "DevilSkillSimple",
      "DevilUseRanking",
      "Dialog",
      "Dispatch.SelectDevil",
      "Drop",
      "Dungeon.Floor",
      "Dungeon.UI.HealDialog",
      "DungeonSelect.Info",
      "Edit",
      "GachaLineup",
      "HelperSelect",
      "ItemList.SelectDevil",
      "ItemList.SelectSummoner",
      "ItemSimple",
      "LoginBonus",
      "Magatama.Sort",
      "MagatamaSimple",
      "Map.Open",
      "Map.Panel",
      "Map.QuestList",
      "Map.QuickList",
      "Offer",
      "Park.QuestList",
      "Party.Duplicate",
      "Pvp.DefenseDevilSelect",
      "Pvp.DefenseSummonerList",
      "SortFilter",
      "SpecialDungeonQuest",
      "SpecialDungeon.SecretDialog",
      "Summoner",
      "SummonerList",
      "SummonerSimple",
      "SummonerSkillSimple"}},
    {"goes on with what a screen above has begun",
     {"Awaken.AwakenResult",
      "Awaken.Confirm",
      "Awaken.DoAwaken",
      "BattleDungeonParty",
      "BattleQuestParty",
      "BattleSpecialDungeonParty",
      "Blend.Confirm",
      "DevilSale.Confirm",
      "Enhance.Confirm",
      "Enhance.DoEnhance",
      "Enhance.EnhanceResult",
      "Evolve.Confirm",
      "Evolve.DoEvolve",
      "Evolve.EvolveLimitedBonus",
      "Evolve.EvolveResult",
      "Friend.Party",
      "Fusion.Devil",
      "Fusion.Double.ChangeDevil",
      "Fusion.Double.Chart",
      "Fusion.Double.Confirm",
      "Fusion.Double.DoFusion",
      "Fusion.Double.FromIngredient",
      "Fusion.Double.FromResult",
      "Fusion.Double.FromResult.SelectResult",
      "Fusion.FusionResult",
      "Fusion.Multi",
      "Fusion.Multi.ChangeDevil",
      "Fusion.Multi.Confirm",
      "Fusion.Multi.DoFusion",
      "GachaScene",
      "GachaScene.GachaResult",
      "Helper",
      "Learn.Confirm",
      "Learn.DoLearn",
      "Learn.LearnLvResult",
      "Learn.LearnResult",
      "Magatama.Enhance",
      "Magatama.Remove",
      "Magatama.Sell",
      "Magatama.Set",
      "Pictures.Browse.Confirm",
      "Pvp.Briefing",
      "Pvp.Defense",
      "Shop.PackBuy",
      "SkillPoint.Confirm",
      "SkillPoint.DoSkillPoint",
      "SkillPoint.SkillPointResult",
      "SpecialDungeonHelper"}},
    {"is a battle, whose troubles are tried in tests/play/result", {"Battle", "Battle.GameOver", "Load", "Result"}},
};

}  // namespace tests
