#pragma once

#include "game/http/Message.h"
#include "game/http/party/records.h"

// Two servers make the chat: the game's lets a player in, and the chat's own does the rest.
namespace Ashgrove::Http::Chat {

struct SCChatRoom {
    std::string cat, name;  // the room of all the world is "w"
    int say = 0;
    int chan = 0;  // the channel that the player has been given in it
    FIELDS(cat, name, say, chan)
};

// One line of the chat.
struct SCChatData {
    int64_t uid = 0;
    std::string cat;  // "s" when the system wrote it
    int user_id = 0;  // negative for nobody
    std::string user;
    int level = 0, smn_id = 0;
    std::string msg;     // of a summoned devil: "id:10010,ahche:2"
    int64_t msg_ts = 0;  // 0: it has no time
    int msg_type = 0;    // 0 words, 1 a summoned devil, 2 a secret quest
    FIELDS(uid, cat, user_id, user, level, smn_id, msg, msg_ts, msg_type)
};

struct ChatEntryResponse : Response {
    std::string key;
    Array<std::string> room_list;
    FIELDS_BEFORE(Response, key, room_list)
};
struct ChatEntryRequest : Message<ChatEntryRequest, ChatEntryResponse> {
    static constexpr Route route{.url = "chat/ChatEntry.do"};
};

struct ChatStartResponse : Response {
    Array<std::string> black_list;
    Array<SCChatRoom> room;
    FIELDS_BEFORE(Response, black_list, room)
};
struct ChatStartRequest : Message<ChatStartRequest, ChatStartResponse> {
    static constexpr Route route{.url = "chat/ChatStart.do", .key = Key::Default, .server = "chat"};
    std::string key;
    FIELDS(key)
};

struct ChatResponse : Response {
    Array<SCChatData> chat;
    int interval = 0;  // seconds until the client should ask again
    int channel = 0;
    FIELDS_BEFORE(Response, chat, interval, channel)
};
// Asks for what has been said, and says something unless the message is empty.
struct ChatRequest : Message<ChatRequest, ChatResponse> {
    static constexpr Route route{.url = "chat/Chat.do", .server = "chat"};
    std::string category;
    int channel = 0;  // -1: the same as before
    std::string message;
    FIELDS(category, channel, message)
};

struct ChatChannelChangeResponse : Response {
    int channel = 0;
    FIELDS_BEFORE(Response, channel)
};
struct ChatChannelChangeRequest : Message<ChatChannelChangeRequest, ChatChannelChangeResponse> {
    static constexpr Route route{.url = "chat/ChatChannelChange.do", .server = "chat"};
    std::string category;
    int channel = 0;  // -1: the server chooses
    FIELDS(category, channel)
};

struct ChatGetUserDataResponse : Response {
    std::shared_ptr<Party::SCHelper> user_data;
    FIELDS_BEFORE(Response, user_data)
};
struct ChatGetUserDataRequest : Message<ChatGetUserDataRequest, ChatGetUserDataResponse> {
    static constexpr Route route{.url = "chat/ChatGetUserData.do", .server = "chat"};
    int user_id = 0;
    FIELDS(user_id)
};

}  // namespace Ashgrove::Http::Chat
