/*
 * Plays the arena from its lobby: the lists on its tabs, then briefing, battle and result, and the
 * notices at a season's end. A test sets up the player's standing on the server, lets the client
 * act on it and compares the two sides, because the client keeps its own copies of coins, CP and
 * PP. Where the clock is moved, that happens before begin(), so that the first replies already
 * follow the new time.
 */
#include <random>

#include "game/scenes/Pvp/Argument.h"
#include "game/scenes/Pvp/rows.h"
#include "server/deeds.h"
#include "tests/play/arena/ArenaJourney.h"
#include "tests/play/replies.h"

namespace tests {
namespace {

using namespace Ashgrove;

class Lobby : public ArenaJourney {
protected:
    // Here shows is the key of a text expected on the opened tab, which is how the helper knows
    // that the turn has worked.
    void turnTo(const char* tab, const char* shows) {
        player().tap(text(tab));
        read(shows);
    }
    // Call it once a battle has been asked for; it ends back in the lobby. The longer patience
    // stays for the rest of the test.
    void winBattle() {
        player().patience = 60;
        reach("Battle");
        // The condition is itself the action: the skip is tried again and again until the battle
        // accepts it.
        player().waitUntil([] { return Scenes::Battle::skipBattle(); });
        reach("Result");
        // The result has a varying number of steps, so whichever button is up gets tapped until
        // the lobby shows. At half a second a round, 200 rounds allow at least 100 seconds before
        // the assertion below reports the screen.
        for (int taps = 0; taps < 200 && phone->scene() != "Pvp"; ++taps) {
            player().wait(0.5f);
            if (player().sees(text("battle_result_pvp_daily_bonus_desc"))) picture("arena_result");
            // The close button is tried first, as a dialog may lie over the others. One tap a
            // round is enough, because it can change what is on screen.
            for (const std::string& button : {text("common_close"), std::string("btnNextWall"), std::string("btnNext")})
                if (phone->scene() == "Result" && player().sees(button)) {
                    player().tap(button);
                    break;
                }
            waitForReplies(player());
        }
        // A failed ASSERT returns from this helper only; the test that called it goes on.
        ASSERT_EQ(phone->scene(), "Pvp") << player().screen();
    }
    void tour() {
        begin("Pvp");
        photograph("arena");
        player().tap("btnRewardList");
        photograph("arena_rewards");
        close();
        turnTo("pvp_tab_log", "pvp_revenge_success");
        photograph("arena_log");
        turnTo("pvp_tab_ranking", "pvp_rank_unit");
        photograph("arena_ranking");
        turnTo("pvp_tab_rival", "pvp_rival_retry");
        photograph("arena_rivals");
        tap("0/fight/btn", "Pvp.Briefing");
        photograph("arena_briefing");
        back("Pvp");
        // Coming back from the briefing must restore the tab it was opened from.
        EXPECT_TRUE(player().sees(text("pvp_rival_retry")));
    }
};

TEST_F(Lobby, ShowsItsLists) { tour(); }

TEST_F(Lobby, HoldsOnATallChinesePhone) {
    language = "zh";
    size = {720, 1560};
    game.clock.pass(4 * 86'400);  // a Sunday, with its bonus
    // Read after the jump; counted from the time before it, the rest would have been over for
    // days.
    standing().rivals[2].restsUntil = game.clock.now() + GameServer::Clock::hour;
    tour();
}

TEST_F(Lobby, AsksOnceForAllButTheSeasonsBandsAndStaysOnATabThatFails) {
    const auto first = game.addSeasonedPlayer();
    first->name = "つむぎ";
    // With 9999 points this player leads the ranking, so row 0 below is theirs.
    first->state<GameServer::Arena::Standing>() = {.points = 9999, .season = GameServer::Arena::seasonOf(game)};
    begin("Pvp");
    refuse("PvpLogGet.do");
    player().tap(text("pvp_tab_log"));
    close();
    EXPECT_TRUE(player().sees("btnReload"));
    turnTo("pvp_tab_log", "pvp_log_failure");
    turnTo("pvp_tab_ranking", "pvp_rank_unit");
    tap("0/party/summoner", "SummonerSimple");
    EXPECT_EQ(player().find("txtHN")->get<engine::Text>()->text(), first->name) << "whose self it is";
    back("Pvp");
    tap("0/party/devils[0]", "DevilSimple");
    back("Pvp");
    for (int again = 0; again < 2; ++again) {
        turnTo("pvp_ranking_history", "pvp_rank_champion");
        turnTo("pvp_ranking_low", "pvp_list_empty");
    }
    turnTo("pvp_ranking_history", "pvp_rank_champion");
    tap("0/party/devils[0]", "DevilSimple");
    back("Pvp");
    turnTo("pvp_tab_pvp", "pvp_btn_reload");
    EXPECT_EQ(server.count("PvpOpponentGet.do"), 1);
    EXPECT_EQ(server.count("PvpHistoryRankingGet.do"), 1);
    // The ranking is asked for once when its tab opens and once on each of the two turns to the
    // low band, which makes 3. The history is opened three times for one request, and the two
    // devil cards need one between them.
    EXPECT_EQ(server.count("PvpSeasonRankingGet.do"), 3);
    EXPECT_EQ(server.count("UserDevilDetail.do"), 1);

    // Ages are rounded down to whole units: an hour less one tick is 59 minutes, a day less one
    // tick 23 hours. A time that lies ahead, as when two clocks disagree, counts as 0 minutes.
    constexpr int64_t now = 1'000'000'000'000, hour = GameServer::Clock::hour;
    const std::tuple<int64_t, const char*, int> ages[] = {{hour - 1, "pvp_log_ago_min", 59},
                                                          {hour, "pvp_log_ago_hour", 1},
                                                          {24 * hour - 1, "pvp_log_ago_hour", 23},
                                                          {24 * hour, "pvp_log_ago_day", 1},
                                                          {-hour, "pvp_log_ago_min", 0}};
    for (const auto& [age, key, number] : ages)
        EXPECT_EQ(Scenes::Pvp::GetStringElapsedTime(now - age, now), GetText(key, number));
}

TEST_F(Lobby, AFirstListThatWasRefusedCanBeAskedForAgain) {
    begin("Menu");
    // Set while still in the menu, because the lobby asks for its first list as it opens.
    refuse("PvpOpponentGet.do");
    goTo(Ashgrove::Scenes::Pvp::Argument());
    close();
    reach("Pvp");
    player().find(text("pvp_list_failed"));
    picture("arena_no_list");
    player().tap("btnReload");
    player().find("0/fight/btn");
    EXPECT_FALSE(player().sees(text("pvp_list_failed")));
}

TEST_F(Lobby, ANewListCostsWhatTheServerTakes) {
    const int cp = own->cp;
    const auto reload = [&](const char* button) {
        player().tap("btnReload");
        player().tap(text(button));
    };
    begin("Pvp");
    const auto first = standing().opponents;
    reload("common_ok");
    // The list fetched on entry counts as well, so 2 means that the free reload has reached the
    // server.
    player().waitUntil([&] { return server.count("PvpOpponentGet.do") == 2; });
    player().tap("btnReload");
    EXPECT_NE(standing().opponents, first);
    EXPECT_EQ(own->cp, cp);
    photograph("arena_reload");
    player().tap(text("pvp_reload_dlg_update"));
    close();
    EXPECT_EQ(own->cp, cp - 10);

    // The paid form gives way to the free one; if the server still wants CP, the player hears of it.
    standing().freeUpdateTime = game.clock.now() + 8 * GameServer::Clock::second;
    begin("Pvp");
    // The client was told of 8 seconds, and only the server knows of the added hour. Once the
    // dialog turns to its free form, common_ok appears and is tapped, yet the server takes another
    // 10 CP: 20 in all.
    standing().freeUpdateTime += GameServer::Clock::hour;
    reload("common_ok");
    read("pvp_reload_pay_updated");
    EXPECT_EQ(own->cp, cp - 20);
    EXPECT_EQ(Game::PlayerInfo::Model::amount(Game::PlayerInfo::ResourceType::CP), own->cp);
}

TEST_F(Lobby, ARivalWhoHasRestedCanBeFoughtAndAVictoryLeadsBackToTheirTab) {
    // Without PP the first tap on the fight button offers an item instead of the briefing; after
    // its use the same button leads on.
    GameServer::spend(*own, GameServer::Stamina::PP, pp());
    const int coins = own->arenaCoins;
    begin("Pvp");
    standing().rivals[2].restsUntil = game.clock.now() + 12 * GameServer::Clock::second;
    turnTo("pvp_tab_rival", "pvp_rival_retry");
    // Sits out the 12 seconds with the tab open, so the row has to become ready without being
    // fetched again.
    player().wait(12);
    player().tap("1/fight/btn");
    player().tap(text("game_fail_stamina_btn_item"));
    close();
    tap("1/fight/btn", "Pvp.Briefing");
    tap("partyViewOpponent/slots[0]", "DevilSimple");
    back("Pvp.Briefing");
    tap("btnInfo", "BattlePartyInfo");
    back("Pvp.Briefing");
    tap("btnChange", "BattlePartySelect");
    tap("party_3", "Pvp.Briefing");
    tap("partyViewPlayer/slots[2]", "DevilSelect");
    tap(iconOf(spareDevil()), "Pvp.Briefing");
    EXPECT_TRUE(player().sees(own->devils[12]->BD()->name));
    player().tap("btnBattle");
    winBattle();

    // The party picked as party_3 is parties[2]. The victory being counted for its summoner shows
    // that the change made in the briefing reached the battle.
    EXPECT_EQ(tally(*own, GameServer::Deed::battleWon, own->parties[2]->summoner), 1);
    EXPECT_EQ(own->arenaCoins, coins + 30);
    EXPECT_EQ(Game::PlayerInfo::Model::Pvp_pt(), own->arenaCoins);
    EXPECT_EQ(Game::PlayerInfo::Model::Pp(), pp());
    player().find(text("pvp_rival_retry"));
    photograph("arena_after_victory");
}

TEST_F(Lobby, ARevengeIsTriedOnceAndARefusalCostsNothing) {
    const int before = pp();
    begin("Pvp");
    turnTo("pvp_tab_log", "pvp_revenge");
    refuse("PvpBriefing.do");
    player().tap("0/fight/btn");
    close();
    // The refused briefing makes the lobby load anew. Without this wait reach() could be content
    // with the lobby that is about to go.
    player().waitUntil([&] { return server.count("Pvp.do") == 2; });
    reach("Pvp");
    tap("0/fight/btn", "Pvp.Briefing");
    refuse("PvpBattleEntry.do");
    player().tap("btnBattle");
    close();
    // The client may not deduct PP ahead of the server's consent; only the accepted entry below
    // costs 1.
    EXPECT_EQ(Game::PlayerInfo::Model::Pp(), before);
    player().tap("btnBattle");
    winBattle();
    EXPECT_EQ(pp(), before - 1);
    EXPECT_EQ(standing().attacks.front().revenge, Http::Pvp::SCLog::Won);
    EXPECT_FALSE(player().sees("0/fight/btn"));
    EXPECT_TRUE(player().sees(text("pvp_revenge_success")));
}

TEST_F(Lobby, TheThirdVictoryOfADayBringsAGiftAndARealOpponentReadsOfIt) {
    const auto other = game.addSeasonedPlayer();
    other->name = "<b>Rin</b>";
    // With a single opponent on the list, row 0 is sure to be the other player.
    standing().opponents = {other->id};
    // The count of victories belongs to a day, so both are set: with two won today, the next is
    // the third.
    standing().day = game.clock.today();
    standing().victories = 2;
    const int potions = own->items[1200];
    begin("Home");
    player().tap("btnMap");
    tap("btnPVP", "Pvp");
    // The name holds tags, which have to appear as typed and not as bold print.
    EXPECT_FALSE(player().find("summonerName")->get<engine::Text>()->style().markup);
    tap("0/fight/btn", "Pvp.Briefing");
    player().tap("btnBattle");
    winBattle();
    EXPECT_EQ(standing().points, 210);
    EXPECT_EQ(own->items[1200], potions + 1);
    EXPECT_EQ(other->state<GameServer::Arena::Standing>().attacks.front().attacker, own->id);
    back("Map.Panel");
}

TEST_F(Lobby, TheSeasonsEndIsToldAndRewardedOnce) {
    // Noted before the clock moves on a week, so that the standing belongs to a past season when
    // the lobby opens.
    standing().season = GameServer::Arena::seasonOf(game);
    game.clock.pass(7 * 86'400);
    const int cp = own->cp;
    begin("Pvp");
    player().find(text("common_close"));
    picture("season_begins");
    close();
    EXPECT_EQ(standing().points, 145);
    begin("Home");
    player().find("tier_dialog");
    player().wait(1);
    picture("season_tier");
    player().tap("tier_dialog/wall");
    player().find(text("home_season_place"));
    picture("season_place");
    EXPECT_GE(own->cp, cp + 30 + 30);
    // A negative value means that there is no past season left to tell of.
    EXPECT_LT(standing().lastSeasonsPoints, 0);
}

TEST_F(Lobby, TeachesAFreeFirstFightThenTheDefenceThenItsTabs) {
    using namespace Server::Define::Tutorial;
    own->pendingTutorials = {INGAME_ARENA,           INGAME_ARENA_DEFENSE_PARTY,   INGAME_ARENA_BATTLE_TAB,
                             INGAME_ARENA_RIVAL_TAB, INGAME_ARENA_DEFENSE_LOG_TAB, INGAME_ARENA_RANKING_TAB};
    // The defence starts with a summoner that the lesson replaces, so the comparison further down
    // proves that leaving the scene saved it.
    const int before = pp(), defender = own->defence.summoner = own->summoners[2]->id;
    begin("Pvp");
    follow(INGAME_ARENA);
    winBattle();
    EXPECT_EQ(pp(), before);
    EXPECT_EQ(Game::PlayerInfo::Model::Pp(), before);
    follow(INGAME_ARENA_DEFENSE_PARTY);
    player().tap("btn_back");
    player().waitUntil([&] { return phone->scene() == "Pvp"; });
    EXPECT_NE(own->defence.summoner, defender);
    follow(INGAME_ARENA_BATTLE_TAB);
    // Each of these lessons starts when its tab is opened, hence the tap before follow().
    for (const auto& [tab, lesson] : {std::pair("pvp_tab_rival", INGAME_ARENA_RIVAL_TAB),
                                      {"pvp_tab_log", INGAME_ARENA_DEFENSE_LOG_TAB},
                                      {"pvp_tab_ranking", INGAME_ARENA_RANKING_TAB}}) {
        player().tap(text(tab));
        follow(lesson);
    }
}

}  // namespace
}  // namespace tests
