#pragma once

#include <chrono>
#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/numbers.h"
#include "framework/http/Message.h"
#include "framework/json/writing.h"
#include "server/Clock.h"
#include "server/Player.h"
#include "server/Refusal.h"
#include "server/language.h"

namespace Ashgrove::Http {
struct Response;
}

namespace GameServer {

using ZORNFW::Common::Json::toJson;

// 32 digits that nobody can guess.
std::string newToken();

// What goes wrong with the replies that match, once what was asked has been done.
struct Trouble {
    std::string url = {};  // of the message, such as "Login.do"; any when empty
    int times = 1;
    double delay = 0;                      // seconds
    bool drop = false;                     // the connection breaks before the reply
    bool cut = false;                      // it breaks in the middle
    std::optional<Refusal> refusal = {};   // instead of doing what was asked
    std::optional<std::string> text = {};  // sent in place of the reply
    std::string location = {};             // where the client is sent instead
    int status = 200;                      // the reply's HTTP status
};

// A small game server for one machine. The client reaches it over real TLS; a message that
// is signed in any other way than the client's own is refused.
//
//     Server server({.folder = ...});
//     server.on<GreetingRequest>([](Player& player, const GreetingRequest& request, GreetingResponse& reply) {
//         if (request.devil_id == 0) throw Refusal{ResCode::DATA_NOT_EXIST, "There is no such devil."};
//         reply.greetings = greetingsOf(player, request.devil_id);
//     });
//
// A message that is sent without a login has no player: its procedure leaves out the first argument, or takes a
// Session&.
class Server {
public:
    // A message that has been carried out.
    struct Answered {
        static constexpr const char* savedAs = "last answered";
        std::string url, number, reply;
        FIELDS(url, number, reply)
    };
    struct Session {
        std::string id;                          // the digest of a secret that only its client keeps
        std::shared_ptr<Player> player;          // none before the login
        Language language = Language::Japanese;  // of the device
        // The latest of each message, with the number that it has again when it is repeated
        std::map<std::string, std::deque<std::pair<std::string, std::string>>> replies;
        bool isOvertaken = false;  // until the next login: the player has gone on elsewhere

        // Ends any other session of theirs.
        void logIn(std::shared_ptr<Player> who);
    };
    struct Options {
        std::filesystem::path folder;        // for the certificate
        std::filesystem::path bundles = {};  // what it serves under "/bundles/"
        std::filesystem::path content = {};  // whose web pages it serves under "/web/"
        std::filesystem::path shots = {};    // where it keeps the pictures that developers send to "/shots/"
        int port = 0;                        // if it is free; otherwise any other
        // Clients may ask again over the same connection; then the server takes up to a second to end.
        bool keepConnections = false;
    };

    explicit Server(const Options& options);
    ~Server();

    const std::string& root() const { return root_; }  // "https://localhost:<port>"
    const std::filesystem::path& certificate() const { return certificate_; }

    template <class Message, class Procedure>
    void on(Procedure procedure);
    // A web page among the messages, which anybody may read: its address has an "id" and a "lang".
    using Page = std::function<std::optional<std::string>(int id, Language language)>;
    void onPage(const std::string& url, Page page);

    // What the world behind the server does for every message.
    struct Host {
        Clock* clock = nullptr;
        // What players read when something is refused.
        std::function<std::string(int code, Language language)> words = {};
        // Logs in whoever was logged in with this session when the last server ended.
        std::function<void(Session&)> resume = {};
        // Runs the message's procedure, wholly or not at all.
        std::function<void(Session&, const Answered& message, const std::function<void()>& procedure)> carryOut = {};
        // Adds what every reply to a player says.
        std::function<void(Player&, Ashgrove::Http::Response&)> seal = {};
    };
    void setHost(Host host);
    Clock* clock() const { return host_.clock; }

    // For tests.
    void expect(Trouble trouble);
    void forgetTroubles();
    bool isSlow() const;                        // a reply is being held back, or will be
    std::vector<std::string> messages() const;  // all that it answers
    int count(std::string_view url) const;      // of the messages that were carried out, or files that were asked for

private:
    using Form = std::multimap<std::string, std::string>;
    struct Handler {
        ZORNFW::Http::Route route;
        std::function<std::string(Session&, const Form&)> handle;
    };

    static void take(std::string& field, const std::string& text) { field = text; }
    static void take(float& field, const std::string& text) { field = engine::parseNumber<float>(text).value_or(0); }
    template <class Number>
    static void take(Number& field, const std::string& text) {
        field = Number(std::strtoll(text.c_str(), nullptr, 10));
    }
    template <class T>
    static void fill(T& field, std::string_view name, const Form& form);

    void add(const ZORNFW::Http::Route& route, std::function<std::string(Session&, const Form&)> handle);
    void seal(Session& session, Ashgrove::Http::Response& reply) const;
    void seal(Session& session, ZORNFW::Http::Response& reply) const;

    class Http;
    std::string answer(const std::string& url, std::string& cookie, const Form& sent, Trouble& trouble);
    Session& sessionOf(std::string& cookie);
    void endOvertakenSessions();
    std::string carryOut(const std::string& url, Session& session, const Form& sent);
    std::optional<std::string> page(const std::string& url, int id, Language language);
    Trouble takeTrouble(std::string_view url);
    void countOne(const std::string& url);

    std::string root_;
    std::filesystem::path certificate_;
    mutable std::mutex mutex_;
    std::map<std::string, Handler, std::less<>> handlers_;
    std::map<std::string, Page> pages_;
    Host host_;
    std::map<std::string, Session> sessions_;
    std::vector<Trouble> troubles_;
    std::chrono::steady_clock::time_point slowUntil_;
    std::map<std::string, int, std::less<>> counts_;
    std::unique_ptr<Http> http_;
};

template <class T>
void Server::fill(T& field, std::string_view name, const Form& form) {
    const auto [begin, end] = form.equal_range(std::string(name));
    for (auto sent = begin; sent != end; ++sent) {
        if constexpr (requires { field.entries(); })
            take(field.entries().emplace_back(), sent->second);
        else
            take(field, sent->second);
    }
}

template <class Message, class Procedure>
void Server::on(Procedure procedure) {
    add(Message::route, [this, procedure](Session& session, const Form& form) {
        Message message;
        if constexpr (ZORNFW::Common::Json::Record<Message>)
            message.visitFields([&](std::string_view name, auto& field) { fill(field, name, form); });
        typename Message::ReplyType reply;
        if constexpr (std::is_invocable_v<Procedure, Player&, const Message&, typename Message::ReplyType&>)
            procedure(*session.player, message, reply);
        else if constexpr (std::is_invocable_v<Procedure, Session&, const Message&, typename Message::ReplyType&>)
            procedure(session, message, reply);
        else
            procedure(message, reply);
        seal(session, reply);
        return toJson(reply);
    });
}

}  // namespace GameServer
