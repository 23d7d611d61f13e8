#pragma once

#include <deque>

#include "framework/common/Singleton.h"
#include "game/common/words.h"
#include "game/features/chat/Store.h"

namespace Ashgrove::Sys::Chat {

// Takes the player into the chat, and while a screen shows it asks again and again for what is said. The player neither
// waits for it nor hears of its failures.
class ChatManager : public ZORNFW::Common::Singleton<ChatManager> {
public:
    static constexpr int RETRY_TIMES = 3;
    static constexpr float MESSAGE_INTERVAL = 20, ERROR_INTERVAL = 10, MANUAL_INTERVAL = 0.5f;  // seconds

    static void StartChat();  // after each login
    static void StopChat() { Instance()->chatting_.stop(); }
    static void Pause(bool isPause);  // what has been written by then still leaves

    Store store;
    bool ChannelFixed = true;  // otherwise the server chooses anew after each screen

    // Messages wait in line, and leave one with each poll.
    void SubmitMessage(std::string message);
    int Channel() const { return channel_; }  // -1 while there is none
    // Goes to the channel that the player has typed, or while that isn't fixed to one of the server's choice.
    void ChooseChannel(int channel);
    void ChangeChannel();  // unless it is fixed
    const Http::Array<Http::Chat::SCChatRoom>& RoomList() const { return rooms_; }

private:
    Routine chat();
    Task<bool> join();
    Task<bool> poll();
    Task<bool> change();
    void adopt(int channel);
    bool isDue(float interval) const;
    bool isPaused() const { return isPaused_ && parting_ == 0; }
    float pollInterval() const;
    // Sends a message up to four times. None when it has failed each time.
    template <class Message, class... Fields>
    Task<std::shared_ptr<typename Message::ReplyType>> send(Fields... fields);

    engine::RunningRoutine chatting_;
    std::string account_, category_ = "w";
    Http::Array<Http::Chat::SCChatRoom> rooms_;
    std::deque<std::string> outbox_;
    size_t parting_ = 0;  // of them, that the pause waits for
    int channel_ = -1, polledChannel_ = -1;
    std::optional<int> wantedChannel_;  // -1: any
    double lastAccess_ = 0;
    float serverInterval_ = 0;
    bool isPaused_ = false, isPrompt_ = false, hasFailed_ = false;
};

}  // namespace Ashgrove::Sys::Chat
