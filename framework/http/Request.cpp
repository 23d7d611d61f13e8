/*
 * Carries one message from its route to its reply, a step at a time as Execute is called. Setting
 * fixes the address, the keys and the number; check, send, await and read then hand over to each
 * other through phase_ and share connection_ and the timers. Failures go through fail into Pause,
 * which only Retry, Exit or Abort leave. The derived message supplies SetupField and Parse.
 * Handlers get shared_from_this, so a shared pointer has to own the request.
 */
#include "framework/http/Request.h"

#include "engine/device/Network.h"
#include "engine/world/World.h"
#include "framework/common/server/ResCode.h"
#include "framework/http/Manager.h"

namespace ZORNFW::Http {
namespace {

// What a refusal lacks is nothing to wonder at.
bool isLacking(const Response& reply) { return reply.res_code == 0 && !reply.isWhole; }

}  // namespace

void Request::Setting(const Route& route) {
    // Counts 1, 2, 3 across the whole process. Retry doesn't come back here, which is what keeps
    // number_ the same in a repeated message.
    static int64_t numbers = 0;
    number_ = std::to_string(++numbers);
    url_ = Manager::ServerRoot(route.server);
    if (!url_.ends_with('/')) url_ += '/';
    url_ += route.url;
    userAgent_ = Manager::UserAgent(route.server == "root" ? "sim" : route.server);
    if (route.key != Key::None)
        encryptKey_ = route.key == Key::Default ? Manager::DefaultEncryptKey : Manager::AccountEncryptKey;
    // Key::None counts as needing the login too, though it leaves encryptKey_ alone.
    needsLogin_ = route.key != Key::Default;
    timeout_ = route.timeout;
    post_ = route.post;
}

void Request::Execute() {
    const float seconds = engine::frameTime().unscaledDelta;
    accessTimer_ += seconds;
    switch (phase_) {
        case Phase::Check:
            return check();
        case Phase::Wait:
            waitTimer_ += seconds;
            // Compares with waitTime as it is now, so a change made by another reply during the
            // wait takes effect.
            return waitTimer_ >= waitTime ? send() : void();
        case Phase::ReqWait:
            return await();
        case Phase::ReqFinished:
            return read();
        case Phase::Exit:
            return end();
        case Phase::Pause:
        case Phase::Ended:
            return;
    }
}

void Request::check() {
    if (!engine::Network::current().isReachable()) return fail(onUnavailable);
    accessing_ = true;
    if (waitTime <= 0) return send();
    waitTimer_ = 0;
    phase_ = Phase::Wait;
}

void Request::send() {
    connection_.emplace();
    SetupField(*connection_);
    connection_->AddField("_tm_", number_);
    connection_->UserAgent = userAgent_;
    connection_->EncryptKey = encryptKey_;
    connection_->IsPostMethod = post_;
    connection_->Request(url_);
    // The timer has also run during the wait. Starting from zero here gives a timeout of 5 its
    // full 5 seconds.
    accessTimer_ = 0;
    phase_ = Phase::ReqWait;
}

// Asks the connection first, so a reply that is already there gets read even if the network went
// away or the time ran out in the same frame.
void Request::await() {
    if (!connection_->IsBusy())
        phase_ = Phase::ReqFinished;
    else if (!engine::Network::current().isReachable())
        fail(onUnavailable);
    else if (accessTimer_ >= timeout_)
        fail(onTimeout);
}

void Request::read() {
    std::shared_ptr<Response> reply;
    try {
        if (connection_->IsError()) throw std::runtime_error(connection_->Error());
        // The text belongs to the connection's reply, so the connection is dropped only after
        // parsing.
        reply = Parse(connection_->Bytes());
        // The server knows the message by its number, so that asking again does nothing twice.
        if (isLacking(*reply) && !std::exchange(hasLacked_, true)) throw std::runtime_error("the reply isn't whole");
    } catch (const std::exception& error) {
        Verbose::LogWarning("A message failed: ", error.what());
        return fail(onClientError);
    }
    connection_.reset();
    phase_ = Phase::Exit;  // first, so that a handler that throws isn't called again
    if (isLacking(*reply))
        onError(Common::Server::ResCode::INCOMPLETE_REPLY, {});
    else if (reply->res_code == 0)
        onSuccess(reply);
    else
        onError(reply->res_code, reply->msg);
    end();
}

// Changes the phase before the event, so that handlers already find isEnded true.
void Request::end() {
    accessing_ = false;
    phase_ = Phase::Ended;
    onFinished(shared_from_this());
}

// Pauses first, since the handler may try again at once.
void Request::fail(engine::Event<const std::shared_ptr<Request>&>& handlers) {
    connection_.reset();
    phase_ = Phase::Pause;
    handlers(shared_from_this());
}

void Request::Retry() {
    // An aborted request is in Exit or Ended rather than Pause, so aborted_ is what lets it start
    // again.
    if (phase_ != Phase::Pause && !aborted_) return;
    aborted_ = false;
    phase_ = Phase::Check;
    Manager::Add(shared_from_this());
}

void Request::Exit() {
    if (phase_ == Phase::Ended) return;
    connection_.reset();
    phase_ = Phase::Exit;
}

void Request::Abort() {
    if (phase_ == Phase::Ended) return;
    accessing_ = false;
    Exit();
    // Set before the event, so that a handler may call Retry at once. Without a retry, the next
    // Execute runs end.
    aborted_ = true;
    onAbort(shared_from_this());
}

}  // namespace ZORNFW::Http
