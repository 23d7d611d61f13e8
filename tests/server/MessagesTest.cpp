/*
 * Plays the client against a running server and checks both the replies and the player's state
 * behind them, from parties, stories and items to the arena, lessons and moving accounts. A test
 * usually writes the state it needs straight into the player, sends requests in the order a client
 * would, and compares the outcome; the clock is moved by hand where days or seasons matter. The
 * last two tests put other servers in place of the usual one, to see that what was answered is
 * still there after a restart or a kill.
 */
#include <sys/wait.h>

#include <csignal>

#include "framework/common/server/ResCode.h"
#include "game/features/party/Model.h"
#include "game/http/define/Facility.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/devil/messages.h"
#include "game/http/drama/messages.h"
#include "game/http/facebook/messages.h"
#include "game/http/facility/messages.h"
#include "game/http/home/messages.h"
#include "game/http/item/messages.h"
#include "game/http/map/messages.h"
#include "game/http/party/messages.h"
#include "game/http/pvp/messages.h"
#include "game/http/setting/messages.h"
#include "game/http/society/messages.h"
#include "game/http/tutorial/messages.h"
#include "game/http/user/messages.h"
#include "server/arena.h"
#include "server/battles.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/society.h"
#include "server/stamina.h"
#include "server/summoners.h"
#include "tests/server/SeasonedClient.h"

using namespace Ashgrove::Http;
using testing::ElementsAre;
namespace Code = Ashgrove::Server::Define::ResCode;
namespace Step = Ashgrove::Server::Define::Tutorial;

namespace {

// The price is what one garnet brings when sold, so that 3 sold are worth 120 macca.
constexpr int garnet = 7100, garnetPrice = 40;

class Messages : public Ashgrove::Http::SeasonedClient {
protected:
    int64_t devilAt(size_t place) const { return own->devils[place]->uniq; }
    // For messages that aren't signed, which can be sent with any number.
    std::string send(const std::string& message, int number) {
        // The number identifies the message: sending the same one again is a repetition and gets
        // the earlier reply instead of being carried out anew.
        engine::HttpExchange exchange(
            {.url = Servers::ServerRoot("sim") + message + "?_tm_=" + std::to_string(number)});
        await([&] { return !exchange.isBusy(); });
        return exchange.body();
    }

    const Array<int64_t> none;
};

// The state is prepared so that each request fails for the one reason it names. One point of AP is
// missing, so recovering AP fails at its price, while BP is full.
TEST_F(Messages, ThatAreRefusedChangeNothing) {
    const int64_t hero = own->summoners[0]->uniq, stranger = 5;
    const auto board = own->summoners[0]->lineup;
    GameServer::spend(*own, GameServer::Stamina::AP, 1);
    // One less than the 50 that more room for devils costs.
    own->cp = 49;
    own->parties[1]->is_gd = true;
    // This puts the first devil into party 3 a second time, for the battle entry further down.
    own->parties[2]->devils.entries()[2] = devilAt(0);

    const int tooLittleCp = ZORNFW::Common::Server::ResCode::CP_LESS;
    expectRefusal<User::UserRecoverApRequest>(tooLittleCp);
    expectRefusal<User::UserRecoverBpRequest>(Code::USER_POWER_FULL);
    // A name made of blanks counts as empty, and that includes the wide space.
    expectRefusal<User::UserRenameRequest>(Code::USER_NAME_EMPTY, " 　");
    expectRefusal<User::UserRenameRequest>(Code::USER_NAME_LENGTH, "123456789");
    expectRefusal<User::UserDevilDetailRequest>(Code::FRIEND_USERS_AND_CARD_NOT_MATCH, 1, devilAt(0));
    expectRefusal<Drama::DramaQuestRequest>(Code::QUEST_END_ERROR, 10303);  // which has to be fought
    expectRefusal<Drama::DramaEndRequest>(Code::PARAMETER, "tutorial/001", Array<int>{1}, Array<int>{1}, Array<int>{9});
    expectRefusal<Drama::DramaEndRequest>(Code::DATA_NOT_EXIST, "unwritten", Array<int>(), Array<int>(), Array<int>());
    expectRefusal<Devil::DevilCardCapacityUpExecRequest>(tooLittleCp);
    expectRefusal<Devil::DevilLockRequest>(Code::DATA_NOT_USERS, stranger, true);
    expectRefusal<Item::ItemUseRequest>(Code::USER_POWER_FULL, 1200, 1);
    expectRefusal<Item::ItemUseRequest>(Code::ITEM_LESS, garnet, 6);
    // A negative number would pass a mere comparison with the five garnets in stock, so it has to
    // be refused by itself.
    expectRefusal<Item::ItemUseRequest>(Code::PARAMETER, garnet, -1);
    expectRefusal<Item::ItemUseRequest>(Code::ITEM_CANNOT_USE, 8100, 1);
    expectRefusal<Item::DevilSoulUseRequest>(Code::DEVIL_SOUL_NOT_HAVE_A_NUMBER_OF_SOUL, devilAt(1), 1);
    expectRefusal<Item::SummonerSkillResetRequest>(Code::ITEM_NO_SKILL_TO_RESET, hero);
    expectRefusal<Party::PartySetRequest>(Code::PARTY_CANNOT_EDIT_GATE_PLAYING, devilAt(0), 2, 0, true);
    expectRefusal<Party::PartySetRequest>(Code::PARTY_EDIT_ERROR, devilAt(0), 1, -1, true);
    expectRefusal<Party::SummonerSkillLearnRequest>(Code::SUMMONER_SKILL_ALREADY_HAVE, hero, board[0]->id);
    // board[3] waits for board[1], which a later test learns to open it.
    expectRefusal<Party::SummonerSkillLearnRequest>(Code::SUMMONER_SKILL_MANDATORY_SKILLS_NOT_LEARNED, hero,
                                                    board[3]->id);
    expectRefusal<Party::SummonerSkillLearnRequest>(Code::SUMMONER_SKILL_POINT_SHORTAGE, hero, board[5]->id);
    expectRefusal<Party::SummonerSkillLearnRequest>(Code::SUMMONER_SKILL_UNAWARENESS, hero, board[7]->id);
    expectRefusal<Battle::BattleEntryRequest>(Code::BATTLE_START_ERROR, 99, 1, 0, 0);
    expectRefusal<Battle::BattleEntryRequest>(Code::QUEST_CHOICE_CANNOT_CHOSEN, 1, 1, 0, 3);  // who lends no devil
    expectRefusal<Battle::BattleEntryRequest>(Code::QUEST_CHOICE_CANNOT_CHOSEN, 1, 1, 0,
                                              9);  // and a stranger far above them
    expectRefusal<Battle::BattleEntryRequest>(Code::QUEST_START_CANNOT_GATE_PLAYING, 1, 1, 2, 0);
    expectRefusal<Battle::BattleEntryRequest>(Code::BATTLE_TWO_MORE_SAME_DEVILS, 1, 1, 3, 0);
    expectRefusal<Battle::BattleEntryRequest>(Code::QUEST_START_ERROR, 9011, 1, 0, 0);
    // This entry is accepted, so that the result below meets a running quest and is refused for
    // what it reports.
    ASSERT_TRUE(ask<Battle::BattleEntryRequest>(1, 1, 0, 0));
    expectRefusal<Battle::BattleResultRequest>(Code::BATTLE_ERROR, 1, 1, none, "[]", R"([{"id": 1,"num": 1}])", "[]", 1,
                                               8, 1, 300);
}

TEST_F(Messages, ArePaidOnceHoweverManyOthersComeBetween) {
    const int cp = own->cp, room = own->devilRoom;
    const std::string first = send("DevilCardCapacityUpExec.do", 1);
    // The 48 messages in between would push the first reply out of a memory that keeps just the
    // latest few.
    for (int number = 2; number < 50; ++number) send("UserInfo.do", number);
    send("DevilCardCapacityUpExec.do", 50);
    EXPECT_EQ(send("DevilCardCapacityUpExec.do", 1), first);
    // Numbers 1 and 50 are two purchases of 50 CP and 5 places each. The repeated number 1 adds
    // nothing to either sum.
    EXPECT_EQ(own->cp, cp - 100);
    EXPECT_EQ(own->devilRoom, room + 10);
}

TEST_F(Messages, KeepPartiesAndHelpers) {
    using namespace Party;
    // Puts a devil into a slot of the first party, or takes it out, and returns the places as the
    // reply shows them.
    const auto set = [&](size_t devil, int slot, bool isSet = true) {
        return ask<PartySetRequest>(devilAt(devil), 1, slot, isSet)->party->devils.entries();
    };
    // Devil 0 goes to slot 2, where devil 2 stood, so the two change places and no slot is left
    // empty.
    EXPECT_THAT(set(0, 2), ElementsAre(devilAt(2), devilAt(1), devilAt(0), devilAt(3)));
    EXPECT_THAT(set(1, 1, false), ElementsAre(devilAt(2), 0, devilAt(0), devilAt(3)));
    set(14, 1);
    // Devils 14 and 15 are of the same kind, and 14 now stands in slot 1. Its twin may not join it
    // in slot 0 but may replace it in slot 1.
    expectRefusal<PartySetRequest>(Code::PARTY_SAME_DEVIL, devilAt(15), 1, 0, true);
    EXPECT_EQ(set(15, 1)[1], devilAt(15)) << "in place of its twin";

    ask<PartyLeaderSetRequest>(2);
    ask<HelperSetRequest>(devilAt(3));
    const auto profile = ask<User::UserInfoRequest>();
    EXPECT_EQ(profile->leader->id, own->parties[1]->summoner);
    EXPECT_EQ(profile->helper->uniq, devilAt(3));

    // Asks anew at each call, since the lock on the friend changes between the checks.
    const auto friend_ = [&] { return ask<HelperRequest>(1)->helpers[1]; };
    const auto guest = ask<HelperRequest>(1)->helpers[0]->friend_;
    EXPECT_EQ(ask<User::UserDevilDetailRequest>(-1, guest->helper->uniq)->devil->id, guest->helper->id);
    const int fame = own->fame;
    const auto takeAlong = [&] { ask<Battle::BattleEntryRequest>(1, 1, 0, friend_()->friend_->user_id); };
    takeAlong();
    EXPECT_TRUE(friend_()->is_lock);
    EXPECT_GT(own->fame, fame);
    GameServer::abandonQuest(*own);
    // Giving up a quest without gains undoes the entry: the friend is free again and the fame is
    // taken back.
    EXPECT_EQ(std::pair(friend_()->is_lock, own->fame), std::pair(false, fame));
    takeAlong();
    const auto ap = [&] { return GameServer::stamina(*own, GameServer::Stamina::AP).points; };
    const int left = ap();
    // A recruit is written into the running fight. Giving up now keeps the devil, so the AP stay
    // spent and a story tells of it.
    own->state<GameServer::Fight>().recruits = {1};
    GameServer::abandonQuest(*own);
    EXPECT_EQ(ap(), left) << "the devil stays as well";
    EXPECT_EQ(ask<Map::MapRequest>()->orders.entries().back()->drama_path, "news/devil_stays/001");
    takeAlong();
    game.clock.pass(24 * 3600);
    EXPECT_FALSE(friend_()->is_lock);
}

TEST_F(Messages, TellTheStoriesOfVictoriesInTheirOrderUntilTheyAreRead) {
    // Forgets which stories are known, so that those of the two quests count as untold.
    own->knownStories = {};
    std::vector<std::string> stories;
    for (const int quest : {10202, 10203}) {
        ask<Battle::BattleEntryRequest>(quest, 1, 0, 0);
        auto& fight = own->state<GameServer::Fight>();
        // Jumps to the last wave, so that the result is accepted as a victory without playing the
        // waves before it.
        fight.wave = int(fight.encounter.waves.size());
        stories.push_back(ask<Battle::BattleResultRequest>(quest, 1, none, "[]", "", "[]", 0, 3, 1, 300)->drama);
    }
    // The test needs names that sort the other way round, or a list sorted by name would pass as
    // one in the order of the victories.
    ASSERT_GT(stories[0], stories[1]) << "not in the order of their names";
    // Asking has an effect: a story listed once isn't listed again until the next login, so each
    // call below counts.
    const auto told = [&] {
        const auto map = ask<Map::MapRequest>();
        std::vector<std::string> paths;
        for (const auto& story : map->missed) paths.push_back(story.drama_path);
        return paths;
    };
    EXPECT_EQ(told(), stories);
    EXPECT_EQ(told().size(), 0u) << "one that can't be heard is tried once a login";
    // Stands for a new login, which makes the unread stories due again.
    ++own->loginTime;
    ask<Drama::DramaEndRequest>(stories[0], Array<int>(), Array<int>(), Array<int>());
    EXPECT_THAT(told(), ElementsAre(stories[1]));
}

TEST_F(Messages, LetASummonerLearnAwakenAndForget) {
    const auto hero = GameServer::findSummoner(*own, GameServer::maleHero);
    const int points = hero->skl_p;
    own->pendingTutorials = {Ashgrove::Server::Define::Tutorial::INGAME_SUMMONER_DETAIL};
    const auto learned = ask<Party::SummonerSkillLearnRequest>(hero->uniq, hero->lineup[1]->id)->summoner;
    // One point pays for the skill, which in turn opens lineup[3].
    EXPECT_EQ(learned->skl_p, points - 1);
    EXPECT_TRUE(own->pendingTutorials.empty()) << "the lesson would spend more";
    EXPECT_FALSE(learned->lineup[3]->is_lock);

    const auto trial = [&] { return ask<Party::SummonerAwakenInfoRequest>(hero->uniq)->awaken_list[2]; };
    EXPECT_TRUE(trial()->is_lock);
    // The awakening trial stays locked until the hero has won battles; five are noted here.
    note(*own, GameServer::Deed::battleWon, hero->id, 5);
    const int quest = trial()->quest_id;
    EXPECT_THAT(ask<Party::PartyRequest>(false, quest)->limit_smn_ids.entries(), ElementsAre(hero->id));
    // Enters the trial and reports a victory. It is called again later to see whether the
    // awakening is told once more.
    const auto win = [&] {
        ask<Battle::BattleEntryRequest>(quest, 1, 0, 0);
        return ask<Battle::BattleResultRequest>(quest, 1, none, "[]", "", "[]", 0, 3, 1, 300);
    };
    const auto won = win();
    EXPECT_FALSE(won->is_read);
    EXPECT_FALSE(ask<Drama::DramaRequest>(1, won->drama)->commands.empty());
    const auto awake = won->awake_summoner;
    // The awakening itself teaches lineup[7], which can't be learned with points before it.
    ASSERT_TRUE(awake && awake->lineup[7]->is_learned);
    EXPECT_TRUE(win()->awake_summoner) << "the client was closed before the story's end";
    const auto toTell = [&] {
        return ask<Map::MapRequest>()->missed.find(&Map::SCMissedStory::drama_path, won->drama);
    };
    // Kept in a variable, because a second question in the same login would no longer list the
    // story.
    const auto missed = toTell();
    ASSERT_TRUE(missed);
    EXPECT_EQ(missed->awake_summoner->id, hero->id);
    ++own->loginTime;
    const Array<int> noAnswers;
    ask<Drama::DramaEndRequest>(won->drama, noAnswers, noAnswers, noAnswers);
    // Once the story has been heard to its end, neither the map nor another victory brings the
    // awakening back.
    EXPECT_FALSE(toTell() || win()->awake_summoner);

    const int left = hero->skl_p;
    ask<Item::SummonerSkillResetRequest>(hero->uniq);
    EXPECT_EQ(hero->skl_p, left + 1);
    // Resetting returns the one point spent on lineup[1]. The first skill and the one from the
    // awakening stay, since no points were paid for them.
    EXPECT_THAT(hero->skl.entries(), ElementsAre(hero->lineup[0]->id, hero->lineup[7]->id));
    EXPECT_EQ(own->items[4100], 1);
}

TEST_F(Messages, UseItems) {
    const int macca = own->macca;
    const auto sold = ask<Item::ItemUseRequest>(garnet, 3);
    EXPECT_EQ(sold->num, 2);
    EXPECT_EQ(own->macca - macca, sold->param1);
    // The reply is held in the loop's own initialiser, because its list would otherwise be gone
    // before the first row is read.
    for (const auto list = ask<Item::ItemListRequest>(); const auto& row : list->item_list)
        if (row.id == garnet) EXPECT_EQ(3 * row.sales, sold->param1);

    EXPECT_EQ(ask<Item::ItemUseRequest>(3200, 1)->time_awaken_comannd, game.clock.now() + GameServer::Clock::day);
    ask<Item::DevilSoulUseRequest>(devilAt(0), 12);
    EXPECT_EQ(own->devils[0]->spt, 12);

    // Plays the same battle each time, so the two amounts can differ by the item's effect alone.
    const auto expOfABattle = [&] {
        ask<Battle::BattleEntryRequest>(3, 1, 0, 0);
        return ask<Battle::BattleResultRequest>(3, 1, none, "[]", "", "[]", 0, 3, 1, 300)->reward->dbl_exp_plus;
    };
    ask<Item::ItemUseRequest>(2100, 1);
    const int boosted = expOfABattle();
    game.clock.pass(12 * 3600);
    // Twelve hours later the effect has ended. Doubling the plain amount avoids the rounding that
    // halving the boosted one could bring.
    EXPECT_EQ(2 * expOfABattle(), boosted);
}

TEST_F(Messages, SayTheTimeTheLocksAndWhatFeaturesAdd) {
    own->locks = {1, 42};
    game.onReply.push_back([](auto&, Response& reply) { reply.orders = {std::make_shared<Mission::SCOrder>()}; });
    const auto reply = ask<Devil::DevilWatchRequest>(devilAt(0));
    EXPECT_EQ(reply->server_time, game.clock.now());
    // Lock n is bit n - 1, so locks 1 and 42 give bits 0 and 41. The shift needs 64 bits, as an
    // int is too narrow for it.
    EXPECT_EQ(reply->lock_flag, (int64_t(1) << 41) + 1);
    EXPECT_EQ(reply->orders.size(), 1u);
    // The hook would otherwise add its order to later replies as well.
    game.onReply.clear();
    own->locks.clear();
    EXPECT_EQ(ask<Setting::SettingRequest>()->lock_flag, 0);
}

TEST_F(Messages, ShowAreasOpeningUntilThePlayerHasGoneOn) {
    game.addPlayer("newcomer", "device")->clearedQuests = {10204};
    Static::SaveAccount("newcomer", "device", "id");
    logIn();
    const auto opening = [&] {
        const auto map = ask<Map::MapRequest>();
        return std::ranges::count(map->dngs, true, &Map::SCDungeon::is_add);
    };
    EXPECT_EQ(opening(), 3);
    // Moves the clock on, so that the two logins don't fall into the same second.
    game.clock.stopAt(game.clock.now() + 1);
    logIn();  // the client was closed meanwhile
    EXPECT_EQ(opening(), 3);
    // The areas were shown as opening before and after the login, but a second look at the map
    // within one login means that the player has gone on.
    EXPECT_EQ(opening(), 0);
}

TEST_F(Messages, CountAnOrdersPrizeInTheBalancesOfTheSameReply) {
    namespace Deed = GameServer::Deed;
    const auto newcomer = game.addPlayer("newcomer", "device");
    newcomer->locks.clear();  // an order waits for its feature
    newcomer->level = 3;      // and the altar is raised for nothing in its lesson, which follows that on enhancing
    newcomer->pendingTutorials.erase(Ashgrove::Server::Define::Tutorial::INGAME_BUILDUP_ENHANCE);
    // Four deeds are noted before the login, whose reply then brings four finished orders at once.
    for (const auto deed : {Deed::societyVisited, Deed::questCleared, Deed::fused, Deed::enhanced})
        note(*newcomer, deed);
    Static::SaveAccount("newcomer", "device", "id");
    EXPECT_EQ(logIn()->orders.size(), 4u);

    const int macca = newcomer->macca;
    const auto reply = ask<Facility::FacilityLevelUpRequest>(Ashgrove::Server::Define::Facility::BUILDUP);
    ASSERT_EQ(reply->orders.size(), 1u);
    // Raising the altar finishes an order while its reply is being made. If the balance were
    // filled in before the prize, it would still show the old macca.
    EXPECT_EQ(reply->usr->mc, macca + reply->orders[0]->prizes[0]->num);
}

TEST_F(Messages, ListTheOrdersOfAPlayerWhoHasDoneMoreThanAreWritten) {
    // A place beyond the end of the written orders, which must neither fail nor leave the list
    // empty.
    own->states.load({{"missions", R"({"ordersDone": 99})"}});
    EXPECT_FALSE(ask<Society::MissionRequest>()->mission_list.empty());
}

TEST_F(Messages, LeadANewPlayerThroughTheFirstSteps) {
    using namespace Tutorial;
    const auto newcomer = game.addPlayer("newcomer", "device");
    Static::SaveAccount("newcomer", "device", "id");
    EXPECT_EQ(logIn()->tutorial_step, Step::INPUT_NAME);
    ask<TutorialUserCreateRequest>("Ashe", 1);
    const auto entry = ask<TutorialBattleEntryRequest>();
    EXPECT_EQ(entry->parties[0]->summoner->id, GameServer::femaleHero);
    EXPECT_EQ(logIn()->tutorial_step, Step::BATTLE) << "until it has been won";
    // Of three waves, the first two are followed by a next one; the third is closed by the result
    // instead.
    for (const int wave : {1, 2}) EXPECT_EQ(ask<TutorialBattleNextRequest>(wave, "[]")->wave_max, 3);
    const int prize = ask<TutorialBattleResultRequest>(1, "[]", 1)->first_prize->num;
    EXPECT_EQ(ask<TutorialMapRequest>()->usr->cp, 200 + prize);

    // Starts with the step reached by the map request above, so the list has one entry more than
    // the requests that follow.
    std::vector steps{newcomer->tutorialStep};
    // The request is made as the argument, so its reply has arrived and the step has moved before
    // this body notes it.
    const auto noteStep = [&](const auto&) { steps.push_back(newcomer->tutorialStep); };
    noteStep(ask<TutorialFacilityRequest>());
    noteStep(ask<TutorialSocietyRequest>());
    // The facilities are visited twice, and the step decides what a visit means: the first leads
    // from MAP to FACILITY, the second from SOCIETY to FINISH.
    noteStep(ask<TutorialFacilityRequest>());
    noteStep(ask<TutorialFinishRequest>());
    EXPECT_THAT(steps, ElementsAre(Step::MAP, Step::FACILITY, Step::SOCIETY, Step::FINISH, Step::NONE));
    expectRefusal<TutorialBattleEntryRequest>(Code::TUTORIAL_INVALID_STEP);
}

TEST_F(Messages, TeachANewPlayerWhatIsOfUse) {
    const auto newcomer = game.addPlayer("newcomer", "device");
    Static::SaveAccount("newcomer", "device", "id");
    logIn();
    const auto learn = [&](int lesson) { ask<Tutorial::IngameTutorialEndRequest>(0, lesson); };
    // Checks the reply for a lesson first, because most replies may come without one.
    const auto isDue = [](const auto& reply, int lesson) { return reply->igt && reply->igt->id == lesson; };
    learn(Step::INGAME_AUTO_BATTLE);
    EXPECT_FALSE(newcomer->locks.contains(Ashgrove::Server::Define::LockMenu::AUTO_BATTLE)) << "with no quest won yet";

    learn(Step::INGAME_GACHA);
    EXPECT_TRUE(isDue(ask<Facility::FacilityRequest>(), Step::INGAME_MAINMENU_COMP));
    learn(Step::INGAME_PARTY_EDIT);
    // Ending the lesson counts as having edited a party, though no party request was sent.
    EXPECT_EQ(tally(*newcomer, GameServer::Deed::partyEdited), 1);
    EXPECT_FALSE(isDue(ask<Facility::FacilityRequest>(), Step::INGAME_MAINMENU_COMP)) << "nothing waits there";

    learn(Step::INGAME_DEVIL_DETAIL);
    EXPECT_FALSE(isDue(ask<Party::PartyRequest>(true, 0), Step::INGAME_LEADER_EDIT)) << "the best party leads";
    // Makes party 2 the stronger one, which gives the lesson on choosing a leader something to
    // teach. Choosing it then settles the lesson.
    for (const auto& devil : membersOf(*newcomer, *newcomer->parties[1])) devil->lv = 50;
    EXPECT_TRUE(isDue(ask<Party::PartyRequest>(true, 0), Step::INGAME_LEADER_EDIT));
    ask<Party::PartyLeaderSetRequest>(2);
    EXPECT_FALSE(newcomer->pendingTutorials.contains(Step::INGAME_LEADER_EDIT));

    newcomer->locks.clear();
    learn(Step::INGAME_ARENA);
    EXPECT_FALSE(isDue(ask<Pvp::PvpRequest>(), Step::INGAME_ARENA_DEFENSE_PARTY)) << "the best summoner defends";
    // One level more makes another summoner than the defending one the best, so the advice on the
    // defence is due.
    ++newcomer->summoners[1]->level;
    EXPECT_TRUE(isDue(ask<Pvp::PvpRequest>(), Step::INGAME_ARENA_DEFENSE_PARTY));
}

TEST_F(Messages, CountAFightInTheArenaThatWasLeftAsLost) {
    using GameServer::Arena::Standing;
    const auto defender = game.addSeasonedPlayer();
    const int points = own->state<Standing>().points, coins = defender->arenaCoins;
    while (GameServer::Arena::seasonOf(game) < 1 || GameServer::Arena::eventBonus(game) == 0) game.clock.pass(86'400);
    ask<Battle::PvpBattleEntryRequest>(defender->id, 1, 0, 0, 0);
    // Two logins show that the loss is counted once: 10 points go at the first and no more at the
    // second.
    for (int login = 0; login < 2; ++login) {
        logIn();
        EXPECT_EQ(own->state<Standing>().points, points - 10);
    }
    // The defender's log has its newest entry in front, and to them the abandoned attack is one
    // they have held.
    EXPECT_EQ(defender->state<Standing>().attacks.front().attacker, own->id);
    EXPECT_TRUE(defender->state<Standing>().attacks.front().hasHeld);
    EXPECT_EQ(defender->arenaCoins, coins + 2 * 5) << "as the badge in the log says";
    EXPECT_EQ(ask<Home::HomeRequest>()->igt->prfx, "news/arena_left/");

    // It is nothing to a season that has begun since.
    ask<Battle::PvpBattleEntryRequest>(defender->id, 1, 0, 0, 0);
    game.clock.pass(7 * 86'400);
    logIn();
    GameServer::Arena::standingOf(*own);
    EXPECT_EQ(own->state<Standing>().season, 0);
    // A new season starts halfway between the old points and the first ones. Had the abandoned
    // fight still cost its 10, the result would be 5 lower.
    EXPECT_EQ(own->state<Standing>().points, (points - 10 + GameServer::Arena::firstPoints) / 2);
}

TEST_F(Messages, RankASeasonByWhatItsPlayersHadAtItsEnd) {
    using namespace GameServer::Arena;
    while (seasonOf(game) < 3) nextDay();
    const int season = seasonOf(game);
    const auto best = game.addSeasonedPlayer();
    own->state<Standing>().points = 1200;
    best->state<Standing>().points = 1500;
    // Both standings are dated to the running season, so that the points set above count for it.
    own->state<Standing>().season = best->state<Standing>().season = season;
    const auto passWeek = [&] { game.clock.pass(7 * 86'400); };
    // Switches the client to the given player, logs in and reads the place from the home screen's
    // reward.
    const auto placeOf = [&](const GameServer::Player& player) {
        Static::SaveAccount(player.account, player.uuid, player.transferId);
        logIn();
        return ask<Home::HomeRequest>()->rank_reward->rank;
    };
    passWeek();
    EXPECT_EQ(placeOf(*best), 1);
    // The best has already moved on into the new season by coming home, so the places must come
    // from what was kept at the season's end.
    EXPECT_EQ(placeOf(*own), 2) << "though the best has gone on with fewer points";
    EXPECT_EQ(ask<Pvp::PvpSeasonRankingGetRequest>(1, 99)->list.find(&Pvp::SCRank::ranking_point, 800), nullptr)
        << "who doesn't fight any more";

    passWeek();
    const auto champions = ask<Pvp::PvpHistoryRankingGetRequest>()->list;
    EXPECT_LT(champions[0]->user->usr_id, own->id);
    EXPECT_EQ(champions[1]->user->usr_id, best->id);
    EXPECT_EQ(std::pair(champions[1]->season, champions[1]->ranking_point), std::pair(season, 1500));

    // Two weeks in which the player has fought, but hasn't come home
    for (int week = 0; week < 2; ++week) {
        // Takes part in the season without a visit home, so that its reward is left waiting.
        standingOf(*own).season = seasonOf(game);
        passWeek();
    }
    // The two rewards are handed out one to a visit, and the third visit finds none.
    for (int visit = 0; visit < 3; ++visit) EXPECT_EQ(ask<Home::HomeRequest>()->tier_reward != nullptr, visit < 2);
}

TEST_F(Messages, BringAnAttackADayToTheArena) {
    // The first request lets the due attack take place, the second reads the log.
    const auto attacks = [&] {
        ask<Pvp::PvpRequest>();
        return ask<Pvp::PvpLogGetRequest>()->list.size();
    };
    const size_t before = attacks();
    nextDay();
    EXPECT_EQ(attacks(), before + 1);
    // A second visit on the same day brings no further attack.
    EXPECT_EQ(attacks(), before + 1);
    // Strengthens the defending devils, so that the next attack is sure to be held.
    for (const auto& devil : membersOf(*own, own->defence)) devil->lv = 50;
    nextDay();
    EXPECT_EQ(attacks(), before + 2);
    const GameServer::Arena::Attack& last = own->state<GameServer::Arena::Standing>().attacks.front();
    EXPECT_TRUE(last.hasHeld);
    // The attack is dated back into the player's absence rather than to the moment of the visit
    // that brought it about.
    EXPECT_LT(last.time, game.clock.now() - GameServer::Clock::hour) << "before the player has come";
}

TEST_F(Messages, LeadBackToALessonInWhichTheClientWasLost) {
    own->pendingTutorials = {Step::INGAME_GACHA, Step::INGAME_GACHA_FACILITY};
    const auto isLed = [&] {
        const auto lesson = ask<Facility::FacilityRequest>()->igt;
        return lesson && lesson->id == Step::INGAME_GACHA_FACILITY;
    };
    EXPECT_TRUE(isLed());
    ask<Tutorial::IngameTutorialEndRequest>(0, Step::INGAME_GACHA_FACILITY);
    EXPECT_FALSE(isLed());
    // The lesson ended above comes back with the login, because the larger one it belongs to is
    // still pending.
    logIn();
    EXPECT_TRUE(isLed());
    // With the outer lesson done there is nothing left to lead back to.
    own->pendingTutorials.erase(Step::INGAME_GACHA);
    EXPECT_FALSE(isLed());

    own->pendingTutorials = {Step::INGAME_PARTY_EDIT};
    logIn();
    EXPECT_FALSE(ask<Facility::FacilityRequest>()->igt) << "the party is full, so nothing is told there";
    // Empties the slot the lesson fills. The lesson is due at once, without another login.
    own->parties[0]->devils.entries()[Ashgrove::Game::Party::lessonSlot] = 0;
    EXPECT_TRUE(ask<Facility::FacilityRequest>()->igt);
}

TEST_F(Messages, MoveAnAccountByItsSocialLogin) {
    using namespace Facebook;
    // Copied before the move, which gives the account a new uuid.
    const std::string device = own->uuid;
    expectRefusal<AccountTransferFacebookRequest>(Code::DATA_NOT_EXIST, "digest", "", 2);
    ask<AccountTransferFacebookRegistRequest>("digest", device, Static::GetSecureID(own->account));
    const auto moved = ask<AccountTransferFacebookRequest>("digest", "", 2);
    EXPECT_EQ(moved->account_id, own->account);
    EXPECT_NE(moved->uuid, device);
    expectRefusal<User::UserInfoRequest>(ZORNFW::Common::Server::ResCode::DOUBLE_LOGIN);
    // The login is meant to fail, so the code is announced beforehand.
    expectedCode = ZORNFW::Common::Server::ResCode::UUID_CHECK_FAILURE;
    EXPECT_FALSE(logIn());

    const auto other = game.addSeasonedPlayer();
    Static::SaveAccount(other->account, other->uuid, other->transferId);
    EXPECT_TRUE(logIn());
    // A social login belongs to one account, so a second account can't register the same digest.
    expectRefusal<AccountTransferFacebookRegistRequest>(Code::SOCIAL_LOGIN_TAKEN, "digest", other->uuid,
                                                        Static::GetSecureID(other->account));
}

TEST_F(Messages, MoveAnAccountByItsPasswordUntilADeviceHasIt) {
    const std::string id = own->transferId, password = Static::GetPasswordDigest("secret");
    ask<AccountTransferPasswordRegistRequest>(own->account, id, password, own->uuid, Static::GetSecureID(own->account));
    Static::SetTransferPassword("secret");
    // The reply is thrown away. The password must still work afterwards, or the account would be
    // lost with it.
    ask<AccountTransferRequest>(id, password, "", 2);  // to a device that is closed before the reply
    const auto moved = ask<AccountTransferRequest>(id, password, "", 2);
    ASSERT_TRUE(moved);
    Static::SaveAccount(moved->account_id, moved->uuid, moved->transfer_id);
    EXPECT_TRUE(logIn());
    // The login from the new device, not the transfer itself, is what uses up the password.
    expectRefusal<AccountTransferRequest>(ZORNFW::Common::Server::ResCode::TRANSFER_PASSWORD_NOT_EXIST, id, password,
                                          "", 2);
    EXPECT_EQ(Static::TransferPassword(), "") << "though the account was on this device before";
}

TEST_F(Messages, GoOnWithAServerThatHasStartedAgain) {
    const auto file = folder.path / "game.json";
    game.keepIn(file);
    // Leaves enough CP for the purchase below, and the change brings it into the file.
    game.change([&] { own->cp = 120; });
    std::optional<GameServer::Game> world;
    // Declared after the world, so it is destroyed before the world its messages work on.
    std::optional<GameServer::Server> again;
    const auto restart = [&] {
        // The first server gets port 0, which leaves the choice to the system. Later ones take
        // over the port read from the old root, so that the client's address stays right.
        const int port = again ? std::stoi(again->root().substr(again->root().rfind(':') + 1)) : 0;
        // The old server has to stop before its world is replaced and before the port can be used
        // again.
        again.reset();
        world.emplace("content").keepIn(file);
        again.emplace(GameServer::Server::Options{.folder = folder.path, .port = port});
        addMessages(*again, *world);
    };
    restart();
    Servers::SetServerRoot("root", again->root() + "/socialsv/");
    logIn(3);
    ask<Battle::BattleEntryRequest>(3, 1, 0, 0);

    restart();
    const auto& kept = *world->players.at(own->account);
    EXPECT_EQ(kept.language, GameServer::Language::Chinese);
    // The fight was entered before the restart, so it must have come back from the file for its
    // result to be accepted.
    EXPECT_TRUE(ask<Battle::BattleResultRequest>(3, 1, none, "[]", "", "[]", 0, 3, 1, 300)) << "the battle is lost";

    // The reply to a payment doesn't come before the end.
    const std::string paid = send("DevilCardCapacityUpExec.do", 1000);
    restart();
    EXPECT_EQ(send("DevilCardCapacityUpExec.do", 1000), paid);
    // The player own belongs to the first game, which has seen none of this, and so still has the
    // old room. One purchase adds 5; a repetition carried out again would make it 10.
    EXPECT_EQ(world->players.at(own->account)->devilRoom, own->devilRoom + 5);
}

TEST_F(Messages, ThatWereAnsweredOutliveAServerThatIsKilled) {
    const auto file = folder.path / "game.json";
    // Enough that none of the rounds can run out of garnets to sell.
    constexpr int garnets = 100'000;
    game.keepIn(file);
    game.change([&] { own->items[garnet] = garnets; });
    const int macca = own->macca;

    // Different lengths let the kill strike at different moments of the work. The count of sold
    // garnets goes on from round to round, as the file does.
    for (int soldBefore = 0; const int milliseconds : {40, 73, 111, 157}) {
        // Through this pipe the child tells the address of its server, whose port isn't known
        // beforehand.
        int address[2];
        ASSERT_EQ(pipe(address), 0);
        const pid_t child = fork();
        if (child == 0) {
            GameServer::Game kept("content");
            kept.keepIn(file);
            GameServer::Server doomed({.folder = folder.path});
            addMessages(doomed, kept);
            // The child lives on while its server answers, until the parent kills it. The limit
            // keeps it from staying for long if the parent fails first.
            if (write(address[1], doomed.root().data(), doomed.root().size()) > 0) sleep(60);
            // Leaves without running the destructors of what was copied from the parent.
            _exit(1);
        }
        // With its own writing end open, the parent would wait forever for a child that ended
        // without writing.
        close(address[1]);
        std::string root(100, '\0');
        // A failed read gives -1, which as a size would be enormous, so it is raised to 0.
        root.resize(size_t(std::max<ssize_t>(read(address[0], root.data(), root.size()), 0)));
        close(address[0]);
        start();
        Servers::SetServerRoot("root", root + "/socialsv/");
        logIn();

        int answered = ask<Item::ItemUseRequest>(garnet, 1) != nullptr, asked = answered;
        using Time = std::chrono::steady_clock;
        for (const auto end = Time::now() + std::chrono::milliseconds(milliseconds); Time::now() < end;) {
            // At most one request is under way, so asked is either equal to answered or one ahead.
            // A request that fails leaves it ahead, and no more are sent.
            if (asked == answered && ++asked)
                Connect::Request(Item::ItemUseRequest::Create(garnet, 1),
                                 [&](const auto& reply, int, const std::string&) { answered += reply != nullptr; });
            world->step(0.0001f);
        }
        // This signal can't be caught, so the server has no chance to save anything on its way
        // out.
        kill(child, SIGKILL);
        // Waits until the child is really gone, so that nothing writes the file while it is read
        // below.
        waitpid(child, nullptr, 0);
        start();
        // The last request may have lost its reply with the server, so it is no longer waited for.
        waiting = 0;

        GameServer::Game after("content");
        after.keepIn(file);
        const GameServer::Player& again = *after.players.at(own->account);
        const int sold = garnets - again.items.at(garnet);
        EXPECT_GT(answered, 0);
        // With 12 answered and 13 asked, 12 or 13 may be sold: the last sale can have been kept
        // although its reply didn't arrive. Fewer than 12 would mean that an answered one was
        // lost.
        EXPECT_THAT(sold - soldBefore, testing::AnyOf(answered, asked));
        // Garnets and macca must agree over all rounds so far: 13 sold have to have brought
        // exactly 520.
        EXPECT_EQ(again.macca, macca + sold * garnetPrice) << "no message is carried out by half";
        soldBefore = sold;
    }
}

}  // namespace
