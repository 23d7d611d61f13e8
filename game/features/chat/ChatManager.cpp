#include "game/features/chat/ChatManager.h"

#include "engine/world/waits.h"
#include "game/http/chat/messages.h"

namespace Ashgrove::Sys::Chat {
namespace {

constexpr float ERROR_INTERVAL = 10;  // seconds

struct Answer {
    bool come = false;
    std::shared_ptr<ZORNFW::Http::Response> reply;  // none when it failed
};

std::shared_ptr<const Answer> listen(ZORNFW::Http::Request& message) {
    const auto answer = std::make_shared<Answer>();
    message.onSuccess.add([answer](const auto& reply) { answer->reply = reply; });
    message.onFinished.add([answer](const auto&) { answer->come = true; });
    for (auto* failure : {&message.onUnavailable, &message.onClientError, &message.onTimeout, &message.onAbort})
        failure->add([](const auto& message) { message->Exit(); });
    return answer;
}

}  // namespace

void ChatManager::StartChat() {
    Instance()->entering_.stop();
    Instance()->entering_ = Instance()->run(Instance()->enter());
}

engine::Routine ChatManager::enter() {
    for (;; co_await engine::realSeconds(ERROR_INTERVAL)) {
        const auto entry = listen(*Http::Chat::ChatEntryRequest::Create());
        while (!entry->come) co_await engine::nextFrame;
        if (!entry->reply) continue;
        const auto& key = static_cast<const Http::Chat::ChatEntryResponse&>(*entry->reply).key;
        const auto start = listen(*Http::Chat::ChatStartRequest::Create(key));
        while (!start->come) co_await engine::nextFrame;
        if (start->reply) co_return;
    }
}

}  // namespace Ashgrove::Sys::Chat
