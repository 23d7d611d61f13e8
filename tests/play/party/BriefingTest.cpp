/*
 * Plays the briefing before a battle: choosing a helper, changing parties and their devils, and
 * starting the fight. The quest is built by hand in the fixture and handed to the scenes as an
 * argument, so a test can alter it before it opens one. A test enters either at the helper list
 * or, through openQuest, at the briefing itself without a helper. What was chosen is then checked
 * on both sides: fought() is the server's record of the battle, and remembered() reads what the
 * client keeps for the next time.
 */
#include "engine/canvas/Text.h"
#include "game/http/define/Game.h"
#include "game/scenes/BattleDungeonParty/Argument.h"
#include "game/scenes/BattleQuestParty/Argument.h"
#include "game/scenes/Helper/Argument.h"
#include "game/scenes/SpecialDungeonHelper/Argument.h"
#include "server/battles.h"
#include "server/devils.h"
#include "server/stamina.h"
#include "tests/play/party/PartyJourney.h"

namespace tests {
namespace {

using namespace Ashgrove;
namespace Numbers = Server::Define::Game;

class Briefing : public PartyJourney {
protected:
    // The members declared further down are already set up when this body runs, so area and quest
    // can be filled here.
    Briefing() {
        area->id = 7;
        quest->id = 1;
        quest->name = "真夜中の交差点";
        quest->ap = 3;
        // pty is the number of parties that the quest takes. Tests with two parties raise it
        // before they open a scene.
        quest->pty = quest->lv = quest->ctgr = 1;
        for (const int id : {101, 103, 118})
            quest->dvls.entries().push_back(std::make_shared<Http::Devil::SCDevilSimple>(id, id, 2, 3));
    }
    void openQuest() { begin(Scenes::BattleQuestParty::Argument{.dungeon = area, .quest = quest}); }
    // Starts the battle from the briefing and returns when its scene is up. It can be called again
    // in one test, as it waits for one BattleEntry.do more than were seen before.
    void fight() {
        player().tap("btnBattle");
        player().waitUntil([&] { return server.count("BattleEntry.do") > entries; });
        entries = server.count("BattleEntry.do");
        player().patience = 60;
        reach("Battle");
    }
    const GameServer::Fight& fought() { return own->state<GameServer::Fight>(); }
    // Goes once through the scenes around the briefing and ends there, with a friend as helper,
    // party 3 chosen and the spare devil in its third slot. No battle is started.
    void tour() {
        begin(Scenes::Helper::Argument{area, quest, quest->name});
        photograph("helper");
        tap("helper_3", "BattleQuestParty");  // a friend, who rests afterwards
        photograph("briefing_one");
        tap("btnInfo", "BattlePartyInfo");
        photograph("briefing_skills");
        back("BattleQuestParty");
        tap("btnChange", "BattlePartySelect");
        photograph("briefing_party_select");
        tap("party_3", "BattleQuestParty");
        tap("slots[2]", "BattleDevilSelect");
        photograph("briefing_devil_select");
        tap(iconOf(spareDevil()), "BattleQuestParty");
    }

    const std::shared_ptr<Http::Map::SCDungeon> area = std::make_shared<Http::Map::SCDungeon>();
    const std::shared_ptr<Http::Quest::SCQuestStory> quest = std::make_shared<Http::Quest::SCQuestStory>();
    // How many BattleEntry.do have been accounted for. The server's count runs on through the
    // whole test, so a battle entered without fight() has to be added by hand.
    int entries = 0;
};

TEST_F(Briefing, ThePartyThatWasChangedFightsAlsoAfterARestart) {
    tour();
    // The parties are loaded once for the whole tour; the pickers work on what is there. The
    // swapped devil has reached the server all the same.
    EXPECT_EQ(server.count("Party.do"), 1);
    EXPECT_EQ(slotsOf(2)[2], spareDevil());
    const int stamina = Game::PlayerInfo::Model::AP();
    fight();
    // Parties are numbered from 1 here and from 0 in slotsOf, so this is the party changed in
    // slotsOf(2).
    EXPECT_THAT(fought().parties, testing::ElementsAre(3));
    EXPECT_GT(fought().helper, 0);
    EXPECT_EQ(Game::PlayerInfo::Model::AP(), stamina - 3);
    EXPECT_EQ(remembered("QuestStoryID_7"), 1);
    const std::string newcomer = own->devils[12]->BD()->name;

    own->state<GameServer::Fight>() = {};  // a quest that never ended would have given the friend back
    // The friend has fought and now rests: he is still listed, but a tap only tells why he can't
    // be taken.
    begin(Scenes::Helper::Argument{area, quest, quest->name});
    photograph("helper_resting");
    player().tap("helper_3");
    read("helper_lock_msg");

    // Opens the briefing anew without naming a party. Party 3 and its new devil have to come from
    // what was remembered, and no helper from the last battle may come along.
    openQuest();
    EXPECT_TRUE(player().sees(newcomer));
    fight();
    EXPECT_THAT(fought().parties, testing::ElementsAre(3));
    EXPECT_EQ(fought().helper, 0);
}

// The tour itself is the check: it gets through only if every button can be found and tapped in
// this language and shape of screen.
TEST_F(Briefing, HoldsOnATallChinesePhone) {
    language = "zh";
    size = {540, 1170};
    tour();
}

TEST_F(Briefing, HelpersCanBeSortedAndTheirDevilsLookedAt) {
    begin(Scenes::Helper::Argument{area, quest, quest->name});
    // helper_1 is a place in the line and not a person, so each call looks up whoever stands there
    // now.
    const auto nameInLine = [&] { return player().find("helper_1/btn/person/txtName")->get<engine::Text>()->text(); };
    const std::string weakest = nameInLine();
    tap("btnSort", "SortFilter");
    player().tap(text("game_order_ascending"));
    tap("btnOk", "Helper");
    EXPECT_NE(nameInLine(), weakest);
    // The devil within the row opens its details, while the row around it picks the helper.
    tap("helper_1/btn/person/trsDevilRoot", "DevilSimple");
    back("Helper");
    tap("helper_1", "BattleQuestParty");
    tap("trsHelper", "DevilSimple");
}

TEST_F(Briefing, TwoPartiesSwapAndMayNotShareADevil) {
    quest->pty = 2;
    // Puts the same devil into both parties. The start has to stop at Party.Duplicate until one of
    // them gives it up.
    slotsOf(1)[0] = slotsOf(0)[0];
    begin(Scenes::Helper::Argument{area, quest, quest->name});
    tap("helper_0", "BattleQuestParty");
    photograph("briefing_two");
    tap("btnBattle", "Party.Duplicate");
    photograph("briefing_duplicate");
    back("BattleQuestParty");
    tap("main/goParty/btnChange", "BattlePartySelect");
    // Party 2 already stood in second place. Choosing it as the main party moves party 1 there,
    // which is why the server is sent 2, 1.
    tap("party_2", "BattleQuestParty");
    tap("main/goParty/slots[0]", "BattleDevilSelect");
    // Picking the devil that is already in the slot takes it out and leaves 0. With that the
    // parties no longer share one, and the battle can start.
    tap(iconOf(slotsOf(1)[0]), "BattleQuestParty");
    EXPECT_EQ(slotsOf(1)[0], 0);
    fight();
    EXPECT_THAT(fought().parties, testing::ElementsAre(2, 1));
}

TEST_F(Briefing, AnEmptyOrBarredMainPartyStaysHome) {
    quest->pty = 2;
    // Empties the first party and keeps its members, which are put back for the second half of the
    // test.
    const auto members = std::exchange(slotsOf(0), {0, 0, 0, 0});
    openQuest();
    player().tap("btnBattle");
    read("battle_party_empty");

    slotsOf(0) = members;
    // Gives every quest a limit that bars the summoner of the first party. It has to be in place
    // before the briefing is opened again.
    game.part<GameServer::Quests>().sources.push_back([this](GameServer::Player&, int) {
        GameServer::Encounter limited;
        limited.limit_type = Numbers::QUEST_SUMMONER_LIMIT_TYPE_DENY;
        limited.limit_smn_ids = {own->parties[0]->summoner};
        return limited;
    });
    openQuest();
    photograph("briefing_barred");
    player().tap("btnBattle");
    read("party_limit_dialog_msg");
    player().tap(text("common_close"));
    // The barred party can't get in through the second place either: picking it there is answered
    // with a message.
    tap("sub/goParty/btnChange", "BattlePartySelect");
    player().tap("party_1");
    read("party_limit_select");
    EXPECT_EQ(server.count("BattleEntry.do"), 0);
}

TEST_F(Briefing, AFullBoxOnlyWarnsAndARefusedEntryCostsNothing) {
    own->devilRoom = int(own->devils.size());
    own->locks = {Server::Define::LockMenu::BRIEFING_EDIT};
    // The server refuses an entry for this id, so the start fails after the warning has been
    // agreed to.
    quest->id = 404;
    openQuest();
    const int stamina = Game::PlayerInfo::Model::AP();
    player().tap("slots[0]");
    read("game_lock_msg");
    player().tap("btnBattle");
    read("quest_devil_full");
    player().tap(text("quest_ok"));
    // The warning has to be gone first, since the next tap is meant for the dialog of the refusal.
    player().waitUntil([&] { return !player().sees(text("quest_ok")); });
    player().tap(text("common_close"));
    tap("btnInfo", "BattlePartyInfo");
    EXPECT_EQ(Game::PlayerInfo::Model::AP(), stamina);
    // 0 stands for nothing remembered: a refused quest doesn't count as the last one played.
    EXPECT_EQ(remembered("QuestStoryID_7"), 0);
}

TEST_F(Briefing, AnUnreadStoryComesBeforeTheBattle) {
    quest->drm = "battle/tyrant/before";
    openQuest();
    player().tap("btnBattle");
    EXPECT_TRUE(player().waitUntil([&] {
        // There may be no current scene while one gives way to the next, so that is checked before
        // its name is asked.
        return ZORNFW::Scene::Manager::CurrentScene() && ZORNFW::Scene::Manager::CurrentScene()->sceneName() == "Drama";
    }));
    // The entry is sent before the story is shown, not after it.
    EXPECT_EQ(server.count("BattleEntry.do"), 1);
    reach("Battle");

    // The player has lost, and tries again.
    Sys::Scene::Manager::Back();
    reach("BattleQuestParty");
    // The first battle began without fight(), so its entry is added here; otherwise fight() would
    // take it for the new one.
    entries = 1;
    fight();
    EXPECT_EQ(server.count("Drama.do"), 1);
}

TEST_F(Briefing, WhoWasListedMayComeAndWhoCantIsSaid) {
    own->friends = {};
    begin(Scenes::Helper::Argument{area, quest, quest->name});
    tap("helper_1", "BattleQuestParty");  // a stranger, who is about as strong as the party
    // The party outgrows the stranger after he was listed. He has to be let in nevertheless,
    // because he was on offer when he was picked.
    for (auto& devil : own->devils) devil.lv += 5;
    fight();
    EXPECT_GT(fought().helper, 0);

    // As a friend he rests after a battle. The second fight still gets him, and the third start is
    // turned down with a message that leads back to the helpers.
    own->friends = {fought().helper};
    Sys::Scene::Manager::Back();
    reach("BattleQuestParty");
    fight();
    Sys::Scene::Manager::Back();
    reach("BattleQuestParty");
    player().tap("btnBattle");
    player().find(worded("この助っ人は、今は来られません。", "這位幫手現在無法前來。"));
    picture("briefing_helper_rests");
    closeDialog();
    player().back();
    reach("Helper");
}

TEST_F(Briefing, ExplainsHelpersAndThenPartiesWhichAreStillLocked) {
    using namespace Server::Define::Tutorial;
    own->pendingTutorials = {INGAME_COOP_SELECT, INGAME_BATTLE_PARTY};
    own->locks = {Server::Define::LockMenu::BRIEFING_EDIT};
    begin(Scenes::Helper::Argument{area, quest, quest->name});
    follow(INGAME_COOP_SELECT);
    EXPECT_EQ(phone->scene(), "BattleQuestParty");

    // Makes the second party the remembered one, so that the lesson has a reason to try it.
    Common::Static::Preference<int>{"QuestStoryParty1_1"}.set(own->parties[1]->summoner);
    // Only a second party that is as strong is tried.
    for (const bool isWeaker : {true, false}) {
        own->pendingTutorials = {INGAME_BATTLE_PARTY};
        slotsOf(0)[2] = 0;
        // In the first round party 1 lacks one devil and is still the stronger. In the second it
        // lacks three, so party 2 is tried.
        if (!isWeaker) slotsOf(0)[0] = slotsOf(0)[1] = 0;
        openQuest();
        if (isWeaker)
            EXPECT_TRUE(player().sees(GameServer::findDevil(*own, slotsOf(0)[0])->BD()->name))
                << "the server fills the first party";
        follow(INGAME_BATTLE_PARTY);
        ASSERT_TRUE(player().waitUntil([&] { return server.count("BattleEntry.do") == (isWeaker ? 1 : 2); }));
        EXPECT_THAT(fought().parties, testing::ElementsAre(isWeaker ? 1 : 2));
        EXPECT_NE(slotsOf(0)[2], 0);
    }
    // Party 2 fought last, yet the first party has to be the remembered one: the lesson's choice
    // isn't kept.
    EXPECT_EQ(remembered("QuestStoryParty1_1"), own->parties[0]->summoner);
}

TEST_F(Briefing, ASpecialDungeonRemembersItsOwnParty) {
    Scenes::SpecialDungeonHelper::Argument special{std::make_shared<Http::SpecialDungeon::SCDungeon>(),
                                                   std::make_shared<Http::Quest::SCQuestSpecialDungeon>()};
    // Copies only the part that both kinds of quest share. The category has to be set after this,
    // as the copy overwrites the whole base.
    static_cast<Http::Quest::SCQuestBase&>(*special.quest) = *quest;
    special.quest->ctgr = Numbers::QUEST_CATEGORY_SP_HERO;
    special.dungeon->id = 5;
    begin(special);
    tap("btnSkip", "BattleSpecialDungeonParty");
    tap("btnChange", "BattlePartySelect");
    tap("party_2", "BattleSpecialDungeonParty");
    fight();
    EXPECT_THAT(fought().parties, testing::ElementsAre(2));
    // Each kind of quest has a key of its own, so the choice made here must leave that of the
    // story quests at 0.
    EXPECT_EQ(remembered("QuestHeroParty1_1"), own->parties[1]->summoner);
    EXPECT_EQ(remembered("QuestStoryParty1_1"), 0);
    EXPECT_EQ(remembered("QuestSpDungeonID_5"), 1);

    // What the picker handed back is older than the battle.
    Sys::Scene::Manager::Back();
    reach("BattleSpecialDungeonParty");
    EXPECT_EQ(server.count("Party.do"), 2);
}

TEST_F(Briefing, TheGateDungeonTakesTwoParties) {
    const auto dungeon = std::make_shared<Http::Dungeon::SCDungeon>();
    dungeon->name = "異界の門";
    // An hour and a half from now, in milliseconds.
    dungeon->end_ts = game.clock.now() + 5'400'000;
    // One party is left where the dungeon takes two, so the start is refused. The first party is
    // remembered even though no battle came of it.
    own->parties.entries().resize(1);
    begin(Scenes::BattleDungeonParty::Argument{.dungeon = dungeon, .stage_idx = 9, .floor = 3});
    photograph("briefing_dungeon");
    player().tap("btnBattle");
    read("battle_party_empty");
    EXPECT_EQ(remembered("GateDungeonParty_1"), own->parties[0]->summoner);
}

}  // namespace
}  // namespace tests
