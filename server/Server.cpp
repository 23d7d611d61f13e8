/*
 * Runs a local HTTPS server that hands each message to Server::answer, which finds the session by
 * its cookie, lets carryOut check the login, decrypt the fields, look for an earlier reply and run
 * the procedure, and turns a Refusal into an ordinary reply. Bundles, web pages and developers'
 * pictures have routes of their own. Queued troubles spoil the replies they match. One mutex
 * guards handlers, sessions, troubles and counts; it isn't recursive, so procedures and pages,
 * which run while it is held, mustn't call methods that lock it.
 */
#include "server/Server.h"

#include <httplib.h>
#include <openssl/rand.h>

#include <chrono>
#include <sstream>
#include <thread>

#include "engine/base/digest.h"
#include "engine/base/files.h"
#include "engine/base/gzip.h"
#include "engine/base/log.h"
#include "framework/common/server/ResCode.h"
#include "framework/http/signing.h"
#include "game/common/settings/release.h"
#include "game/http/Message.h"
#include "server/WebSite.h"
#include "server/certificate.h"

namespace GameServer {

namespace ResCode = ZORNFW::Common::Server::ResCode;
using ZORNFW::Http::Key;

namespace {

constexpr size_t rememberedReplies = 8;  // of each message
constexpr std::string_view cookieName = "session=";

std::string sessionCookie(const httplib::Request& request) {
    const std::string cookies = request.get_header_value("Cookie");
    const auto begin = cookies.find(cookieName);
    if (begin == cookies.npos) return {};
    // If no semicolon follows, find gives npos and the count becomes huge, which substr cuts off
    // at the end of the text. In "session=abc; a=1" the semicolon is at 11, so 11 - 0 - 8 = 3
    // characters are taken.
    return cookies.substr(begin + cookieName.size(), cookies.find(';', begin) - begin - cookieName.size());
}

}  // namespace

std::string newToken() {
    std::string bytes(16, '\0');
    RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), int(bytes.size()));
    return engine::hex(bytes);
}

// Keeps httplib out of Server.h. The handlers hold a reference to the Server, which must outlive
// this object.
class Server::Http {
public:
    Http(Server& owner, const Certificate& files, const Options& options)
        : server_(files.certificate.c_str(), files.key.c_str()) {
        const auto handler = [&owner](const httplib::Request& request, httplib::Response& response) {
            respond(owner, request, response);
        };
        // httplib takes the first route that matches, so this one must stand before the general
        // one below, which matches the same addresses. The group includes "webview/", so onPage
        // needs addresses that begin with it.
        server_.Get("/socialsv/(webview/.+)", [&owner](const httplib::Request& request, httplib::Response& response) {
            const int id = engine::parseNumber<int>(request.get_param_value("id")).value_or(0);
            // A language that is missing or can't be read compares unequal, and so means Japanese.
            const bool isChinese = engine::parseNumber<int>(request.get_param_value("lang")) == int(Language::Chinese);
            if (const auto page =
                    owner.page(request.matches[1], id, isChinese ? Language::Chinese : Language::Japanese))
                response.set_content(*page, "text/html; charset=utf-8");
            else
                response.status = 404;
        });
        server_.Get("/socialsv/(.+)", handler);
        server_.Post("/socialsv/(.+)", handler);
        if (!options.bundles.empty())
            server_.Get("/bundles/(.+)", [&owner, folder = options.bundles](const auto& request, auto& response) {
                serveFile(owner, folder, request.matches[1], response);
            });
        if (!options.content.empty())
            server_.Get("/web/(.+)",
                        [site = WebSite(options.content, options.bundles)](const auto& request, auto& response) {
                            if (const auto file = site.find(request.matches[1]))
                                response.set_content(file->bytes, file->type);
                            else
                                response.status = 404;
                        });
        if (!options.shots.empty()) takeShots(options.shots);
        // With a count of 1 each connection closes after its reply, so no idle client holds up the
        // server's end.
        server_.set_keep_alive_max_count(options.keepConnections ? 10000 : 1);
        server_.set_keep_alive_timeout(1);
        // By default, several servers would share a port.
        server_.set_socket_options([](int socket) {
            const int yes = 1;
            setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        });
        // Port 0 means no wish. If the wished port can't be bound, any free one is taken, so
        // callers must ask port() and not rely on the option.
        const bool hasWish = options.port != 0 && server_.bind_to_port("localhost", options.port);
        port_ = hasWish ? options.port : server_.bind_to_any_port("localhost");
        if (port_ <= 0) throw std::runtime_error("there is no free port on this machine");
        // The port is bound before the thread starts, so port() is settled by then. The loop waits
        // because stop() does nothing until the server runs; a destructor that came earlier would
        // join a thread that never ends.
        thread_ = std::thread([this] { server_.listen_after_bind(); });
        while (!server_.is_running()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    ~Http() {
        server_.stop();
        thread_.join();
    }
    int port() const { return port_; }

private:
    // A developer's pictures of the screen, from whoever has asked for the token.
    void takeShots(const std::filesystem::path& folder) {
        const std::string token = newToken();
        server_.Get("/shots/", [token](const auto&, httplib::Response& response) {
            response.set_header("Set-Cookie", "csrftoken=" + token);
            response.set_content(token, "text/plain");
        });
        server_.Post("/shots/", [token, folder](const httplib::Request& request, httplib::Response& response) {
            // A form without the token has empty content there, which differs from the token, so
            // it is refused as well.
            if (request.get_file_value("csrfmiddlewaretoken").content != token || !request.has_file("Capture"))
                return void(response.status = 403);
            // Both files share one random name, which keeps the fields with their picture.
            const auto file = folder / newToken();
            std::string fields;
            for (const auto& [name, part] : request.files)
                if (name != "Capture" && name != "csrfmiddlewaretoken") fields += name + ": " + part.content + '\n';
            engine::writeFile(file.string() + ".txt", fields);
            engine::writeFile(file.string() + ".png", request.get_file_value("Capture").content);
            response.set_content(file.string() + ".png", "text/plain");
        });
    }

    static void respond(Server& owner, const httplib::Request& request, httplib::Response& response) {
        std::string cookie = sessionCookie(request);
        Trouble trouble;
        std::string reply = owner.answer(request.matches[1], cookie, request.params, trouble);
        // The sleep comes after the work and outside the mutex, so other clients are served
        // meanwhile.
        if (trouble.delay > 0) std::this_thread::sleep_for(std::chrono::duration<double>(trouble.delay));

        // A text that stands in for the reply goes out exactly as given, not zipped.
        if (!trouble.text && request.get_header_value("Accept-Encoding").find("gzip") != std::string::npos) {
            reply = engine::gzip(reply);
            response.set_header("Content-Encoding", "gzip");
        }
        // Sent with every reply, because answer may have put a new secret in the cookie.
        response.set_header("Set-Cookie", std::string(cookieName) + cookie + "; Secure; HttpOnly; Path=/");
        send(response, std::move(reply), "application/json", trouble);
    }

    static void serveFile(Server& owner, const std::filesystem::path& folder, const std::string& name,
                          httplib::Response& response) {
        const Trouble trouble = owner.takeTrouble("bundles/" + name);
        owner.countOne("bundles/" + name);
        if (trouble.delay > 0) std::this_thread::sleep_for(std::chrono::duration<double>(trouble.delay));
        const auto place = placeInFolder(name);
        auto file = place ? engine::readFile(folder / *place) : std::nullopt;
        // The trouble's text is served even if there is no such file, so a test can invent one.
        if (trouble.text) file = trouble.text;
        if (file)
            send(response, std::move(*file), "application/octet-stream", trouble);
        else
            response.status = 404;
    }

    static void send(httplib::Response& response, std::string body, const char* type, const Trouble& trouble) {
        response.status = trouble.status;
        if (!trouble.location.empty()) response.set_header("Location", trouble.location);
        // The full length is announced, but the provider gives up after `sent` bytes and the
        // connection breaks. With cut, a body of 101 bytes promises 101 and sends 50. The size
        // must be read before the lambda takes the body.
        const size_t whole = body.size(), sent = trouble.drop ? 0 : trouble.cut ? whole / 2 : whole;
        response.set_content_provider(
            whole, type, [body = std::move(body), sent](size_t offset, size_t length, httplib::DataSink& sink) {
                if (offset >= sent) return false;
                return sink.write(body.data() + offset, std::min(length, sent - offset));
            });
    }

    httplib::SSLServer server_;
    int port_;
    std::thread thread_;
};

Server::Server(const Options& options) {
    ZORNFW::Http::signingTexts() = {std::string(Ashgrove::Common::Settings::signingFiller),
                                    std::string(Ashgrove::Common::Settings::signingSuffix)};
    const Certificate files = findCertificate(options.folder);
    certificate_ = files.certificate;
    // Requests can come in before this constructor returns. So the signing texts are set first,
    // and http_ is the last member: the mutex and the maps exist before it.
    http_ = std::make_unique<Http>(*this, files, options);
    root_ = "https://localhost:" + std::to_string(http_->port());
}

// Stands here because unique_ptr needs the complete Http to destroy it. As the last member, http_
// goes first, and its thread has ended before the maps and the mutex go.
Server::~Server() = default;

void Server::setHost(Host host) {
    const std::lock_guard lock(mutex_);
    host_ = std::move(host);
}

void Server::add(const ZORNFW::Http::Route& route, std::function<std::string(Session&, const Form&)> handle) {
    const std::lock_guard lock(mutex_);
    handlers_[std::string(route.url)] = {route, std::move(handle)};
}

void Server::seal(Session&, ZORNFW::Http::Response& reply) const {
    if (host_.clock) reply.server_time = host_.clock->now();
}

void Server::seal(Session& session, Ashgrove::Http::Response& reply) const {
    // The cast picks the overload above; without it this method would call itself forever. A
    // refusal is a plain response, so it gets the time but not what host_.seal adds.
    seal(session, static_cast<ZORNFW::Http::Response&>(reply));
    if (host_.seal && session.player) host_.seal(*session.player, reply);
}

void Server::expect(Trouble trouble) {
    const std::lock_guard lock(mutex_);
    troubles_.push_back(std::move(trouble));
}

void Server::forgetTroubles() {
    const std::lock_guard lock(mutex_);
    troubles_.clear();
}

std::vector<std::string> Server::messages() const {
    const std::lock_guard lock(mutex_);
    std::vector<std::string> urls;
    for (const auto& [url, handler] : handlers_) urls.push_back(url);
    return urls;
}

int Server::count(std::string_view url) const {
    const std::lock_guard lock(mutex_);
    const auto found = counts_.find(url);
    return found == counts_.end() ? 0 : found->second;
}

void Server::countOne(const std::string& url) {
    const std::lock_guard lock(mutex_);
    ++counts_[url];
}

// Gives the first queued trouble that matches, or a default one that changes nothing. With times =
// 3 it strikes three requests and is erased at the third. Locks the mutex itself, so the caller
// mustn't hold it.
Trouble Server::takeTrouble(std::string_view url) {
    const std::lock_guard lock(mutex_);
    const auto found = std::find_if(troubles_.begin(), troubles_.end(),
                                    [&](const Trouble& trouble) { return trouble.url.empty() || trouble.url == url; });
    if (found == troubles_.end()) return {};
    // A copy, because erase destroys the original.
    const Trouble trouble = *found;
    if (--found->times == 0) troubles_.erase(found);
    const auto delay = std::chrono::milliseconds(int(trouble.delay * 1000));
    // The later end wins, so that a short delay doesn't hide a longer one that is still running.
    slowUntil_ = std::max(slowUntil_, std::chrono::steady_clock::now() + delay);
    return trouble;
}

// A queued delay counts before anything has matched it; one that was taken counts until its time
// is over.
bool Server::isSlow() const {
    const std::lock_guard lock(mutex_);
    return std::chrono::steady_clock::now() < slowUntil_ ||
           std::ranges::any_of(troubles_, [](const Trouble& trouble) { return trouble.delay > 0; });
}

std::string Server::answer(const std::string& url, std::string& cookie, const Form& sent, Trouble& trouble) {
    trouble = takeTrouble(url);
    // Locked only now, since takeTrouble locks too. From here messages are carried out one at a
    // time, whichever session they belong to.
    const std::lock_guard lock(mutex_);
    Session& session = sessionOf(cookie);
    try {
        // An expected refusal comes before carryOut, so nothing is done or counted. An expected
        // text comes after it: the work is done and only the reply is replaced.
        if (trouble.refusal) throw *trouble.refusal;
        const std::string reply = carryOut(url, session, sent);
        return trouble.text.value_or(reply);
    } catch (const Refusal& refusal) {
        ZORNFW::Http::Response reply;
        reply.res_code = refusal.code;
        // Players read the host's words if it has some for the code, and the developers' message
        // then goes to the log. A refusal that a test has queued keeps its own message.
        reply.msg = host_.words && !trouble.refusal ? host_.words(refusal.code, session.language) : "";
        if (reply.msg.empty())
            reply.msg = refusal.message;
        else
            engine::logInfo(url + ": " + refusal.message);
        seal(session, reply);
        return toJson(reply);
    }
}

// A secret that the server doesn't know counts only if it is of a login from before its start.
Server::Session& Server::sessionOf(std::string& cookie) {
    if (const auto known = sessions_.find(cookie); known != sessions_.end()) return known->second;
    // Only the digest goes into the session and the player, so the secret itself isn't kept with
    // them.
    const auto idOf = [](const std::string& secret) { return engine::hex(engine::sha256(secret)); };
    Session session{.id = idOf(cookie)};
    if (host_.resume) host_.resume(session);
    // Unless the host has resumed a login, the client's own secret is dropped for a new one. It is
    // written into the caller's cookie, and the id is made from it to match.
    if (!session.player) session.id = idOf(cookie = newToken());
    return sessions_[cookie] = std::move(session);
}

// `who` mustn't be null. The old player's session is cleared before the new id is set: when the
// same player logs in again, both are one object, and clearing last would wipe the id.
void Server::Session::logIn(std::shared_ptr<Player> who) {
    if (player) player->session.clear();
    player = std::move(who);
    player->session = id;
    isOvertaken = false;
}

// Nobody can ask for their replies again.
void Server::endOvertakenSessions() {
    // A player remembers only the session of the latest login. If they log in under "a" and then
    // under "b", session "a" no longer matches: it loses its player and replies, but keeps its
    // language and the mark that explains the next refusal.
    for (auto& [secret, session] : sessions_)
        if (session.player && session.player->session != session.id)
            session = {.id = session.id, .language = session.language, .isOvertaken = true};
}

void Server::onPage(const std::string& url, Page page) {
    const std::lock_guard lock(mutex_);
    pages_[url] = std::move(page);
}

std::optional<std::string> Server::page(const std::string& url, int id, Language language) {
    // Comes before the lock, because countOne takes it itself. Addresses without a page are
    // counted too.
    countOne(url);
    const std::lock_guard lock(mutex_);
    return pages_.contains(url) ? pages_.at(url)(id, language) : std::nullopt;
}

// The caller holds the mutex. The checks build on each other: the login must be known before
// decrypting, since the key may be the player's account, and the number can only be read from
// decrypted fields.
std::string Server::carryOut(const std::string& url, Session& session, const Form& sent) {
    const auto handler = handlers_.find(url);
    if (handler == handlers_.end()) throw Refusal{ResCode::ERROR, "This server doesn't know " + url + "."};
    const auto& route = handler->second.route;
    endOvertakenSessions();
    // Messages signed with the default key can come before a login, and so can unsigned ones under
    // "dbg/".
    const bool needsPlayer = route.key == Key::Account || (route.key == Key::None && !url.starts_with("dbg/"));
    if (needsPlayer && !session.player)
        throw Refusal{session.isOvertaken ? ResCode::DOUBLE_LOGIN : ResCode::SESSION_TIMEOUT, "Please log in again."};

    Form form = sent;
    if (route.key != Key::None) {
        const auto param = sent.find("param");
        const std::string key = route.key == Key::Account ? session.player->account
                                                          : std::string(Ashgrove::Common::Settings::defaultEncryptKey);
        const auto fields = param == sent.end() ? std::nullopt : ZORNFW::Http::Decrypt(param->second, key);
        if (!fields) throw Refusal{ResCode::FATAL_ERROR, "The message isn't signed as it should be."};
        // Of a signed message only what was inside "param" counts; fields sent beside it are
        // dropped.
        form.clear();
        // One by one: of a whole text the library keeps equal fields only once, and so would shorten arrays.
        std::istringstream text(*fields);
        for (std::string field; std::getline(text, field, '&');) httplib::detail::parse_query_text(field, form);
    }

    // Without the field the session keeps the language it had.
    if (const auto language = form.find("lang"); language != form.end())
        session.language = language->second == "3" ? Language::Chinese : Language::Japanese;

    // A message that comes again gets its first reply: what it asked for has been done.
    const auto number = form.find("_tm_");
    if (number == form.end()) throw Refusal{ResCode::FATAL_ERROR_EMPTY_QUERY_PARAMETER, "The message has no number."};
    // The reference is used again after the procedure, which therefore mustn't replace the session
    // or clear its replies.
    auto& replies = session.replies[url];
    for (const auto& [earlier, reply] : replies)
        if (earlier == number->second) return reply;

    // Counted directly, since countOne would lock the mutex a second time. Repeats don't get here,
    // but a procedure that fails is counted.
    ++counts_[url];
    Answered message{url, number->second, {}};
    // The host gets `message` by reference with an empty reply, which is filled in once it has run
    // the procedure.
    const auto procedure = [&] { message.reply = handler->second.handle(session, form); };
    try {
        // A Refusal is no std::exception, so it passes this catch and reaches answer with its own
        // code. After any failure no reply is remembered, and the same number runs the procedure
        // again.
        host_.carryOut ? host_.carryOut(session, message, procedure) : procedure();
    } catch (const std::exception& error) {
        engine::logError(url + ": " + error.what());
        throw Refusal{ResCode::ERROR, error.what()};
    }
    // The ninth reply pushes out the first. If that message were repeated later, it would be
    // carried out anew.
    if (replies.size() == rememberedReplies) replies.pop_front();
    replies.emplace_back(message.number, message.reply);
    return message.reply;
}

}  // namespace GameServer
