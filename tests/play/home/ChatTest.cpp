/*
 * Plays the chat log on a simulated phone against a test server and compares what the chat stores
 * with what the server was asked. Tests act either through the player's taps or directly on the
 * ChatManager singleton, whose store the helpers read back. Replies come in over later frames, so
 * results are awaited with waitUntil rather than read at once. Expected sizes build on the four
 * lines that openLog waits for, so a change to these opening lines shifts the numbers in the
 * tests.
 */
#include "game/features/chat/ChatManager.h"
#include "game/features/chat/Control.h"
#include "game/features/order/orders.h"
#include "game/scenes/Facility/Argument.h"
#include "tests/play/Journey.h"

namespace tests {
namespace {

using Ashgrove::Sys::Chat::ChatData;
using Ashgrove::Sys::Chat::ChatManager;

struct ChatTest : Journey {
    void openLog() {
        begin("Home");
        player().tap("btn_notice");
        // Waits for the lines as well as the label, because tests index into said() straight
        // afterwards.
        ASSERT_TRUE(player().waitUntil(
            [&] { return player().sees(Ashgrove::GetText("chat_channel_change", 1)) && said().size() == 4; }));
    }
    // Goes through the real input field and returns without waiting for a reply, so callers wait
    // on said() or on a request count.
    void say(const std::string& words) {
        player().tap("inpTalk");
        player().type(words);
        player().tap("btnSend");
    }
    // Lines without text are left out, so an index here can differ from the one in MessageList.
    // The strings are copied and stay valid while the store changes.
    static std::vector<std::string> said() {
        std::vector<std::string> all;
        for (const ChatData& line : ChatManager::Instance()->store.MessageList())
            if (!line.msg.empty()) all.push_back(line.msg);
        return all;
    }
};

TEST_F(ChatTest, PostsEveryMessageAsWrittenAndChangesChannel) {
    openLog();
    EXPECT_THAT(said()[2], testing::HasSubstr(worded("霜うさぎ", "霜雪兔")));
    // Submitted past the input field, with the next message following before any reply: 4 + 2 = 6
    // lines, in the order of sending.
    ChatManager::Instance()->SubmitMessage("first");
    // Holds a tag and a placeholder, so any markup or formatting step on the way would alter it.
    say("<b>{0}</b>");
    EXPECT_TRUE(player().waitUntil([&] { return said().size() == 6; }));
    EXPECT_EQ(said()[4], "first");
    EXPECT_EQ(said()[5], "<b>{0}</b>");
    picture("chat_log");

    player().tap("inpCh");
    player().type("7");
    player().press(engine::Key::Return);
    // Accepts any channel above 1, not just the 7 that was typed.
    EXPECT_TRUE(player().waitUntil([&] { return ChatManager::Instance()->Channel() > 1; }));
    player().tap("btn_back");
    player().tap("btnMenu");
    reach("Menu");
    // Counted only once Menu is reached, so the last polls of the closing log do not spoil the
    // comparison.
    const int polls = server.count("chat/Chat.do");
    player().wait(8);
    EXPECT_EQ(server.count("chat/Chat.do"), polls) << "nobody asks while no screen shows the chat";
}

TEST_F(ChatTest, OthersGoOnTalking) {
    openLog();
    // Each step of the game clock has to bring exactly one more line: 4 + 1 = 5, then 6.
    for (const size_t lines : {5u, 6u}) {
        game.clock.pass(300);
        EXPECT_TRUE(player().waitUntil([&] { return said().size() == lines; }));
    }
    EXPECT_NE(said()[4], said()[5]);
    EXPECT_GT(ChatManager::Instance()->store.MessageList().back().msg_ts, 0) << "also when the system tells of them";
}

TEST_F(ChatTest, KeepsAMessageOverANewEntry) {
    openLog();
    player().frame = 0.25f;
    player().patience = 90;
    // Four refused polls make the client enter the chat anew. The message has to outlast that and
    // be sent afterwards; the count of 2 is the entry by openLog plus this one.
    server.expect({.url = "chat/Chat.do", .times = 4, .refusal = GameServer::Refusal{1, "No."}});
    say("still here");
    EXPECT_TRUE(player().waitUntil([&] { return said().back() == "still here"; }));
    EXPECT_EQ(server.count("chat/ChatStart.do"), 2);
}

TEST_F(ChatTest, AMessageWhoseReplyIsLostIsSaidOnceAndOneThatIsUnderWayOutlivesTheLog) {
    openLog();
    player().frame = 0.25f;
    player().patience = 90;
    server.expect({.url = "chat/Chat.do", .drop = true});
    say("once");
    EXPECT_TRUE(player().waitUntil([&] { return said().back() == "once"; }));
    // 4 + 1 = 5; a message stored again by the repeated request would make it 6.
    EXPECT_THAT(said(), testing::SizeIs(5));

    // The held-back reply keeps a request under way while "second" is written and the log is
    // closed. Both still have to arrive: 5 + 2 = 7.
    server.expect({.url = "chat/Chat.do", .delay = 0.5});
    const int polls = server.count("chat/Chat.do");
    say("first");
    ASSERT_TRUE(player().waitUntil([&] { return server.count("chat/Chat.do") > polls; }));
    say("second");
    player().tap("btn_back");
    EXPECT_TRUE(player().waitUntil([&] { return said().back() == "second"; }));
    EXPECT_THAT(said(), testing::SizeIs(7));
}

TEST_F(ChatTest, OpensAWritersCardAndASummonedDevilAndGoesOn) {
    openLog();
    for (const auto& [what, scene] : {std::pair{"user_btn", "PlayerSimple"}, {"btn_gacha_devil", "DevilSimple"}}) {
        player().tap(what);
        reach(scene);
        // The notice button is disabled while a card covers Home and has to be enabled again on
        // return.
        EXPECT_FALSE(Ashgrove::Game::Chat::Control::IsEnableNoticeBtn());
        player().back();
        reach("Home");
        EXPECT_TRUE(Ashgrove::Game::Chat::Control::IsEnableNoticeBtn());
    }
    say("afterwards");
    player().find("afterwards");

    for (const char* typed : {"1", "-4"}) {
        player().tap("inpCh");
        player().press(engine::Key('a'), false, true);
        player().type(typed);
        player().press(engine::Key::Return);
        player().wait(1);
    }
    EXPECT_EQ(server.count("chat/ChatChannelChange.do"), 0) << "a fixed channel stays";
    player().back();
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees("inpTalk"); }));
    // Had Home heard the same key press too, a dialog with a cancel button would be showing.
    EXPECT_FALSE(player().sees(text("common_cancel"))) << "the back key was the log's alone";
}

TEST_F(ChatTest, TakesTheServersChannelAfterANewEntry) {
    openLog();
    ChatManager::Instance()->ChooseChannel(7);
    // Without having reached 7 first, finding channel 1 at the end would prove nothing.
    ASSERT_TRUE(player().waitUntil([&] { return ChatManager::Instance()->Channel() == 7; }));
    player().frame = 0.25f;
    player().patience = 90;
    server.expect({.url = "chat/Chat.do", .times = 4, .refusal = GameServer::Refusal{1, "No."}});
    EXPECT_TRUE(player().waitUntil([&] { return ChatManager::Instance()->Channel() == 1; }));
}

TEST_F(ChatTest, WhatWaitsIsNotTheNextAccounts) {
    using Orders = Ashgrove::Game::Order::Model;
    begin("Menu");
    // Menu shows no chat, so the message is still waiting when the account changes, as is the
    // order pushed next.
    ChatManager::Instance()->SubmitMessage("a secret");
    Orders::Push({std::make_shared<Ashgrove::Http::Mission::SCOrder>()});
    ASSERT_TRUE(Orders::Peek());

    const auto other = game.addSeasonedPlayer();
    Ashgrove::Common::Static::ReturnTitle();
    reach("Title");
    Ashgrove::Common::Static::SaveAccount(other->account, other->uuid, other->transferId);
    // Leads from the login straight to Facility, so no other screen gets to handle the orders.
    Ashgrove::Scenes::Title::Control::afterLogin = [] { goTo(Ashgrove::Scenes::Facility::Argument()); };
    player().tap("btnStart");
    reach("Facility");
    EXPECT_FALSE(Orders::Peek());
    // The result is not checked: the wait only leaves time for polls with which a leftover message
    // would have gone out.
    player().waitUntil([&] { return server.count("chat/Chat.do") > 1; });
    EXPECT_THAT(said(), testing::SizeIs(4));
}

TEST_F(ChatTest, StoresEachLineOnceAndNoMoreThanItHasRoomFor) {
    using Line = Ashgrove::Http::Chat::SCChatData;
    begin("Menu");
    Ashgrove::Sys::Chat::Store store;
    int told = 0;
    store.OnMessageUpdated.add([&] { ++told; });
    const auto line = [](int64_t uid, int type = 0, std::string words = {}) {
        return std::make_shared<Line>(Line{.uid = uid, .msg = words, .msg_type = type});
    };
    // The null, the repeated uid 1 and the types 3 and -1 are dropped, which leaves uids 1 and 4.
    // Listeners are told once for the whole batch, and not at all for the next one, which brings
    // nothing new. The malformed parts of the last text end up as blanks in the sentence.
    store.AddMessage({line(1), nullptr, line(1), line(2, 3), line(3, -1), line(4, 1, "id:1:2,ahche:9,id")}, 1);
    store.AddMessage({line(1)}, 1);
    ASSERT_EQ(std::pair(store.MessageList().size(), told), std::pair(size_t(2), 1));
    EXPECT_EQ(store.MessageList()[1].msg, Ashgrove::GetText("chat_get_devil", "", "", "", ""));
    // Adds capacity + 1 lines, uids 10 to 10 + capacity. The oldest go first, so 11 is in front
    // and exactly capacity lines remain.
    for (int64_t uid = 10; uid <= 10 + int64_t(store.capacity); ++uid) store.AddMessage({line(uid)}, 1);
    EXPECT_EQ(store.MessageList().front().uid, 11);
}

TEST_F(ChatTest, ShowsHowANewLineBegins) {
    begin("Home");
    // Nine digits and an emoji of several bytes: the preview has to drop the emoji whole and not
    // cut through it.
    Ashgrove::Http::Chat::SCChatData line{.uid = 99, .user = "Ashe", .msg = "123456789😀"};
    ChatManager::Instance()->store.AddMessage({std::make_shared<decltype(line)>(line)}, 1);
    EXPECT_TRUE(player().find("123456789..."));
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees("123456789..."); }));
}

}  // namespace
}  // namespace tests
