/*
 * Plays battles from entry to outcome and checks talks with enemies, help from friends, stories,
 * defeats and the battles of the gate dungeon. A test prepares the player's record and the entry
 * reply, enters through Fight and then acts by taps, waiting on the screen between them. Replies
 * that must differ from the usual are queued with server.expect before the tap or turn that sends
 * the request. Results are read from the screen, from the client's battle model and from the
 * server's player and request counts, so figures to compare with are noted before the deed.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/http/const/records.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/master.h"
#include "server/dungeons.h"
#include "tests/play/hud/Fight.h"

namespace tests {
namespace {

using Ashgrove::Common::Context::consts;

// The place in the gate dungeon where the player meets this.
int standBefore(GameServer::Player& player, int64_t flag) {
    namespace Gate = GameServer::Gate;
    // Starts a new run, then marks the spot where it stands, so that a battle entry for this place
    // finds the flag there.
    Gate::beginRun(player, 3, 1, 2);
    Gate::Run& run = Gate::runOf(player);
    // Adds the flag to what the word holds: 0b0100 with the flag 0b0001 becomes 0b0101. The place
    // returned goes into both the request and the scene's argument.
    run.words[size_t(run.pos)] |= flag;
    return run.pos;
}

TEST_F(Fight, ADevilJoinsForAGift) {
    const size_t devils = own->devils.size();
    enterQuest(1, standOff);
    awaitCommand();
    // Read only after the command is awaited, because battle() needs a filled hud.
    const int potions = battle().model.BattleItem.front().Num;
    player().tap("btnTalk");
    readUntilSeen(worded("話しに来た", "來聊天"));
    picture("hud_talk_question");
    player().tap(worded("話しに来た", "來聊天"));
    player().find("battle_talk_feel");
    picture("hud_talk_mood");
    readUntilSeen(worded("どうぞ", "請用"));
    picture("hud_talk_trade");
    player().tap(worded("どうぞ", "請用"));
    readUntil([&] { return isAsked(); });
    // The newcomer must be counted on both sides, in the server's record and in the client's own
    // box.
    EXPECT_EQ(own->devils.size(), devils + 1);
    EXPECT_EQ(Ashgrove::Game::devilBox().DevilNum(), int(devils) + 1);
    // One of the two enemies has left to join, and the other fights on.
    EXPECT_EQ(battle().model.EnemyGroup().LiveCount(), 1);
    EXPECT_EQ(battle().model.BattleItem.front().Num, potions - 1);
    // The potion was given away in the talk, so it must not be listed as an item used in battle.
    EXPECT_TRUE(battle().model.UseItem().empty());
    EXPECT_FALSE(player().sees("btnTalk"));
}

TEST_F(Fight, AContractSettlesATalkAndRudenessEndsTheTurn) {
    enterQuest(1, standOff);
    player().tap("btnTalk");
    readUntilSeen(worded("話しに来た", "來聊天"));
    player().tap(worded("話しに来た", "來聊天"));
    // Taken in place of the gift: the contract ends the talk at once, and the enemy is gone from
    // the other side.
    player().tap("btnContract");
    picture("hud_talk_contract");
    player().tap(text("battle_contract_use_btn"));
    readUntil([&] { return isAsked(); });
    EXPECT_EQ(battle().model.EnemyGroup().LiveCount(), 1);

    // The second half needs a fresh battle, since the first talk has already taken one enemy away.
    phone.reset();
    enterQuest(1, standOff);
    player().tap("btnTalk");
    readUntilSeen(worded("戦いに来た", "來打架"));
    player().tap(worded("戦いに来た", "來打架"));
    // The rude answer costs the turn, and both enemies stay.
    readUntil([&] { return !battle().IsPlayerTurn(); });
    EXPECT_EQ(battle().model.EnemyGroup().LiveCount(), 2);
}

TEST_F(Fight, TheComputerPaysForADevilWithoutThePlayersItems) {
    enterQuest(1, standOff);
    awaitCommand();
    const size_t devils = own->devils.size();
    const int potions = own->items[1], macca = own->macca;
    player().tap("btnAuto");
    // The line names the price of 100, which is just what must be missing below, while the
    // player's stock of item 1 stays whole.
    player().find(worded("100魔貨で何か買って", "拿100魔幣去買吧"));
    picture("hud_talk_auto");
    ASSERT_TRUE(player().waitUntil([&] { return own->devils.size() > devils; }));
    EXPECT_EQ(own->items[1], potions);
    EXPECT_EQ(own->macca, macca - 100);
}

TEST_F(Fight, ATalkWithoutWordsIsOver) {
    enterQuest(1, standOff);
    // A reply that succeeds but carries no talk at all. The battle must take it as a finished talk
    // and ask for a command again.
    server.expect({.url = "BattleTalk.do", .text = R"({"res_code": 0})"});
    player().tap("btnTalk");
    player().find("battle_get_info");
    awaitCommand();
    EXPECT_EQ(server.count("BattleTalk.do"), 1);
}

TEST_F(Fight, ARefusedTalkGoesBackToTheCommands) {
    namespace Code = Ashgrove::Server::Define::ResCode;
    const auto refuse = [&](int code) {
        server.expect({.url = "BattleTalk.do", .refusal = GameServer::Refusal{code, "refused"}});
    };
    enterQuest(1, standOff);
    // Turns down the request that opens the talk, so no question is ever shown.
    refuse(Code::BATTLE_TALK_CANNOT_MORE);
    player().tap("btnTalk");
    player().tap(text("common_close"));
    awaitCommand();

    player().tap("btnTalk");
    readUntilSeen(worded("話しに来た", "來聊天"));
    // Queued only once the talk is open; any earlier, the opening request would have used it up.
    // Now it meets the player's answer.
    refuse(Code::BATTLE_TALK_DEVIL_FULL);
    player().tap(worded("話しに来た", "來聊天"));
    player().tap(text("common_close"));
    // Taps through whatever is still said after the refusal until the commands are back.
    readUntil([&] { return isAsked(); });
    EXPECT_EQ(server.count("BattleTalk.do"), 1) << "what was refused isn't asked again";
}

TEST_F(Fight, TheNextWaveWaitsForAServerThatIsAwayAndThenSlow) {
    enterQuest(1, overwhelm);
    // The two are used in order: the first request gets no answer, and the one sent after the
    // error is closed gets a late one.
    server.expect({.url = "BattleNext.do", .drop = true});
    server.expect({.url = "BattleNext.do", .delay = 1});
    fightUntil([&] { return player().sees(text("common_connect_clienterror")); });
    picture("hud_server_away");
    // The wave must not move on before the server has answered.
    EXPECT_EQ(battle().model.wave().wave, 1);
    player().tap(text("common_close"));
    awaitCommand();
    EXPECT_EQ(battle().model.wave().wave, 2);
}

TEST_F(Fight, AFriendHelpsAndIsThanked) {
    enterQuest(1, [](Entry& entry) {
        // Must come first, because standOff empties the assist queue that is filled below.
        standOff(entry);
        const auto assist = std::make_shared<Ashgrove::Http::Battle::SCAssist>();
        assist->uniq = 1;
        assist->skill = 121;
        assist->user = std::make_shared<Ashgrove::Http::User::SCUser>();
        assist->user->name = "トモ";
        // A copy of the party's first devil, so that changes to the one don't reach the other.
        assist->card = std::make_shared<Ashgrove::Http::Devil::SCDevil>(*entry.parties[0]->devils[0]);
        entry.assist_queue = {assist};
        // Puts the battle in the last of its waves.
        entry.wave = entry.wave_max = 2;
        // One who is taught about assists gets one at once.
        entry.igts = {std::make_shared<Ashgrove::Http::Tutorial::SCInGameTutorial>(411, "igt/411/")};
    });
    player().find("battle_assist_support_skill");
    const auto& enemy = *battle().model.EnemyGroup().getUnitByIndex(1);
    const int hp = enemy.HP();
    // The drop in the enemy's HP is the sign that the friend's skill has struck.
    readUntil([&] { return enemy.HP() < hp; });
    player().wait(0.3f);
    EXPECT_TRUE(player().sees("battle_assist_support_skill")) << "while the skill is seen";
    phone->keepPicture("hud_assist_comes");
    readUntilSeen("btnThank");
    picture("hud_assist_thank");
    player().tap("btn_notice");
    // A long stay in the chat, to show that the offer to thank doesn't run out beneath it.
    player().wait(9);
    player().back();
    EXPECT_TRUE(player().sees("btnThank")) << "after the chat";
    player().tap("btnTalk");
    readUntilSeen(worded("戦いに来た", "來打架"));
    // Just as long within a talk. Here the button is hidden, and it must come back when the talk
    // is over.
    player().wait(9);
    EXPECT_FALSE(player().sees("btnThank")) << "over a talk";
    player().tap(worded("戦いに来た", "來打架"));
    readUntilSeen("btnThank");
    const int fame = own->fame;
    player().tap("btnThank");
    player().find("battle_get_info");
    EXPECT_EQ(own->fame, fame + 1);
    // The 1 is the uniq given to the assist in the entry above.
    EXPECT_THAT(battle().model.getThanks(), testing::ElementsAre(1));
}

TEST_F(Fight, AWhistleBringsAFriendWithTheNextTurn) {
    constexpr int whistle = 368;
    enterQuest(10103, [](Entry& entry) {
        standOff(entry);
        // Every devil gets the whistle in its first slot and the mp to use it, so it doesn't
        // matter whose turn comes first.
        for (auto& devil : entry.parties[0]->devils) devil.skl[0]->id = whistle, devil.mp = devil.mpmx = 50;
    });
    awaitCommand();
    player().tap(Ashgrove::Common::Context::FindDevilSkill(whistle)->name);
    fightUntil([&] { return player().sees("battle_assist_support_skill"); });
    EXPECT_EQ(server.count("BattleAssistAdd.do"), 1);
}

// Also to a player of whose box nobody has said how large it is.
TEST_F(Fight, AnEnemyThatHasHadEnoughSurrenders) {
    const size_t devils = own->devils.size();
    enterQuest(10203, overwhelm);
    Ashgrove::Game::devilBox().capacity_up = nullptr;
    fightUntil([&] { return isAsked() && battle().model.wave().wave == 2; });
    auto& enemy = *battle().model.EnemyGroup().getUnitByIndex(1);
    // Leaves exactly 1 HP: an enemy with 300 gets 1 - 300 = -299. It is weakened but alive, and
    // the pass gives it the turn in which to surrender.
    enemy.incHP(1 - enemy.HP());
    player().tap("btnPass");
    readUntilSeen(worded("話を聞こう", "聽你說說"));
    picture("hud_surrender");
    player().tap(worded("話を聞こう", "聽你說說"));
    readUntilSeen(worded("どうぞ", "請用"));
    player().tap(worded("どうぞ", "請用"));
    readUntil([&] { return isAsked(); });
    EXPECT_EQ(own->devils.size(), devils + 1);
}

TEST_F(Fight, TheMoonEaterSpeaksBeforeItsBattleAndAfterIt) {
    own->locks.insert(Ashgrove::Server::Define::LockMenu::BATTLE_ASSIST);  // no call for help comes between
    enterQuest(10303, overwhelm);
    for (const char* moment : {"before", "after"}) {
        // Stops at the first page without reading it. The loop runs twice, once for the story
        // before the battle and once for the one after it.
        fightUntil(isTold);
        player().wait(2.5f);
        picture(std::string("hud_moon_eater_") + moment);
        EXPECT_FALSE(player().sees("btn_notice")) << "under what is said";
        readUntil([&] { return !isTold(); });
    }
    fightToTheEnd();
}

TEST_F(Fight, NobodySpeaksUnderAPageThatThePlayerReads) {
    own->locks.insert(Ashgrove::Server::Define::LockMenu::BATTLE_ASSIST);
    enterQuest(10303, overwhelm);
    fightUntil([&] { return isAsked(); });
    // The computer plays on while the page is open, so the battle reaches its story without the
    // player.
    player().tap("btnAuto");
    player().hold("status/unit" + std::to_string(hud()->status->items()[1]->Devil().Uniq()), 0.7f);
    reach("DevilSimple");
    // The wave with a story has come. The wait after it gives the story time to begin wrongly
    // under the page.
    EXPECT_TRUE(player().waitUntil([&] { return !battle().model.wave().drama_before.empty(); }));
    player().wait(4);
    picture("hud_page_over_story");
    EXPECT_FALSE(isTold());
    player().tap("btnClose");
    EXPECT_TRUE(player().waitUntil(isTold));
    readUntil([&] { return !isTold(); });

    player().waitUntil([&] { return player().sees("btn_notice"); });
    player().tap("btn_notice");
    // The same again for the closing story: it is due once all enemies are dead, but must wait
    // until the chat is left.
    EXPECT_TRUE(player().waitUntil([&] { return battle().model.EnemyGroup().isAllDead(); }));
    player().wait(4);
    picture("hud_chat_over_story");
    EXPECT_FALSE(isTold());
    player().back();
    EXPECT_TRUE(player().waitUntil(isTold));
    fightToTheEnd();
}

TEST_F(Fight, ADefeatIsPaidOffWhileTheCpLast) {
    // Enough for one continuation but not for two: at a cost of 100 the player has 150, and 50
    // after paying.
    own->cp = int(Ashgrove::Common::Context::consts().battle_continue_cost * 1.5);
    const auto isOver = [&] { return phone->scene() == "Battle.GameOver"; };
    enterQuest(2, [](Entry& entry) {
        for (auto& devil : entry.parties[0]->devils) devil.hp = 1;
    });
    const int cp = own->cp;
    fightUntil([&] { return player().sees("battle_fail"); });
    // Nobody taps for five seconds, and the sign of defeat must still be there.
    player().wait(5);
    picture("hud_defeat");
    EXPECT_TRUE(player().sees("LOSE"));
    EXPECT_TRUE(player().sees("battle_fail")) << "until the player has taken note";
    // fightUntil answers the sign of defeat with a tap in the middle, which leads on to the next
    // scene.
    fightUntil(isOver);
    readUntilSeen(text("battle_continue_no"));
    picture("hud_continue");
    // Going back must not count as an answer; the question is still there for the next tap.
    player().back();
    player().tap("answers[1]/button");
    readUntil([&] { return phone->scene() == "Battle"; });
    phone->keepPicture("hud_continued");
    EXPECT_FALSE(player().sees("battle_fade"));
    EXPECT_EQ(own->cp, cp - consts().battle_continue_cost);
    awaitCommand();
    EXPECT_EQ(battle().model.PlayerGroup().DeadCount(), 0);

    // Ends the second stand by hand instead of waiting for the enemies.
    battle().model.destroyParty(1);
    fightUntil(isOver);
    readUntilSeen(text("battle_continue_no"));
    player().tap("answers[1]/button");
    // What is left doesn't cover the cost, so a notice comes instead of a continuation, and the
    // server's count stays at one.
    player().find(text("master_go_short_000"));
    EXPECT_EQ(server.count("BattleContinue.do"), 1);
    player().tap(text("battle_continue_no"));
    readUntilSeen(text("battle_game_over"));
    readUntilSeen(text("battle_game_over_advice_title"));
    picture("hud_game_over");
    readUntil([&] { return !isOver(); });
    fightToTheEnd();
}

TEST_F(Fight, ThePartyStandsUpAgainInTheGateDungeon) {
    using Ashgrove::Server::Define::Tutorial::DUNGEON_BATTLE_LOSE;
    using Request = Ashgrove::Http::Battle::GateDungeonBattleEntryRequest;
    own->pendingTutorials = {DUNGEON_BATTLE_LOSE};
    // Twice the cost, so that exactly one cost is left after the party has stood up again.
    own->cp = 2 * consts().battle_continue_cost;
    const int place = standBefore(*own, Ashgrove::Game::Dungeon::MapUnitFlag::Battle);
    enter<Request>([=] { return Request::Create(place, 1, 2); }, {.type = Argument::Dungeon, .id = place},
                   [](Entry& entry) {
                       entry.is_change = false;
                       for (auto& devil : entry.parties[0]->devils) devil.hp = 1;
                       // The enemies move first and outlast the party, whose devils have 1 HP
                       // each, so the defeat comes soon.
                       for (auto& enemy : entry.enemies) enemy.agi = 999, enemy.hp = enemy.hpmx = 50000;
                   });
    fightUntil([&] { return phone->scene() == "Battle.GameOver"; });
    // The lesson on a first defeat is told before the question whether to go on, and is struck off
    // by the time that question is seen.
    readUntil(isTold);
    picture("hud_first_death");
    readUntilSeen(text("battle_continue_no"));
    EXPECT_TRUE(own->pendingTutorials.empty());
    player().tap("answers[1]/button");
    readUntil([&] { return phone->scene() == "Battle"; });
    awaitCommand();
    EXPECT_EQ(own->cp, consts().battle_continue_cost);
}

TEST_F(Fight, ASoulIsFoughtByHandAndWithoutItems) {
    using namespace Ashgrove;
    using Request = Http::Battle::GateDungeonBattleEntryRequest;
    const int place = standBefore(*own, Game::Dungeon::MapUnitFlag::SocialBattle);
    const Argument argument{.type = Argument::Dungeon,
                            .id = place,
                            .dungeonBattleType = Argument::Social,
                            .socBattleInfo = std::make_shared<Http::Dungeon::SCSocialBattleInfo>(nullptr, 109)};
    // May refer to the local argument, because enter calls this function at once, before it
    // returns.
    enter<Request>([&] { return Request::Create(argument.id, 1, 2); }, argument, overwhelm);
    player().find("battle_wave_move_social_battle");
    picture("hud_soul");
    awaitCommand();
    player().tap("btnAuto");
    // The tap on the button brings only a notice that the computer can't take over here.
    player().find(text("battle_invalid_auto_btn_tap"));
    menu("battle_item");
    // Choosing items must not open their page, so the scene stays the same. The step back then
    // closes the menu.
    EXPECT_EQ(phone->scene(), "Battle");
    player().back();
    fightUntil([&] { return player().sees("battle_win"); });
    fightToTheEnd();
}

TEST_F(Fight, OthersHitTheGatekeeperUntilTimeIsUp) {
    namespace Gate = GameServer::Gate;
    using Request = Ashgrove::Http::Battle::GateDungeonBattleEntryRequest;
    Gate::beginRun(*own, 3, 1, 2);
    Gate::Run& run = Gate::runOf(*own);
    // Walks the places from 0 to the first with the flag. The run must contain one, as nothing
    // else ends the search.
    for (run.pos = 0; !run.has(Ashgrove::Game::Dungeon::MapUnitFlag::RaidBoss);) ++run.pos;
    const Argument argument{.type = Argument::Dungeon, .id = run.pos, .dungeonBattleType = Argument::GateKeeper};
    enter<Request>([&] { return Request::Create(argument.id, 1, 2); }, argument,
                   [](Entry& entry) {
                       standOff(entry);
                       // With standOff's high HP, this defence keeps the party alive until the
                       // turns run out, and the enemy's HP keeps it from falling before then.
                       for (auto& devil : entry.parties[0]->devils) devil.pdef = devil.mdef = 30000;
                       for (auto& skill : entry.enemies[0]->skl) skill.id = 0;
                   });
    player().find("gk_turn_telop");
    picture("hud_gatekeeper_turns");
    awaitCommand();
    picture("hud_gatekeeper");
    std::string helpers;
    // Joins the entries as JSON, with a comma before each but the first: {"name": "A", "smn_id":
    // 2}, {"name": "B", "smn_id": 2}.
    for (const char* name : {"あおい", "ケイ", "ミナト", "ソラ", "ハルカ", "レン", "ツバサ", "ユキ"})
        helpers += (helpers.empty() ? R"({"name": ")" : R"(, {"name": ")") + std::string(name) + R"(", "smn_id": 2})";
    server.expect(
        {.url = "GateKeeperSupportDamage.do", .text = R"({"res_code": 0, "damage": 420, "users": [)" + helpers + "]}"});
    fightUntil([&] { return player().sees("あおい"); });
    const double begun = engine::frameTime().time;
    player().find("battle_damage_gkme");
    // Eight helpers striking one after another would take longer. The first and the last name must
    // also be on screen at once.
    EXPECT_LT(engine::frameTime().time - begun, 3);
    EXPECT_TRUE(player().sees("あおい") && player().sees("ユキ")) << "they strike together";
    player().tap("btnAuto");
    EXPECT_FALSE(player().sees("autoOn"));
    phone->keepPicture("hud_gatekeeper_coop");
    fightUntil([&] { return player().sees("battle_fail"); });
    EXPECT_TRUE(player().waitUntil([&] { return player().sees("ESCAPE"); }));
    // Taking away !IsPlayerAntecedent takes one off when the enemy moves first: with a limit of
    // 10, ten requests are expected if the player begins and nine if not.
    EXPECT_EQ(server.count("GateKeeperSupportDamage.do"),
              consts().gk_limit_turn - !battle().data.Wave.IsPlayerAntecedent);
    fightToTheEnd();
}

}  // namespace
}  // namespace tests
