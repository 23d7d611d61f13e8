/*
 * Runs the client's requests against a real server on this machine, over HTTPS. The fixture points
 * Manager at the server and registers a handler for each message type; send() creates a message
 * and writes its events into a list, and await() steps the world until enough of them have come.
 * Most tests first call enter(), because it logs the player in and takes over the account key that
 * signs later messages. Handlers of the server share gifts and giving with the tests, which use
 * them to count gifts and to hold back an answer.
 */
#include <gmock/gmock.h>

#include <thread>

#include "engine/base/gzip.h"
#include "engine/device/HttpExchange.h"
#include "engine/device/Network.h"
#include "engine/world/World.h"
#include "framework/http/replies.h"
#include "game/common/settings/release.h"
#include "server/Server.h"

using namespace ZORNFW::Http;
using GameServer::Player;
using GameServer::Refusal;
using ZORNFW::Common::Array;

namespace {

struct EnterResponse : Response {
    std::string account;
    FIELDS_BEFORE(Response, account)
};
struct EnterRequest : Message<EnterRequest, EnterResponse> {
    // Nobody has an account key before logging in, so this message is signed with the default one.
    static constexpr Route route{.url = "Enter.do", .key = Key::Default};
};

// A reply without worth isn't whole, even if it is valid JSON. Several tests below rely on this to
// spoil a reply.
struct GiftResponse : Response {
    Array<int64_t> given;
    std::string text;
    float worth = 0;
    FIELDS_BEFORE(Response, given, text, worth)
    NEEDS(worth)
};
struct GiftRequest : Message<GiftRequest, GiftResponse> {
    static constexpr Route route{.url = "area/Gift.do", .timeout = 10};
    std::string text;
    Array<int64_t> devils;
    bool is_lock = false;
    float worth = 0;
    // The order of the fields is also the order of the values that the tests hand to send().
    FIELDS(text, devils, is_lock, worth)

    mutable const Connection* connection = nullptr;  // once it is sent

protected:
    // This is const in the base class, so the connection has to be mutable. The pointer is only
    // borrowed, for watching when the reply is there.
    void SetupField(Connection& sent) const override {
        Message::SetupField(sent);
        connection = &sent;
    }
};
struct PostRequest : Message<PostRequest, GiftResponse> {
    static constexpr Route route{.url = "Post.do", .key = Key::None, .post = true};
    std::string text;
    FIELDS(text)
};

struct GoodsResponse : Response {
    Array<int64_t> goods;
    std::string name;
    int coins = 0;
    FIELDS_BEFORE(Response, goods, name, coins)
    NEEDS(goods, name, coins)
};

// It is enough that such an object exists: requests find no network until it goes out of scope.
struct Offline : engine::Network {
    bool isReachable() const override { return false; }
};

// A client with its manager, and a server on this machine.
class Requests : public testing::Test {
protected:
    Requests() {
        // Certificates, cookies, waiting time and keys are set through static members and outlast
        // a test, so each one starts by setting them anew.
        engine::HttpExchange::trust(server.certificate());
        engine::HttpExchange::clearCookies();
        Request::waitTime = 0;
        Manager::SetServerRoot("sim", server.root() + "/socialsv/");
        Manager::DefaultEncryptKey = Ashgrove::Common::Settings::defaultEncryptKey;
        engine::Node::create("manager")->add<Manager>();
        server.on<EnterRequest>([](GameServer::Server::Session& session, const EnterRequest&, EnterResponse& reply) {
            session.logIn(std::make_shared<Player>());
            reply.account = session.player->account = "account-17";
        });
        server.on<GiftRequest>([this](Player&, const GiftRequest& request, GiftResponse& reply) {
            const std::lock_guard lock(giving);
            // The refusal comes before the count, so a refused gift is never counted.
            if (request.text == "nothing") throw Refusal{1003, "There is nothing."};
            reply.given = request.devils;
            reply.worth = request.worth;
            reply.text = request.text + (request.is_lock ? " locked" : "");
            reply.client_wait = 0.5f;
            ++gifts;
        });
        server.on<PostRequest>(
            [](Player&, const PostRequest& request, GiftResponse& reply) { reply.text = request.text; });
    }

    ~Requests() override { std::filesystem::remove_all(folder); }

    template <class Message, class... Values>
    std::shared_ptr<Message> send(const Values&... values) {
        // No separate call sends the message. Its events come only while the world steps, so
        // listeners added after Create() miss nothing.
        auto message = Message::Create(values...);
        message->onSuccess.add([this](const std::shared_ptr<Response>& reply) { note("success"), last = reply; });
        message->onError.add([this](int code, const std::string& text) { note(std::to_string(code) + " " + text); });
        message->onFinished.add([this](const auto&) { note("finished"); });
        message->onUnavailable.add([this](const auto&) { note("unavailable"); });
        message->onClientError.add([this](const auto&) { note("client error"); });
        message->onTimeout.add([this](const auto&) { note("timeout"); });
        message->onAbort.add([this](const auto&) { note("abort"); });
        return message;
    }
    void note(std::string event) { events.push_back(std::move(event)); }

    // Steps frames in real time until this many events have come, and returns them.
    std::vector<std::string> await(size_t count) {
        // The frames add up to 5 seconds of game time at most, less than the 10 after which a gift
        // request times out. If too few events come, the shorter list fails the comparison in the
        // test.
        for (int frame = 0; events.size() < count && frame < 5000; ++frame) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            world.step(0.001f);
        }
        // Handing over the list empties it, so the next call counts only new events.
        return std::exchange(events, {});
    }
    void enter() {
        send<EnterRequest>();
        // Both "success" and "finished" must be in, since the next line takes the key from the
        // reply that the first one stored.
        await(2);
        Manager::AccountEncryptKey = static_cast<EnterResponse&>(*last).account;
    }

    // The process number keeps test programs that run side by side out of each other's folder. The
    // server is given this path, so the folder has to be declared before it.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("server_test_" + std::to_string(getpid()));
    GameServer::Server server{{.folder = folder}};
    engine::World world;
    std::vector<std::string> events;
    std::shared_ptr<Response> last;
    int gifts = 0;
    std::mutex giving;  // whoever holds it keeps the server from answering
};

using testing::ElementsAre;

}  // namespace

TEST_F(Requests, CarryFieldsThereAndRepliesBack) {
    enter();
    // The text holds characters with a meaning of their own in an address or in JSON, and the
    // second number is too large for a double to keep exactly.
    send<GiftRequest>("ア & 1/2 = \"half\"", Array<int64_t>{7, 9007199254740993}, true, 7.5f);
    EXPECT_THAT(await(2), ElementsAre("success", "finished"));
    const auto& reply = static_cast<GiftResponse&>(*last);
    EXPECT_EQ(reply.text, "ア & 1/2 = \"half\" locked");
    EXPECT_EQ(reply.worth, 7.5f);
    EXPECT_THAT(std::vector(reply.given.begin(), reply.given.end()), ElementsAre(7, 9007199254740993));

    send<GiftRequest>("nothing", Array<int64_t>{}, false, 0.f);
    EXPECT_THAT(await(2), ElementsAre("1003 There is nothing.", "finished"));
    // A plus sign and a blank are easily confused in form encoding, where a blank may be written
    // as a plus.
    send<PostRequest>("a+b c");
    await(2);
    EXPECT_EQ(static_cast<GiftResponse&>(*last).text, "a+b c");
}

TEST(Replies, AreWholeWhenTheyHaveWhatTheyNeed) {
    EXPECT_TRUE(readReply<GoodsResponse>(R"({"coins":0,"name":"a","goods":[]})")->isWhole);
    // Zero and an empty list count as present, while a missing number, an empty string and a null
    // list don't.
    for (const char* text : {"{}", R"({"name":"a","goods":[]})", R"({"coins":5,"name":"","goods":[1]})",
                             R"({"coins":5,"name":"a","goods":null})"})
        EXPECT_FALSE(readReply<GoodsResponse>(text)->isWhole) << text;
}

TEST_F(Requests, AreRefusedWhenSignedWithAnotherKey) {
    enter();
    // Only the client changes its key, so the server finds a signature that doesn't match and the
    // handler never runs.
    Manager::AccountEncryptKey = "another-17";
    send<GiftRequest>("text", Array<int64_t>{}, false, 0.f);
    EXPECT_EQ(await(2).front().substr(0, 3), "-2 ");
    EXPECT_EQ(gifts, 0);
}

TEST_F(Requests, LoseAndDoubleNothingWhenTriedAgain) {
    enter();
    const std::string packed = engine::gzip("{\"text\":\"once\"}");
    // Each trouble spoils one reply in another way: no connection, a broken one, text that is no
    // JSON or lacks worth, gzip data that ends too soon, or an error status.
    for (const GameServer::Trouble& trouble :
         std::vector<GameServer::Trouble>{{.drop = true},
                                          {.cut = true},
                                          {.text = ""},
                                          {.text = "<html>"},
                                          {.text = "{\"text\":\"cut"},
                                          {.text = "{}"},
                                          {.text = "\x1F\x8B"},
                                          {.text = packed.substr(0, packed.size() - 4)},
                                          {.status = 500}}) {
        gifts = 0;
        server.expect(trouble);
        const auto request = send<GiftRequest>("once", Array<int64_t>{1}, false, 0.f);
        EXPECT_THAT(await(1), ElementsAre("client error"));
        request->Retry();
        // The second call comes while the first retry is under way and must not lead to another
        // set of events.
        request->Retry();
        EXPECT_THAT(await(2), ElementsAre("success", "finished"));
        // The player gets the gift once, however many times the request was sent, and still
        // receives the full reply.
        EXPECT_EQ(gifts, 1);
        EXPECT_EQ(static_cast<GiftResponse&>(*last).text, "once");
    }
}

TEST_F(Requests, FailWhenTheSecondReplyStillLacksWhatItIsFor) {
    enter();
    // Both the first reply and the one to the retry lack worth. The first failure can be tried
    // again; the second ends the request with error 999.
    server.expect({.times = 2, .text = "{\"given\":[1]}"});
    const auto request = send<GiftRequest>("once", Array<int64_t>{1}, false, 0.f);
    EXPECT_THAT(await(1), ElementsAre("client error"));
    request->Retry();
    EXPECT_THAT(await(2), ElementsAre("999 ", "finished"));
}

TEST_F(Requests, TimeOutOnlyWhileTheReplyIsMissing) {
    enter();
    // The handler needs this lock, so the reply can't come until it is released.
    std::unique_lock silence(giving);
    const auto request = send<GiftRequest>("slow", Array<int64_t>{}, false, 0.f);
    world.step(0.1f);
    // Together the two steps make the 10 seconds of the route, which is not yet too late. The next
    // 0.1 goes beyond them.
    world.step(9.9f);
    EXPECT_TRUE(events.empty());
    world.step(0.1f);
    EXPECT_THAT(await(1), ElementsAre("timeout"));
    silence.unlock();
    request->Retry();
    EXPECT_THAT(await(2), ElementsAre("success", "finished"));
    // The handler ran late for the first attempt, and the retry did not add a second gift.
    EXPECT_EQ(gifts, 1);

    // One long frame doesn't throw away a reply that has come.
    const auto quick = send<GiftRequest>("quick", Array<int64_t>{}, false, 0.f);
    // This step sends the request. The loop after it waits in real time without stepping, so the
    // client first sees the reply in the frame of 60 seconds, far over its timeout.
    world.step(0.1f);
    while (quick->connection->IsBusy()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    world.step(60);
    EXPECT_THAT(await(2), ElementsAre("success", "finished"));
}

TEST_F(Requests, WaitAsLongAsTheServerAsked) {
    enter();
    Request::waitTime = 2.5f;
    send<GiftRequest>("late", Array<int64_t>{}, false, 0.f);
    for (int i = 0; i < 3; ++i) world.step(1);
    // The server does the counting, so this tells a request that is held back from one that is
    // merely unanswered.
    EXPECT_EQ(server.count("area/Gift.do"), 0);
    EXPECT_THAT(await(2), ElementsAre("success", "finished"));
}

TEST_F(Requests, CanBeDroppedAndTakenUpAgain) {
    enter();
    {
        const Offline offline;
        const auto request = send<GiftRequest>("", Array<int64_t>{}, false, 0.f);
        EXPECT_THAT(await(1), ElementsAre("unavailable"));
        request->Exit();
        EXPECT_THAT(await(1), ElementsAre("finished"));
    }
    const auto request = send<GiftRequest>("again", Array<int64_t>{}, false, 0.f);
    world.step(0.01f);
    request->Abort();
    EXPECT_THAT(await(2), ElementsAre("abort", "finished"));
    // Even after "finished" the request can be sent again, and it then reports a second ending.
    request->Retry();
    EXPECT_THAT(await(2), ElementsAre("success", "finished"));
}

TEST_F(Requests, RunOnWhenAHandlerFails) {
    enter();
    // Made without send(), this request has only the two listeners added here, so four events are
    // expected from both. Their order between the two requests is left open.
    auto bad = GiftRequest::Create();
    bad->onSuccess.add([this](const auto&) {
        note("bad");
        throw std::runtime_error("a bad handler");
    });
    bad->onFinished.add([this](const auto&) { note("ended"); });
    send<GiftRequest>();
    EXPECT_THAT(await(4), testing::UnorderedElementsAre("bad", "ended", "success", "finished"));
}

TEST_F(Requests, ReachNoServerWithoutACheckedCertificate) {
    const auto failure = [](std::string url) {
        engine::HttpExchange exchange({.url = std::move(url)});
        while (exchange.isBusy()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return exchange.error();
    };
    const std::string url = server.root() + "/socialsv/Enter.do";
    EXPECT_EQ(failure(url), "");
    // Cutting five characters takes off "https", which leaves the same address over plain HTTP.
    EXPECT_NE(failure("http" + url.substr(5)), "");
    EXPECT_NE(failure("file:///etc/hostname"), "");
    // The redirect leads back to the same address. It is used up by the first request, so the
    // second gets the normal answer.
    server.expect({.location = url, .status = 302});
    EXPECT_EQ(failure(url), "");
    server.expect({.location = "http" + url.substr(5), .status = 302});
    EXPECT_NE(failure(url), "");
    // This comes last because it takes away the trust the earlier checks needed. The address that
    // worked before must now fail for want of a known certificate.
    engine::HttpExchange::trust({});
    EXPECT_NE(failure(url), "");
}
