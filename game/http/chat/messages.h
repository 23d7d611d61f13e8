#pragma once

#include "game/http/Message.h"

// Two servers make the chat: the game's lets a player in, and the chat's own does the rest.
namespace Ashgrove::Http::Chat {

struct ChatEntryResponse : Response {
    std::string key;
    FIELDS_BEFORE(Response, key)
};
struct ChatEntryRequest : Message<ChatEntryRequest, ChatEntryResponse> {
    static constexpr Route route{.url = "chat/ChatEntry.do"};
};

struct ChatStartRequest : Message<ChatStartRequest, Response> {
    static constexpr Route route{.url = "chat/ChatStart.do", .key = Key::Default, .server = "chat"};
    std::string key;
    FIELDS(key)
};

}  // namespace Ashgrove::Http::Chat
