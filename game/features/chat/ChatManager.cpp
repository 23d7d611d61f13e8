/*
 * Keeps up the chat with the server in one routine, which joins, then polls or changes the
 * channel, and joins again after a failure. Each step goes through send, which keeps the pace and
 * repeats what got lost. The public methods mostly just queue lines or set wishes that the routine
 * picks up on a later frame. A poll takes at most one line along and brings what was said into the
 * store.
 */
#include "game/features/chat/ChatManager.h"

#include "engine/base/Signal.h"
#include "engine/world/World.h"
#include "framework/time/Manager.h"
#include "game/common/settings/identity.h"

namespace Ashgrove::Sys::Chat {
namespace {

using AnyReply = std::shared_ptr<ZORNFW::Http::Response>;

// A message whose reply got lost goes again under its own number, by which the server knows it: nothing is said twice,
// and nothing that others have said is missing.
class Letter {
public:
    // The request is given up together with the Letter, so it doesn't go on after the send that
    // owns it.
    ~Letter() {
        if (message_) message_->Exit();
    }
    bool isUnderWay() const { return message_ && !message_->isEnded(); }
    void begin(std::shared_ptr<ZORNFW::Http::Request> message) {
        message_ = std::move(message);
        // The handlers hold the signal itself and not the Letter, so a late answer still finds it
        // alive.
        message_->onSuccess.add([answered = answered_](const AnyReply& reply) {
            ZORNFW::Http::Request::waitTime = reply->client_wait;
            if (reply->server_time != 0) ZORNFW::Common::Time::Manager::AddResponseTime(reply->server_time);
            (*answered)(reply);
        });
        for (auto* end : {&message_->onFinished, &message_->onUnavailable, &message_->onClientError,
                          &message_->onTimeout, &message_->onAbort})
            end->add([answered = answered_](const auto&) { (*answered)(nullptr); });
    }
    void repeat() { message_->Retry(); }
    // None when this attempt has failed.
    Task<AnyReply> reply() {
        *answered_ = {};
        return answered_->wait();
    }

private:
    std::shared_ptr<ZORNFW::Http::Request> message_;
    std::shared_ptr<engine::Signal<AnyReply>> answered_ = std::make_shared<engine::Signal<AnyReply>>();
};

}  // namespace

void ChatManager::StartChat() {
    // The old routine has to stop before the state it works on is reset.
    StopChat();
    ChatManager& self = *Instance();
    const std::string account = Common::Static::Account();
    // Lines still waiting survive a new login to the same account, but not a change of account.
    if (std::exchange(self.account_, account) != account) self.outbox_.clear();
    self.parting_ = 0;
    self.channel_ = -1;
    self.serverInterval_ = 0;
    self.hasFailed_ = false;
    self.rooms_ = {};
    self.store.ClearMessage();
    self.chatting_ = self.run(self.chat());
}

void ChatManager::Pause(bool isPause) {
    ChatManager& self = *Instance();
    self.isPaused_ = isPause;
    // With 3 lines waiting, polling goes on until three have left. Lines written after that wait
    // for the pause to end.
    self.parting_ = isPause ? self.outbox_.size() : 0;
}

void ChatManager::SubmitMessage(std::string message) {
    if (!message.empty()) outbox_.push_back(std::move(message));
}

void ChatManager::ChooseChannel(int channel) {
    if (!ChannelFixed) return ChangeChannel();
    if (channel >= 0 && channel != channel_) wantedChannel_ = channel;
}

void ChatManager::ChangeChannel() {
    if (!ChannelFixed) wantedChannel_ = -1;
}

bool ChatManager::isDue(float interval) const { return engine::frameTime().time > lastAccess_ + interval; }

float ChatManager::pollInterval() const {
    // A waiting line or a fresh channel shortens the wait to half a second, but not after a
    // failure: then the server's interval holds, or ten seconds if it has given none.
    if (!hasFailed_ && (isPrompt_ || !outbox_.empty())) return MANUAL_INTERVAL;
    return serverInterval_ > 0 ? serverInterval_ : hasFailed_ ? ERROR_INTERVAL : MESSAGE_INTERVAL;
}

template <class Message, class... Fields>
Task<std::shared_ptr<typename Message::ReplyType>> ChatManager::send(Fields... fields) {
    const auto mayGo = [this] {
        // Only polls are held back by a pause; joining and changing the channel merely keep their
        // distance in time.
        if (std::is_same_v<Message, Http::Chat::ChatRequest>) return !isPaused() && isDue(pollInterval());
        return isDue(hasFailed_ ? ERROR_INTERVAL : MANUAL_INTERVAL);
    };
    Letter letter;
    for (int tries = 0; tries <= RETRY_TIMES; ++tries) {
        while (!mayGo()) co_await engine::nextFrame;
        // The interval is counted from the start of an attempt, not from its reply.
        lastAccess_ = engine::frameTime().time;
        // Only a request that hasn't ended can be repeated as the same message; otherwise a new
        // one is made from the same fields.
        letter.isUnderWay() ? letter.repeat() : letter.begin(Message::Create(fields...));
        const AnyReply reply = co_await letter.reply();
        hasFailed_ = !reply;
        if (reply) co_return std::static_pointer_cast<typename Message::ReplyType>(reply);
    }
    co_return nullptr;
}

Routine ChatManager::chat() {
    for (bool isIn = false;; co_await engine::nextFrame) {
        if (!isIn)
            isIn = co_await join();
        else if (wantedChannel_)
            isIn = co_await change();
        else if (!isPaused() && isDue(pollInterval()))
            isIn = co_await poll();
    }
}

Task<bool> ChatManager::join() {
    const auto entry = co_await send<Http::Chat::ChatEntryRequest>();
    if (!entry) co_return false;
    const auto start = co_await send<Http::Chat::ChatStartRequest>(entry->key);
    if (!start) co_return false;
    wantedChannel_.reset();
    rooms_ = start->room;
    // No channel counts as polled yet, so the first poll names the one just joined.
    polledChannel_ = -1;
    const auto world = std::ranges::find(rooms_, category_, &Http::Chat::SCChatRoom::cat);
    if (world != rooms_.end()) adopt((*world).chan);
    isPrompt_ = true;
    co_return true;
}

Task<bool> ChatManager::poll() {
    const std::string message = outbox_.empty() ? "" : outbox_.front();
    // The channel is named only when it differs from the last one polled: after a change to 5 the
    // next poll sends 5, and those after it send -1.
    const auto reply =
        co_await send<Http::Chat::ChatRequest>(category_, channel_ == polledChannel_ ? -1 : channel_, message);
    if (!reply) co_return false;
    if (!message.empty()) {
        // The line leaves the queue only once a reply is there, so after a failed poll it is still
        // first in line.
        outbox_.pop_front();
        // The count is unsigned, so it must not be lowered below zero.
        parting_ -= parting_ > 0;
    }
    polledChannel_ = channel_;
    isPrompt_ = false;
    serverInterval_ = float(reply->interval);
    store.AddMessage(reply->chat, reply->channel);
    co_return true;
}

Task<bool> ChatManager::change() {
    // The wish is taken before the wait, so that one made meanwhile isn't overwritten.
    const int wanted = *std::exchange(wantedChannel_, {});
    const auto reply = co_await send<Http::Chat::ChatChannelChangeRequest>(category_, wanted);
    if (!reply) co_return false;
    adopt(reply->channel);
    isPrompt_ = true;
    co_return true;
}

void ChatManager::adopt(int channel) {
    // The store hears of a channel only when it really differs from the current one.
    if (std::exchange(channel_, channel) != channel) store.AddChanel(channel);
}

}  // namespace Ashgrove::Sys::Chat
