/*
 * Hands a player seven pending tutorials at once and follows them from the home screen into the
 * special dungeons, through two secret quests and back out to another category. The server's
 * record shows which tutorials are still pending and which quest is cleared.
 */
#include "game/http/define/Tutorial.h"
#include "tests/play/Journey.h"
#include "tests/play/road/Newcomer.h"

namespace tests {
namespace {

using namespace Ashgrove::Server::Define::Tutorial;
using SideRoad = Journey;

// Each of these tutorials is handed on over several screens.
TEST_F(SideRoad, LeadsIntoTheSpecialDungeonsAndOnToASecretOne) {
    // Set before the game begins, so that the client finds them pending when it arrives at Home.
    own->pendingTutorials = {INGAME_AWAKEN_QUEST,
                             INGAME_MAGATAMA_QUEST,
                             INGAME_AWAKEN_GET,
                             INGAME_SECRET_QUEST_APPEAR,
                             INGAME_SECRET_QUEST_MAP,
                             INGAME_SECRET_QUEST_BATTLE,
                             INGAME_LIMITED_SECRET_QUEST_BATTLE};
    begin("Home");
    player().frame = 0.1f;
    player().patience = 20;
    Newcomer newcomer(*phone);
    newcomer.glance = 2.5f;  // by when every busy sign would have come
    // One button is named, but the tutorial takes the player further, past the map to the quest
    // list.
    ASSERT_EQ(newcomer.goTo("btnMap"), "SpecialDungeonQuest");
    EXPECT_FALSE(own->pendingTutorials.contains(INGAME_AWAKEN_QUEST));

    newcomer.choose("btnQuest");
    newcomer.choose("btnSkip");
    ASSERT_EQ(newcomer.choose("btnBattle"), "BattleSpecialDungeonParty") << "of the secret one";
    picture("briefing_secret");
    ASSERT_EQ(newcomer.choose("btnBattle"), "SpecialDungeonQuest");
    EXPECT_TRUE(own->clearedQuests.contains(40211));
    picture("special_secret_quests");
    newcomer.choose("quest_40212");
    newcomer.choose("btnSkip");
    ASSERT_EQ(newcomer.choose("btnBattle"), "SpecialDungeonQuest");

    ASSERT_EQ(newcomer.choose("btn_back"), "SpecialDungeon");
    EXPECT_EQ(newcomer.choose("category_2"), "SpecialDungeonQuest");
    // The last tutorials may end on the way back, so the set is checked after the final screen.
    EXPECT_THAT(own->pendingTutorials, testing::IsEmpty());
}

}  // namespace
}  // namespace tests
