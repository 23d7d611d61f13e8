/*
 * Sends the client's requests to a local server and checks what reaches the player, the cache and
 * the stored account. A test queues troubles with expect(), which the next replies then suffer,
 * and waits until the request has ended. Dialogs and scene changes gather in lists that are often
 * emptied while being checked, so that each round starts afresh. The count of downloads tells
 * whether master data came from the cache or from the server.
 */
#include "game/common/connect/Connect.h"

#include "engine/base/digest.h"
#include "engine/base/gzip.h"
#include "game/common/session/Session.h"
#include "game/common/settings/language.h"
#include "game/http/define/ResCode.h"
#include "game/http/friend/messages.h"
#include "game/http/load/messages.h"
#include "game/http/master/master.h"
#include "tests/game/Client.h"

using namespace Ashgrove;
using namespace Ashgrove::Http;
using GameServer::Refusal;
using testing::ElementsAre;
using testing::IsEmpty;

TEST_F(Client, RegistersLogsInAndKeepsTheMasterData) {
    auto login = logIn();
    ASSERT_TRUE(login);
    EXPECT_EQ(login->latest_version, ZORNFW::Common::Build::version);
    EXPECT_TRUE(load(login->basedata_version));
    EXPECT_EQ(downloads(), 3);
    const int id = Common::Context::master().devil.begin()[0]->id;
    EXPECT_FALSE(Common::Context::FindDevil(id)->name.empty());

    // The next start knows the player and has everything.
    const std::string account = Static::Account();
    // Starts the client anew while its files and preferences stay, so the count of downloads must
    // remain at 3.
    start();
    login = logIn();
    EXPECT_EQ(Static::Account(), account);
    EXPECT_TRUE(load(login->basedata_version));
    EXPECT_EQ(downloads(), 3);

    // A damaged file is fetched anew, and so is one whose place is taken by what can't be deleted.
    const auto file = folders.cache() / "data2.d";
    std::string packed = engine::readFile(file).value();
    // Flips one bit in the middle. The size stays the same, so only a look at the content can
    // reveal the damage.
    packed[packed.size() / 2] ^= 1;
    engine::writeFile(file, packed);
    EXPECT_TRUE(load(login->basedata_version));
    EXPECT_EQ(downloads(), 4);
    // Loading once more shows that the fresh copy was really stored.
    EXPECT_TRUE(load(login->basedata_version));
    EXPECT_EQ(downloads(), 4);
    std::filesystem::remove(file);
    // The inner folder keeps the outer one from being empty, and std::filesystem::remove() refuses
    // to delete a folder that isn't.
    std::filesystem::create_directories(file / "full");
    EXPECT_TRUE(load(login->basedata_version));
    EXPECT_EQ(downloads(), 5);
    EXPECT_THAT(scenes, IsEmpty());
    EXPECT_THAT(dialogs, IsEmpty());
}

TEST_F(Client, GetsTheWorldInItsLanguage) {
    const std::tuple<int, const char*, const char*, const char*> words[]{
        {0, "見習い召喚士", "茨の騎士", "ゲームデータを読み込めませんでした。"},
        {3, "見習召喚師", "荊棘騎士", "無法讀取遊戲資料。"},
    };
    for (const auto& [language, rank, devil, refusal] : words) {
        const auto login = logIn(language);
        EXPECT_EQ(login->rank_name, rank);
        EXPECT_EQ(login->rand_names.size(), 5u);
        EXPECT_TRUE(load(login->basedata_version));
        // The same id must give another name in the second round, so tables cached in the first
        // language may not be used for the other.
        EXPECT_EQ(Common::Context::FindDevil(106)->name, devil);
        expectedCode = Server::Define::ResCode::BASE_DATA_NOT_EXIST;
        EXPECT_FALSE(ask<GetBaseDataRequest>("data0"));
        EXPECT_THAT(std::exchange(dialogs, {}), ElementsAre(refusal));
    }
}

TEST_F(Client, DoesNotStartWithoutItsTables) {
    const auto login = logIn();
    // Wraps packed bytes as the server would send them, in base64 inside a JSON reply to the
    // request for a table.
    const auto reply = [](const std::string& packed) {
        return GameServer::Trouble{.url = "GetBaseData.do", .text = "{\"data\":\"" + engine::toBase64(packed) + "\"}"};
    };
    // The gzip data is whole but the JSON inside breaks off, so unpacking succeeds and only
    // reading fails.
    const std::string cutJson = engine::gzip("{\"dvl\":[");
    // Announces one table whose version is the MD5 of its packed bytes in hex. A test can thus
    // announce exactly what it sends, or something else.
    const auto version = [](const std::string& packed) {
        return Array<SCBDVersion>{
            std::make_shared<SCBDVersion>(SCBDVersion{"data2", engine::hex(engine::md5(packed))})};
    };

    server.expect(reply(cutJson.substr(0, 12)));  // not what was announced
    EXPECT_FALSE(load(version(cutJson)));
    EXPECT_THAT(std::exchange(scenes, {}), ElementsAre("Init"));
    EXPECT_THAT(std::exchange(dialogs, {}), ElementsAre(ZORNFW::Text::Manager::GetText("common_connect_failed")));
    // The failed load has marked the return to the first scene. Unless the mark is cleared, the
    // next failure would not lead there again.
    Static::returns() = {};
    server.expect(reply(cutJson));  // unreadable
    EXPECT_FALSE(load(version(cutJson)));
    EXPECT_THAT(std::exchange(scenes, {}), ElementsAre("Init"));
    // An unreadable table must not stay in the cache, even though its digest is the one announced.
    EXPECT_FALSE(exists(folders.cache() / "data2.d"));
    Static::returns() = {};

    // Other tables than announced are taken, and asked for again at the next start.
    const int before = downloads();
    for (int start = 0; start < 2; ++start) {
        // The digest of this table can't be "older", but the table can be read, so the load
        // succeeds. Since the stored file never matches the announced version, the second start
        // fetches it again, which makes two downloads.
        server.expect(reply(engine::gzip("{}")));
        EXPECT_TRUE(load(version("older")));
    }
    EXPECT_EQ(downloads(), before + 2);

    // A name that leads out of the cache is passed over, and so is a missing entry.
    EXPECT_TRUE(load({nullptr, std::make_shared<SCBDVersion>(SCBDVersion{"../data", "1"})}));
    EXPECT_TRUE(load({}));
}

TEST_F(Client, ForgetsTheMasterDataWhenTold) {
    const auto login = logIn();
    BaseData::SaveBaseDataVersionType(login->basedata_version);
    // Saving the same list twice must not put its names in twice.
    BaseData::SaveBaseDataVersionType(login->basedata_version);
    EXPECT_EQ(preferences->text("basedata_type_list"), "data1,data2,data3");
    load(login->basedata_version);
    BaseData::RemoveBaseDataCaches();
    EXPECT_FALSE(exists(folders.cache() / "data1.d"));
    load(login->basedata_version);
    // Three tables were fetched before the caches were removed and three after.
    EXPECT_EQ(downloads(), 6);
}

TEST_F(Client, TellsThePlayerWhatGoesWrongAndTriesAgain) {
    // Each row pairs a trouble with the text that the player should see. A lost connection, a
    // reply cut short, one that isn't JSON and an empty object all count as the same client error.
    // The last row has no trouble, because there the test aborts the message itself.
    const std::tuple<GameServer::Trouble, const char*> troubles[]{
        {{.drop = true}, "common_connect_clienterror"},     {{.cut = true}, "common_connect_clienterror"},
        {{.text = "<html>"}, "common_connect_clienterror"}, {{.text = "{}"}, "common_connect_clienterror"},
        {{.delay = 0.3}, "common_connect_timeout"},         {GameServer::Trouble{}, "common_connect_abort"},
    };
    for (const auto& [trouble, text] : troubles) {
        const size_t players = game.players.size();
        server.expect(trouble);
        Servers::SetServerRoot("sim", server.root() + "/socialsv/");
        const auto message = RegistAccountRequest::Create(2, "JP", 0);
        std::shared_ptr<RegistAccountResponse> answer;
        Connect::Request(message, [&](const std::shared_ptr<RegistAccountResponse>& reply) { answer = reply; });
        world->step(0.001f);
        // Jumps 6 s ahead in world time while the server holds its reply back for 0.3 s, so the
        // timeout is reached without a long wait.
        if (trouble.delay > 0) world->step(6);
        // Compares with a std::string, since comparing two char pointers would compare their
        // addresses.
        if (text == std::string("common_connect_abort")) message->Abort();
        await([&] { return answer && waiting == 0; });
        EXPECT_THAT(std::exchange(dialogs, {}), ElementsAre(ZORNFW::Text::Manager::GetText(text)));
        // The request goes out more than once, yet only one account may come of it, even if the
        // first try had reached the server.
        EXPECT_EQ(game.players.size(), players + 1);
        EXPECT_TRUE(game.players.contains(answer->account_id));
    }
}

TEST_F(Client, PromisesToAskAgainOnlyWhenItDoes) {
    // Both the first try and its repetition fail. The first failure shows a dialog although
    // dialogs are disabled, and the final one only hands its text to the callback.
    server.expect({.times = 2, .text = "{}"});
    Servers::SetServerRoot("sim", server.root() + "/socialsv/");
    std::string end;
    Connect::Request(RegistAccountRequest::Create(2, "JP", 0),
                     [&](const auto&, int, const std::string& message) { end = message; }, {.isDisableDialog = true});
    await([&] { return !end.empty(); });
    EXPECT_THAT(dialogs, ElementsAre(ZORNFW::Text::Manager::GetText("common_connect_clienterror")));
    EXPECT_EQ(end, ZORNFW::Text::Manager::GetText("common_connect_failed"));
}

// Nobody waits for them over the title or hears what became of them, and none is sent again.
TEST_F(Client, LeavesTheMessagesOfAPlayerBehindWhoGoesToTheTitle) {
    logIn();
    // Covers three stages that a message can be in when the player leaves: its connection is lost,
    // it is refused, or its reply is still on the way.
    const GameServer::Trouble troubles[]{{.drop = true}, {.refusal = Refusal{-4, "Maintenance"}}, {.delay = 0.3}};
    for (const auto& trouble : troubles) {
        server.expect(trouble);
        const auto message = Friend::FriendRequest::Create();
        int calls = 0;
        // Adds 1 for a call without a reply and 100 for one with it, so a total of 1 means exactly
        // one call, and that without a reply.
        Connect::Request(message, [&](const auto& reply) { calls += reply ? 100 : 1; });
        world->step(0.001f);
        Static::ReturnTitle();
        Static::returns().isReturnTitle = false;  // the title is there
        world->step(0.001f);
        EXPECT_TRUE(message->isEnded());
        EXPECT_EQ(waiting, 0);
        EXPECT_EQ(calls, 1);
        EXPECT_THAT(std::exchange(dialogs, {}), IsEmpty());
    }
}

TEST_F(Client, FindsAServerThatWasAway) {
    // This server runs only to find a free port. Once it is closed nobody answers there, which is
    // what the client meets first.
    std::optional<GameServer::Server> other(std::in_place, GameServer::Server::Options{.folder = folder.path});
    const std::string root = other->root();
    other.reset();
    Servers::SetServerRoot("sim", root + "/socialsv/");
    std::shared_ptr<RegistAccountResponse> answer;
    Connect::Request(RegistAccountRequest::Create(2, "JP", 0),
                     [&](const std::shared_ptr<RegistAccountResponse>& reply) { answer = reply; });
    // Two dialogs mean that the client has tried at least twice in vain before the server comes
    // back.
    await([&] { return dialogs.size() > 1; });
    other.emplace(
        GameServer::Server::Options{.folder = folder.path, .port = std::stoi(root.substr(root.rfind(':') + 1))});
    addMessages(*other, game);
    await([&] { return answer != nullptr; });
    EXPECT_EQ(dialogs.front(), ZORNFW::Text::Manager::GetText("common_connect_clienterror"));
}

TEST_F(Client, HearsOfEveryRefusalOnce) {
    // Sends one request that is refused with the code, checks that its callback runs once and
    // without a reply, and returns the dialogs shown meanwhile.
    const auto refused = [&](int code, Connect::Options options) {
        server.expect({.refusal = Refusal{code, "Maintenance"}});
        Servers::SetServerRoot("sim", server.root() + "/socialsv/");
        int calls = 0;
        const auto message = RegistAccountRequest::Create(2, "JP", 0);
        Connect::Request(
            message,
            [&](const auto& reply, int result) {
                EXPECT_FALSE(reply);
                EXPECT_EQ(result, code);
                ++calls;
            },
            options);
        await([&] { return message->isEnded(); });
        EXPECT_EQ(calls, 1);
        return std::exchange(dialogs, {});
    };
    expectedCode = -4;
    EXPECT_THAT(refused(-4, {}), ElementsAre("Maintenance"));
    EXPECT_THAT(refused(-4, {.isDisableDialog = true}), IsEmpty());
    // A listed code silences its dialog for requests in general, the option only for its own. The
    // callback hears of the refusal either way, and taking the code off the list brings the dialog
    // back.
    Common::Connect::AddDisableDialogResCode(-4);
    EXPECT_THAT(refused(-4, {}), IsEmpty());
    EXPECT_THAT(refused(-4, {.isDisableDialog = true}), IsEmpty());
    Common::Connect::RemoveDisableDialogResCode(-4);
    EXPECT_THAT(refused(-4, {.indicator = false}), ElementsAre("Maintenance"));
    EXPECT_EQ(waiting, 0);
}

TEST_F(Client, TakesInWhatComesWithEveryReply) {
    std::vector<std::string> stories;
    Connect::onOrders.add([&](const auto& orders) { stories.push_back(orders[0]->drama_path); });
    int locks = 0;
    // The hooks are static and write to local variables, so they are cleared before the test ends.
    Connect::onLock.add([&] { ++locks; });
    // Starts from no locks. The first reply changes the flag to 3, the second repeats it, so only
    // one event is due.
    Common::Context::UpdateLockFlag(0);
    Servers::SetServerRoot("sim", server.root() + "/socialsv/");
    for (const char* text :
         {R"({"client_wait":0.01,"server_time":1500000000000,"lock_flag":3,"orders":[{"drama_path":"a"}]})",
          R"({"lock_flag":3})", R"({"res_code":0})"}) {
        server.expect({.text = text});
        ASSERT_TRUE(ask<Load::LoadInfoRequest>(0));
    }
    EXPECT_THAT(stories, ElementsAre("a"));
    EXPECT_EQ(locks, 1);
    // The flag is a set of bits: 3 is 1 + 2, so lock 2 is on. The third reply doesn't mention the
    // flag and leaves it as it was.
    EXPECT_TRUE(Common::Context::IsLock(2));
    // Server time comes in milliseconds. Dividing by 1000 drops the few that have passed since the
    // reply.
    EXPECT_EQ(ZORNFW::Common::Time::Manager::clientTime() / 1000, 1500000000);
    EXPECT_EQ(ZORNFW::Http::Request::waitTime, 0);
    server.expect({.text = R"({"client_wait":60})"});
    ask<Load::LoadInfoRequest>(0);
    // Puts the wait back to 0 while reading it, or later requests would be held up.
    EXPECT_EQ(std::exchange(ZORNFW::Http::Request::waitTime, 0), 60);
    Connect::onOrders.clear();
    Connect::onLock.clear();
    Common::Context::UpdateLockFlag(0);
}

TEST_F(Client, MovesAnAccountToAnotherDevice) {
    logIn();
    const std::string account = Static::Account(), uuid = Static::UUID(), id = Static::TransferID();
    const std::string password = Static::GetPasswordDigest("secret7");
    ASSERT_TRUE(ask<AccountTransferPasswordRegistRequest>(account, id, password, uuid, Static::GetSecureID(account)));
    expectedCode = 108;
    // The wrong password is refused with code 108 and must not use up the transfer, which succeeds
    // right after with the correct one.
    EXPECT_FALSE(ask<AccountTransferRequest>(id, Static::GetPasswordDigest("secret8"), Static::GetSecureID(""), 2));
    const auto moved = ask<AccountTransferRequest>(id, password, Static::GetSecureID(""), 2);
    ASSERT_TRUE(moved);
    EXPECT_EQ(moved->account_id, account);
    expectedCode = 102;
    // The move makes the identity stored here invalid, so logging in fails with 102 until the
    // values from the reply are saved.
    EXPECT_FALSE(logIn());
    Static::SaveAccount(moved->account_id, moved->uuid, moved->transfer_id);
    EXPECT_TRUE(logIn());
}

TEST_F(Client, KeepsAnAccountForEachServer) {
    Static::ServerID = "one";
    EXPECT_TRUE(Static::SaveAccount("a", "b", "c"));
    // An empty account is rejected and leaves the stored one untouched, as the values read after
    // the restart show.
    EXPECT_FALSE(Static::SaveAccount("", "x", "y"));
    start();
    EXPECT_EQ(Static::Account() + Static::UUID() + Static::TransferID(), "abc");
    Static::ServerID = "two";
    EXPECT_EQ(Static::Account(), "");

    // Worked out with the command-line tools.
    EXPECT_EQ(Static::GetSecureID("account-17"), "96106037E386B455315E12E6BD40FE3D");
    EXPECT_EQ(Static::GetPasswordDigest("secret7"), "FC3C4C265BCA801A64C972E106D8E471");
}
