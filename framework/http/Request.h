#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "framework/http/Connection.h"
#include "framework/http/Response.h"

namespace ZORNFW::Http {

enum class Key { None, Default, Account };  // what a message is signed with; Default before the login

// Where a message goes and how.
struct Route {
    std::string_view url;  // below the server's root
    float timeout = 5;     // seconds from sending to the whole reply
    Key key = Key::Account;
    std::string_view server = "sim";
    bool post = false;
};

// A message on its way to the server. The manager moves it by one step a frame; a failure makes it wait for Retry or
// Exit.
//
//   check network - wait as the server asked - send - await the reply - read it - success or server error - end
//        ^                                                |
//        +---- Retry ---- pause <---- no network, broken connection, timeout, a reply that isn't whole
//
// When the next reply isn't whole either, that counts as a server error.
class Request : public std::enable_shared_from_this<Request> {
public:
    virtual ~Request() = default;

    engine::Event<const std::shared_ptr<Response>&> onSuccess;
    engine::Event<int, const std::string&> onError;             // the server's code and message
    engine::Event<const std::shared_ptr<Request>&> onFinished;  // after one of the two, and after Exit and Abort
    engine::Event<const std::shared_ptr<Request>&> onUnavailable, onClientError, onTimeout, onAbort;

    void Execute();
    // Sends it again, the same as before. Does nothing while it is under way.
    void Retry();
    // Drops it without a word to anybody but onFinished.
    void Exit();
    void Abort();

    bool IsAccessing() const { return accessing_; }
    bool isEnded() const { return phase_ == Phase::Ended; }
    bool needsLogin() const { return needsLogin_; }

    // What the last successful reply asked for: seconds that every message waits before it is sent.
    static inline float waitTime = 0;

protected:
    // Takes the keys and roots that are current now.
    void Setting(const Route& route);
    virtual void SetupField(Connection& connection) const = 0;
    // Throws when the text isn't a whole reply.
    virtual std::shared_ptr<Response> Parse(std::string_view text) const = 0;

private:
    enum class Phase { Check, Wait, ReqWait, ReqFinished, Pause, Exit, Ended };

    void check();
    void send();
    void await();
    void read();
    void end();
    void fail(engine::Event<const std::shared_ptr<Request>&>& handlers);

    std::string url_, userAgent_, encryptKey_;
    float timeout_ = 0;
    bool post_ = false, needsLogin_ = true;
    std::string number_;  // the same in every attempt, by which the server knows a repeated message

    Phase phase_ = Phase::Check;
    bool accessing_ = false, aborted_ = false;
    bool hasLacked_ = false;  // a reply has come without what it is for
    float accessTimer_ = 0, waitTimer_ = 0;
    std::optional<Connection> connection_;
};

}  // namespace ZORNFW::Http
