/*
 * Follows the summoners from their list to skills, awakening and profile, with the screens played
 * against the test's server. Points and skill boards are set in the server's record, the player
 * taps, and the result is read back from the screen, the record or the count of requests. In that
 * record summoners[0] is number 11, [1] is 1 and [2] is 2, whereas the screen names carry the
 * number itself.
 */
#include "engine/canvas/Text.h"
#include "framework/sound/sheets.h"
#include "game/common/sound/voice/Player.h"
#include "game/features/chara/View.h"
#include "game/features/summoner/Voice.h"
#include "game/http/master/master.h"
#include "game/scenes/Map/Argument.h"
#include "server/deeds.h"
#include "tests/play/party/PartyJourney.h"

namespace tests {
namespace {

using namespace Ashgrove;

// Summoner 11 has 11 points, summoner 1 has 7, summoner 2 has 3.
class Summoners : public PartyJourney {
protected:
    void openList() {
        begin("Party");
        tap("btnSummoner", "SummonerList");
    }
    std::string written(std::string_view part) { return player().find(part)->get<engine::Text>()->text(); }
    void tour() {
        openList();
        photograph("summoner_list");
        tap("summoner_1", "Summoner");
        // The voice need not have started when the scene is reached, so it is waited for, not
        // checked once.
        EXPECT_TRUE(player().waitUntil([] { return Sys::Sound::Voice::Player::IsPlaying(0); }));
        photograph("summoner_skills");
        player().tap("skill_507/btnLearn");
        photograph("summoner_learning");
        player().tap(text("common_ok"));
        player().find("learnSkillNextButton");
        picture("summoner_learned");
        player().tap("learnSkillNextButton");
        // Summoner 1 starts with 7 points and skill 507 takes 3 of them.
        EXPECT_EQ(written("txtSpNum"), "4");
        player().tap(text("summoner_info_tab_awaken"));
        photograph("summoner_awakening");
        player().tap(text("summoner_info_tab_desc"));
        photograph("summoner_profile");
    }
};

TEST_F(Summoners, ALearnedSkillShowsInTheirParty) {
    tour();
    EXPECT_THAT(own->summoners[1]->skl, testing::Contains(507));
    for (const char* step : {"btnNext", "btnPrevious"}) {
        player().tap(step);
        player().wait(0.5f);
    }
    // Three showings, of summoner 1, the next one and 1 again, but two requests: going back uses
    // what has already come.
    EXPECT_EQ(server.count("SummonerDetailInfo.do"), 2);
    back("SummonerList");
    back("Party");
    tap("party_2", "Edit");
    EXPECT_TRUE(player().sees(Common::Context::FindSummonerSkill(507)->name));
}

TEST_F(Summoners, HoldOnATallChinesePhone) {
    language = "zh";
    size = {540, 1170};
    tour();
}

TEST_F(Summoners, NothingIsSentWithoutConsentOrPoints) {
    own->summoners[2]->skl_p = 2;
    own->locks = {Server::Define::LockMenu::MISSION_SUMMONER};
    openList();
    tap("summoner_2", "Summoner");
    EXPECT_FALSE(player().sees(text("summoner_info_tab_awaken")));
    // Looking at the price and going back is the case without consent; it must send nothing.
    player().tap("skill_520/btnLearn");
    player().find("txtPointAfter");
    player().back();
    player().tap("skill_513/btnLearn");
    // The skill costs more than the 2 points there are, yet the preview stops at 0 instead of
    // going below.
    EXPECT_EQ(written("txtPointAfter"), "0");
    player().tap(text("common_ok"));
    read("summoner_info_learn_point_not_enough");
    EXPECT_EQ(server.count("SummonerSkillLearn.do"), 0);
}

TEST_F(Summoners, CallForAPlayerOnlyWhenTheyCanLearn) {
    for (const auto& summoner : own->summoners.entries()) summoner->skl_p = 0;
    begin("Party");
    EXPECT_FALSE(player().sees("goSummonerBadge"));
    tap("btnSummoner", "SummonerList");
    EXPECT_FALSE(player().sees("goSummonerBadge"));

    // The first summoner's awakening skill is made open, unlearned and free, so it can be learned
    // even with no points. The found entry is used unchecked, so the board must hold one.
    const auto& board = own->summoners[0]->lineup.entries();
    const auto awakened = std::ranges::find(board, true, &Http::SummonerSkill::SCSummonerSkillLineup::is_awaken);
    (*awakened)->is_lock = (*awakened)->is_learned = false;
    (*awakened)->need_point = 0;
    begin("Party");
    EXPECT_TRUE(player().sees("goSummonerBadge"));
}

TEST_F(Summoners, AwakenBeforeThePlayersEyesOnceTheirTrialIsWon) {
    GameServer::note(*own, GameServer::Deed::battleWon, 11, 5);
    openList();
    tap("summoner_11", "Summoner");
    player().tap(text("summoner_info_tab_awaken"));
    tap(text("summoner_info_awaken_go"), "Map.QuestList");
    player().tap("quest_9011");
    reach("Helper");
    player().tap("helper_0");
    reach("BattleQuestParty");
    player().tap("btnBattle");
    player().patience = 60;
    reach("Battle");
    // skipBattle is itself the condition: it is tried until it returns true.
    player().waitUntil(Scenes::Battle::skipBattle);
    phone->readResult();
    // Used twice. The first time nobody finishes the scene, so after a new start the map has to
    // play it again before it shows its panel.
    const auto seeAwakening = [&] {
        reach("Drama");
        player().find("buttonMenu");
        phone->skipStory();
        player().find(text("drama_summoner_awakens"));
    };
    seeAwakening();
    picture("summoner_awakens");

    begin("Menu");
    goTo(Scenes::Map::Argument());
    seeAwakening();
    player().tap("btn_next");
    reach("Map.Panel");
    EXPECT_TRUE(ZORNFW::Sound::hasSheet("bgm_map"));
}

TEST_F(Summoners, TellOfTheirSkillsOnTheWayFromHome) {
    begin("Home");
    tap("btnParty", "Party");
    tap("party_1", "Edit");
    tap("edit_skill_item", "SummonerSkillSimple");
    photograph("summoner_skill");
    back("Edit");
    back("Party");
    tap("btnSummoner", "SummonerList");
    tap("summoner_11", "Summoner");
    // The id comes from the record, so the test does not depend on which skill stands first.
    hold("skill_" + std::to_string(own->summoners[0]->lineup[0]->id), "SummonerSkillSimple");
}

TEST_F(Summoners, StayInHandWhenTheServerIsSlowOrRefuses) {
    own->pendingTutorials = {Server::Define::Tutorial::INGAME_SUMMONER_DETAIL};
    begin("Party");
    // The refused check shows a dialog; closing it must still lead on to the list.
    server.expect({.url = "IngameTutorialCheck.do", .refusal = {{1, "No."}}});
    player().tap("btnSummoner");
    tap(text("common_close"), "SummonerList");
    const auto& figure = Common::Context::FindSummoner(1)->img;
    // Holds the figure's picture back for a second, so that the page is used while it is still
    // loading.
    server.expect({.url = "bundles/" + Game::Chara::View::GetPath(figure), .times = 99, .delay = 1});
    tap("summoner_1", "Summoner");

    server.expect({.url = "SummonerAwakenInfo.do", .refusal = {{1, "No."}}});
    player().tap(text("summoner_info_tab_awaken"));
    player().tap(text("common_close"));
    server.expect({.url = "SummonerSkillLearn.do", .delay = 1});
    player().tap("skill_507/btnLearn");
    player().tap(text("common_ok"));
    // With the confirmation gone and the reply delayed by a second, the back key falls into the
    // learning itself.
    player().waitUntil([&] { return !player().sees("txtPointAfter"); });
    player().back();
    player().tap("learnSkillNextButton");
    EXPECT_EQ(phone->scene(), "Summoner") << "nobody leaves while a skill is being learned";
    EXPECT_EQ(server.count("SummonerSkillLearn.do"), 1);
}

TEST_F(Summoners, AStoredSortThatDoesNotExistIsTheFirst) {
    begin("Party");
    // Set after begin and before the list opens, for it is the list that has to put the value back
    // to 0.
    Common::Static::SummonerListSort.set(5);
    tap("btnSummoner", "SummonerList");
    EXPECT_TRUE(player().sees(text("summoner_list_sort_lv")));
    EXPECT_EQ(Common::Static::SummonerListSort.get(), 0);
}

TEST_F(Summoners, TheTutorialLearnsOneSkill) {
    own->pendingTutorials = {Server::Define::Tutorial::INGAME_SUMMONER_DETAIL};
    server.expect({.url = "Drama.do", .refusal = GameServer::Refusal{1000, "だめです。"}});
    openList();
    // The refused story leaves a dialog that has to go before the list can be sorted.
    closeDialog();
    tap("btnSort", "SortFilter");
    player().tap(text("summoner_list_sort_skillpoint"));
    tap("btnOk", "SummonerList");
    // Sorted by skill points, summoner 2 with 3 stands left of summoner 1 with 7.
    EXPECT_LT(player().find("summoner_2")->position().x, player().find("summoner_1")->position().x);
    openList();
    followUntil(player(), [&] { return server.count("IngameTutorialEnd.do") == 1; });
    EXPECT_EQ(server.count("SummonerSkillLearn.do"), 1);
    player().wait(1);
    back("SummonerList");
    player().find("btnSort");
}

TEST(SummonerVoice, HasOnlySoManyLinesOfAType) {
    using namespace Game::Summoner::Voice;
    // Numbers are filled up to three digits, 10 to 010; one past a type's lines or below zero
    // gives an empty name.
    EXPECT_EQ(Get(Type::Facility, 10), "facility_010");
    EXPECT_EQ(Get(Type::Levelup, 0), "battle_lvup_000");
    EXPECT_EQ(Get(Type::Party, 5), "");
    EXPECT_EQ(Get(Type::Start, -2), "");
}

}  // namespace
}  // namespace tests
