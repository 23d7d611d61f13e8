/*
 * Carries the outcome of a server message to one callback, and shows the waiting indicator and
 * error dialogs on the way. Request hooks handlers onto the message that share one Exchange, which
 * lives as long as a handler or dialog holds it. Success and plain errors end in the callback; an
 * unavailable server, a client error, a timeout or an abort leads to a dialog that can retry.
 */
#include "game/common/Connect.h"

#include <set>

#include "framework/text/Manager.h"
#include "framework/time/Manager.h"
#include "game/common/ui/widgets.h"

namespace Ashgrove::Common::Connect {

namespace {

// Shared by all messages and without a count: a code added twice is gone after one removal.
std::set<int> silentCodes;

using RequestRef = std::shared_ptr<ZORNFW::Http::Request>;

// What is kept of a message until its feature has been called.
struct Exchange {
    Finished finished;
    Options options;
    bool waiting = false;

    void wait(bool on) {
        // Skipping a repeated state keeps starts and stops paired, so a retry can't start the
        // indicator twice.
        if (!options.indicator || on == waiting) return;
        waiting = on;
        on ? UI::startIndicator() : UI::stopIndicator();
    }
    void finish(const std::shared_ptr<ZORNFW::Http::Response>& reply, int code, const std::string& message) {
        // Emptied before the call, so the callback runs once at most, even if both dialog actions
        // fire.
        if (const Finished call = std::exchange(finished, {})) call(reply, code, message);
    }
};

}  // namespace

void Request(const RequestRef& request, Finished finished, Options options) {
    const auto exchange = std::make_shared<Exchange>(Exchange{std::move(finished), options});
    exchange->wait(true);

    request->onSuccess.add([exchange](const std::shared_ptr<ZORNFW::Http::Response>& reply) {
        ZORNFW::Http::Request::waitTime = reply->client_wait;
        if (reply->server_time != 0) ZORNFW::Common::Time::Manager::AddResponseTime(reply->server_time);
        exchange->finish(reply, 0, {});
    });
    request->onError.add([exchange](int code, const std::string& message) {
        // Holds copies, since the dialog may call it after this handler has returned.
        const auto finish = [exchange, code, message] { exchange->finish(nullptr, code, message); };
        if (exchange->options.isDisableDialog || silentCodes.contains(code))
            finish();
        else
            UI::showError(message, code, finish, finish);
    });
    request->onFinished.add([exchange](const RequestRef&) { exchange->wait(false); });

    const auto askAgain = [exchange](auto& event, const char* text) {
        event.add([exchange, text](const RequestRef& request) {
            UI::showError(ZORNFW::Text::Manager::GetText(text), 0,
                          [exchange, request] {
                              exchange->wait(true);  // an aborted message has let go of it
                              request->Retry();
                          },
                          {});
        });
    };
    askAgain(request->onUnavailable, "common_connect_unavailable");
    askAgain(request->onClientError, "common_connect_clienterror");
    askAgain(request->onTimeout, "common_connect_timeout");
    askAgain(request->onAbort, "common_connect_abort");
}

void AddDisableDialogResCode(int resCode) { silentCodes.insert(resCode); }
void RemoveDisableDialogResCode(int resCode) { silentCodes.erase(resCode); }

}  // namespace Ashgrove::Common::Connect
