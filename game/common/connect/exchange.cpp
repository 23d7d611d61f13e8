/*
 * Follows a request to its end and calls its callback at most once. Request() puts callback and
 * options into an Exchange that the request's listeners share. Success finishes it, and so does a
 * refusal, after a dialog unless that is switched off; network failures show a dialog and retry
 * the same request. A return to the title drops it with the code ERROR. Whichever end comes first
 * empties the callback, and later ones find nothing to call.
 */
#include "game/common/connect/exchange.h"

#include <set>

#include "framework/common/server/ResCode.h"
#include "framework/time/Manager.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/widgets.h"
#include "game/common/ways/returns.h"

namespace Ashgrove::Common::Connect {

namespace {

// Codes that show no dialog, whatever the options say. A set doesn't count, so one removal undoes
// several additions of the same code.
std::set<int> silentCodes;

using RequestRef = std::shared_ptr<ZORNFW::Http::Request>;

// What is kept of a message until its feature has been called.
struct Exchange {
    Finished finished;
    Options options;
    int atReturn = 0;  // what ends it when the player goes to the title
    bool waiting = false;

    // Remembers whether this exchange has the indicator running, so that each start gets one stop
    // even if the same state is asked for twice.
    void wait(bool on) {
        if (!options.indicator || on == waiting) return;
        waiting = on;
        on ? UI::startIndicator() : UI::stopIndicator();
    }
    void finish(const std::shared_ptr<ZORNFW::Http::Response>& reply, int code, const std::string& message) {
        Static::returns().onBegin.remove(atReturn);
        // The callback is taken out before the call, so it can't run again if it leads back here,
        // and askAgain() can tell that the exchange is over.
        if (const Finished call = std::exchange(finished, {})) call(reply, code, message);
    }
};
using ExchangeRef = std::shared_ptr<Exchange>;

// If a return to the title has finished the exchange while the dialog was open, the call after it
// does nothing.
Routine refuse(ExchangeRef exchange, int code, std::string message) {
    co_await UI::showError(message, code);
    exchange->finish(nullptr, code, message);
}

Routine askAgain(ExchangeRef exchange, RequestRef request, std::string why) {
    co_await UI::showError(why, 0);
    if (!exchange->finished) co_return;  // the player has gone to the title meanwhile
    exchange->wait(true);                // an aborted message has let go of it
    request->Retry();
}

}  // namespace

void Request(const RequestRef& request, Finished finished, Options options) {
    const auto exchange = std::make_shared<Exchange>(Exchange{std::move(finished), options});
    const auto drop = [exchange, request] {
        request->Exit();
        exchange->finish(nullptr, ZORNFW::Common::Server::ResCode::ERROR, {});
    };
    // While a return is under way a message that needs a login isn't followed: its callback gets
    // ERROR before this function ends.
    if (request->needsLogin() && Static::isReturning()) return drop();
    exchange->atReturn = Static::returns().onBegin.add(drop);
    exchange->wait(true);

    request->onSuccess.add([exchange](const std::shared_ptr<ZORNFW::Http::Response>& reply) {
        // waitTime is static, so the latest reply sets it for all requests.
        ZORNFW::Http::Request::waitTime = reply->client_wait;
        // A server_time of 0 is left out, or the clock would be set by it.
        if (reply->server_time != 0) ZORNFW::Common::Time::Manager::AddResponseTime(reply->server_time);
        exchange->finish(reply, 0, {});
    });
    request->onError.add([exchange](int code, const std::string& reason) {
        // About a reply that isn't whole the server has nothing to say.
        const bool isWhole = code != ZORNFW::Common::Server::ResCode::INCOMPLETE_REPLY;
        const std::string why = isWhole ? reason : GetText("common_connect_failed");
        // Both ways lead to finish(): the silent one at once, the other through refuse() when the
        // player has read the dialog.
        if (exchange->options.isDisableDialog || silentCodes.contains(code))
            exchange->finish(nullptr, code, why);
        else
            outliveScreens(refuse(exchange, code, why));
    });
    request->onFinished.add([exchange](const RequestRef&) { exchange->wait(false); });

    // These four don't reach the callback. The feature goes on waiting until a retry brings an
    // answer or a return drops the message.
    const std::pair<decltype(&request->onAbort), const char*> failures[] = {
        {&request->onUnavailable, "common_connect_unavailable"},
        {&request->onClientError, "common_connect_clienterror"},
        {&request->onTimeout, "common_connect_timeout"},
        {&request->onAbort, "common_connect_abort"},
    };
    for (const auto& [failure, text] : failures)
        failure->add(
            [exchange, text](const RequestRef& failed) { outliveScreens(askAgain(exchange, failed, GetText(text))); });
}

void AddDisableDialogResCode(int resCode) { silentCodes.insert(resCode); }
void RemoveDisableDialogResCode(int resCode) { silentCodes.erase(resCode); }

}  // namespace Ashgrove::Common::Connect
