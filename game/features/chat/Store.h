#pragma once

#include "engine/base/Event.h"
#include "game/http/chat/messages.h"

namespace Ashgrove::Sys::Chat {

enum class MsgType { Normal, Gacha, SecretQuest };

// A line as it is shown. With the uid -1 it marks a change of channel or, with the channel -1 too, is a notice of the
// system for this player.
struct ChatData : Http::Chat::SCChatData {
    int devil_id = 0, arche_type = 0;  // of a summoned devil
    int channel = 0;

    bool IsGacha() const { return msg_type == int(MsgType::Gacha); }
    bool IsSecretQuest() const { return msg_type == int(MsgType::SecretQuest); }
    bool IsNgWord(bool compChannel) const {
        return msg_ts == 0 && cat == "s" && smn_id < 0 && (!compChannel || channel < 0);
    }
};

// The latest lines of the chat.
class Store {
public:
    static constexpr size_t capacity = 100;

    const std::vector<ChatData>& MessageList() const { return lines_; }  // the oldest first
    // What the last change has added.
    const std::vector<ChatData>& MessageNewArrivalsList() const { return arrivals_; }
    engine::Event<> OnMessageUpdated;

    void AddMessage(const Http::Array<Http::Chat::SCChatData>& lines, int channel);
    void AddChanel(int channel);
    void ClearMessage();

private:
    void announce();

    std::vector<ChatData> lines_, arrivals_;
};

}  // namespace Ashgrove::Sys::Chat
