#include "game/features/chat/ChatManager.h"
#include "tests/play/Journey.h"

namespace tests {
namespace {

using Ashgrove::Sys::Chat::ChatData;
using Ashgrove::Sys::Chat::ChatManager;

struct ChatTest : Journey {
    void openLog() {
        begin("Home");
        player().tap("btn_notice");
        ASSERT_TRUE(player().waitUntil([&] { return player().sees("チャンネル1に入りました") && said().size() == 4; }));
    }
    void say(const std::string& words) {
        player().tap("inpTalk");
        player().type(words);
        player().tap("btnSend");
    }
    static std::vector<std::string> said() {
        std::vector<std::string> all;
        for (const ChatData& line : ChatManager::Instance()->store.MessageList())
            if (!line.msg.empty()) all.push_back(line.msg);
        return all;
    }
};

TEST_F(ChatTest, PostsEveryMessageAsWrittenAndChangesChannel) {
    openLog();
    EXPECT_THAT(said()[2], testing::HasSubstr("霜うさぎ"));
    ChatManager::Instance()->SubmitMessage("first");
    say("<b>{0}</b>");
    EXPECT_TRUE(player().waitUntil([&] { return said().size() == 6; }));
    EXPECT_EQ(said()[4], "first");
    EXPECT_EQ(said()[5], "<b>{0}</b>");
    picture("chat_log");

    player().tap("inpCh");
    player().type("7");
    player().press(engine::Key::Return);
    EXPECT_TRUE(player().waitUntil([&] { return ChatManager::Instance()->Channel() > 1; }));
    player().tap("btn_back");
    player().tap("btnMenu");
    reach("Menu");
    const int polls = server.count("chat/Chat.do");
    player().wait(8);
    EXPECT_EQ(server.count("chat/Chat.do"), polls) << "nobody asks while no screen shows the chat";
}

TEST_F(ChatTest, KeepsAMessageOverANewEntry) {
    openLog();
    player().frame = 0.25f;
    player().patience = 90;
    server.expect({.url = "chat/Chat.do", .times = 4, .refusal = GameServer::Refusal{1, "No."}});
    say("still here");
    EXPECT_TRUE(player().waitUntil([&] { return said().back() == "still here"; }));
    EXPECT_EQ(server.count("chat/ChatStart.do"), 2);
}

TEST_F(ChatTest, ShowsHowANewLineBegins) {
    begin("Home");
    Ashgrove::Http::Chat::SCChatData line{.uid = 99, .user = "Ashe", .msg = "123456789😀"};
    ChatManager::Instance()->store.AddMessage({std::make_shared<decltype(line)>(line)}, 1);
    EXPECT_TRUE(player().find("123456789..."));
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees("123456789..."); }));
}

}  // namespace
}  // namespace tests
