/*
 * Plays the friends screen from both sides: the tabs for friends, requests received, people to
 * look for and requests sent, the cards and parties behind the rows, and two players who meet
 * through it. The rows are named after the players' ids, so listed() reads the order from the
 * screen, while own->friends and requests() give the server's view. visitEveryTab() is one long
 * story whose steps build on each other: later checks depend on who was accepted, asked or dropped
 * before.
 */
#include "game/features/social/words.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Helper/Argument.h"
#include "server/friends.h"
#include "server/people.h"
#include "tests/play/Journey.h"
#include "tests/play/lessons.h"

namespace tests {
namespace {

using testing::ElementsAre;
namespace Lesson = Ashgrove::Server::Define::Tutorial;

struct FriendsTest : Journey {
    const GameServer::FriendRequests& requests() { return own->state<GameServer::FriendRequests>(); }

    // The ids in the list, from the top.
    std::vector<int> listed() {
        player().wait(0.2f);
        std::vector<int> ids;
        // The prefix has 7 characters, so "player_12" gives 12. The digit at the end keeps out
        // images whose names only start like a row's.
        for (const auto& row : player().find("rscrV")->below<engine::Image>())
            if (const std::string& name = row->node().name(); name.starts_with("player_") && std::isdigit(name.back()))
                ids.push_back(std::stoi(name.substr(7)));
        return ids;
    }
    void carryOut(const std::string& button, bool isAsked = false) {
        player().tap(button);
        // Some buttons ask before they act; the message that common_close puts away comes in
        // either case, also after a refusal.
        if (isAsked) player().tap(text("present_confirm_ok"));
        player().tap(text("common_close"));
        player().wait(0.5f);
    }
    void searchFor(const std::string& code) {
        player().tap("inpCode");
        // Selects what is in the field, so that a second search replaces the first code instead of
        // adding to it.
        player().press(engine::Key('a'), false, true);
        player().type(code);
        player().tap("btnSearch");
    }
    void look(const std::string& what, const std::string& scene, const std::string& below) {
        player().tap(what);
        reach(scene);
        player().back();
        reach(below);
    }

    void visitEveryTab() {
        begin("Home");
        player().tap("btnFriend");
        reach("Friend");
        // At the start 1, 2 and 3 are friends, 10 and 11 have asked, and 12 has been asked.
        EXPECT_THAT(listed(), ElementsAre(2, 1, 3));
        EXPECT_TRUE(player().sees("player_2/goNew"));
        picture("friends");

        player().tap(text("friend_tab_requested"));
        picture("friends_requested");
        carryOut("player_11/btns/btn_approval");
        carryOut("player_10/btns/btn_rejection", true);
        EXPECT_TRUE(player().sees(text("friend_empty_requested")));
        EXPECT_THAT(own->friends, ElementsAre(1, 2, 3, 11));

        player().tap(text("friend_tab_search"));
        player().find("player_4");
        picture("friends_search");
        searchFor(friendCode(*own));
        player().find(text("friend_mine_id"));
        player().tap(text("common_close"));
        searchFor(friendCode(*findPlayer(*own, 9)));
        carryOut("player_9/btns/btn_request");
        EXPECT_THAT(listed(), ElementsAre(9));
        EXPECT_TRUE(player().sees("player_9/btns/btn_cancel"));
        EXPECT_EQ(server.count("FriendSearch.do"), 2) << "the player's own code isn't sent";

        player().tap(text("friend_tab_requesting"));
        EXPECT_THAT(listed(), ElementsAre(9, 12));
        carryOut("player_12/btns/btn_cancel", true);
        EXPECT_THAT(requests().sent, ElementsAre(9));

        // Asks player 4 on another screen and withdraws in the list, so the row has to know of a
        // request that it didn't send itself.
        player().tap(text("friend_tab_search"));
        player().tap("player_4/person/trsPlayerRoot");
        reach("PlayerSimple");
        player().tap(text("player_simple_request"));
        player().find(text("player_simple_requested"));
        player().wait(0.5f);
        player().back();
        reach("Friend");
        carryOut("player_4/btns/btn_cancel", true);
        EXPECT_THAT(requests().sent, ElementsAre(9));

        // Player 11 has joined with the mark of a newcomer, and 2 has lost it, since the list has
        // been seen.
        player().tap("tabs[0].tgl");
        EXPECT_THAT(listed(), ElementsAre(2, 11, 1, 3));
        EXPECT_TRUE(player().sees("player_11/goNew"));
        EXPECT_FALSE(player().sees("player_2/goNew"));
        player().tap("player_1/person/trsPlayerRoot");
        reach("PlayerSimple");
        picture("friend_card");
        player().back();
        reach("Friend");
        look("player_1/person/trsDevilRoot", "DevilSimple", "Friend");

        player().tap("player_3/btns/btn_formation");
        reach("Friend.Party");
        picture("friend_party");
        look("rimgSummoner", "SummonerSimple", "Friend.Party");
        look("slots[0]", "DevilSimple", "Friend.Party");
        player().back();
        reach("Friend");
        // Among the friends this button ends the friendship, where among the requests it withdraws
        // one.
        carryOut("player_3/btns/btn_cancel", true);
        EXPECT_THAT(listed(), ElementsAre(2, 11, 1));
        player().back();
        reach("Home");
    }
};

TEST_F(FriendsTest, AcceptsRefusesAsksAndWithdraws) { visitEveryTab(); }

TEST_F(FriendsTest, InChineseOnATallPhone) {
    language = "zh";
    size = {590, 1278};
    visitEveryTab();
}

TEST_F(FriendsTest, SortsThoseWithoutAKnownHelperAsTheLeast) {
    // One friend has a known helper, one has none and one has an unknown id. The null between them
    // has to be skipped, and a null list of requests has to count as empty.
    server.expect({.url = "Friend.do", .text = R"({"my_fid": 1, "friend_list": [
        {"user_id": 1, "lv": 5, "name": "<b>{0}</b>", "helper": {"id": 109, "lv": 3}}, null,
        {"user_id": 2, "lv": 9}, {"user_id": 3, "lv": 5, "helper": {"id": 99999, "lv": 7}}], "requested_list": null})"});
    begin("Friend");
    EXPECT_THAT(listed(), ElementsAre(2, 1, 3));
    const auto name = player().find("player_1/person/txtName")->get<engine::Text>();
    // A name is shown as it was typed: neither the tags nor {0} may be taken for formatting.
    EXPECT_TRUE(name->text() == "<b>{0}</b>" && !name->style().markup);
    // By level, 7 comes before 3, and 3 before no helper at all. By grade the unknown helper
    // counts as little as none, so 1 leads and 2 and 3 follow.
    for (const auto& [order, ids] : {std::pair{"friend_helper_lv", std::vector{3, 1, 2}},
                                     std::pair{"friend_helper_grade", std::vector{1, 2, 3}}}) {
        player().tap("btnSort");
        reach("SortFilter");
        player().tap(text(order));
        player().tap(text("common_ok"));
        reach("Friend");
        EXPECT_EQ(listed(), ids) << order;
    }

    using Ashgrove::Game::Social::timeAgo;
    // Units are cut off, not rounded: one millisecond short of an hour is 59 minutes, and one
    // short of a day is 23 hours.
    EXPECT_EQ(timeAgo(3'599'999), Ashgrove::GetText("friend_logintime_min", 59));
    EXPECT_EQ(timeAgo(3'600'000), Ashgrove::GetText("friend_logintime_hour", 1));
    EXPECT_EQ(timeAgo(86'399'999), Ashgrove::GetText("friend_logintime_hour", 23));
    EXPECT_EQ(timeAgo(86'400'000), Ashgrove::GetText("friend_logintime_day", 1));
}

TEST_F(FriendsTest, ChangesNothingUntilTheServerAgrees) {
    begin("Home");
    player().tap("btnFriend");
    player().tap("player_1/btns/btn_cancel");
    player().find(text("common_ok"));
    // Back on the question counts as a no, so nothing may be sent.
    player().back();
    player().wait(0.5f);
    EXPECT_EQ(server.count("FriendDelete.do"), 0);

    server.expect({.url = "FriendDelete.do", .refusal = GameServer::Refusal{15007, "No."}});
    carryOut("player_1/btns/btn_cancel", true);
    EXPECT_THAT(listed(), ElementsAre(2, 1, 3));

    player().tap(text("friend_tab_requested"));
    // The half second leaves time to press back while the answer is on its way, which must not
    // leave the screen.
    server.expect({.url = "FriendAccept.do", .delay = 0.5});
    player().tap("player_10/btns/btn_approval");
    player().back();
    player().tap(text("common_close"));
    player().wait(0.5f);
    EXPECT_EQ(phone->scene(), "Friend");
    EXPECT_THAT(listed(), ElementsAre(11));

    player().tap("tabs[0].tgl");
    server.expect({.url = "FriendParty.do", .refusal = GameServer::Refusal{15008, "No."}});
    carryOut("player_1/btns/btn_formation");
    // The party's screen opens in spite of the refusal, and back still leads out of it.
    reach("Friend.Party");
    player().back();
    reach("Friend");
}

TEST_F(FriendsTest, BothScreensExplainThemselves) {
    own->pendingTutorials = {Lesson::INGAME_FRIEND_LIST, Lesson::INGAME_PROFILE};
    begin("Friend");
    // Each screen has a lesson of its own, and following the first must leave the second pending.
    followUntil(player(), [&] { return own->pendingTutorials.size() == 1; });
    begin("Profile");
    followUntil(player(), [&] { return own->pendingTutorials.empty(); });
    EXPECT_TRUE(player().sees("message_0"));
}

TEST_F(FriendsTest, TwoPlayersBecomeFriendsTalkAndLendEachOtherAHelper) {
    // Both are held here, because beginAs() changes whom own points to, and the helpers of the
    // fixture act for own.
    const auto first = own, other = game.addSeasonedPlayer();
    other->name = "ミオ";
    const auto rowOf = [](const GameServer::Player& one) { return "player_" + std::to_string(one.id); };
    const auto say = [&](const std::string& words) {
        player().tap("btn_notice");
        player().tap("inpTalk");
        player().type(words);
        player().tap("btnSend");
        player().find(words);
    };
    const auto beginAs = [&](const std::shared_ptr<GameServer::Player>& one) {
        // Looked at before the phone goes, since its errors go with it.
        EXPECT_THAT(phone->errors, testing::IsEmpty());
        phone.reset();  // each has a phone of their own
        own = one;
        begin("Home");
    };
    const auto borrowsFrom = [&](const GameServer::Player& lender) {
        using namespace Ashgrove;
        const auto quest = std::make_shared<Http::Quest::SCQuestStory>();
        quest->id = 1;
        Sys::Scene::Manager::Change(Sys::Scene::Attribute::NoReturnNoAnim(Scenes::Helper::Argument{.quest = quest}));
        reach("Helper");
        player().tap(lender.name);
        reach("BattleQuestParty");
    };

    begin("Home");
    player().tap("btnFriend");
    player().tap(text("friend_tab_search"));
    searchFor(friendCode(*other));
    carryOut(rowOf(*other) + "/btns/btn_request");
    player().back();
    say("hello");

    beginAs(other);
    player().tap("btnFriend");
    player().tap(text("friend_tab_requested"));
    carryOut(rowOf(*first) + "/btns/btn_approval");
    player().back();
    say("welcome");
    player().find("hello");
    borrowsFrom(*first);

    beginAs(first);
    player().tap("btnFriend");
    reach("Friend");
    player().find(rowOf(*other) + "/goNew");
    player().back();
    player().tap("btn_notice");
    player().find("welcome");
    borrowsFrom(*other);
}

}  // namespace
}  // namespace tests
