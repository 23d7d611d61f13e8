/*
 * Keeps a chat that clients poll. A client first asks for a key, then starts with that key, and
 * only then may poll or change channels, as seatOf refuses a seat that hasn't started. Seats,
 * channels and the counter for line ids live in one ChatRoom shared by all players. A poll stores
 * the player's message and returns the lines newer than the last one seen, while greetings and
 * made-up talk go straight into the reply and aren't kept in a channel.
 */
#include <deque>

#include "engine/base/utf8.h"
#include "game/http/chat/messages.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/people.h"
#include "server/profile.h"

namespace GameServer {
namespace {

namespace Chat = Http::Chat;

struct ChatWorld {
    struct Line : Chat::SCChatData {
        int summoned = 0;  // the kind of a devil, in place of words
        FIELDS_BEFORE(SCChatData, summoned)
    };
    std::string room, too_long;
    // By made-up players and the system: what everybody reads on coming in, and later one by one.
    Array<Line> greetings, talk;
    FIELDS(room, too_long, greetings, talk)
};

// What is said isn't saved.
struct ChatRoom {
    static constexpr int firstChannel = 1, lastChannel = 999;
    static constexpr size_t longestMessage = 60, linesKept = 50;
    static constexpr int interval = 5;  // seconds
    static constexpr int64_t pause = 5 * Clock::minute;

    struct Seat {
        std::string key, roomName;
        bool hasStarted = false;
        int channel = firstChannel;
        int64_t seen = 0;      // the uid of the last line
        int64_t lastTalk = 0;  // when a made-up player has spoken; 0 before the greetings

        // A negative number, or one above the last channel such as 1000, leads to channel 1. A
        // real change resets what was seen, so the next poll shows the lines kept there. Moving to
        // the same channel repeats nothing.
        void moveTo(int wanted) {
            if (wanted < 0 || wanted > lastChannel) wanted = firstChannel;
            if (std::exchange(channel, wanted) != wanted) seen = 0;
        }
    };
    std::map<int, Seat> seats;  // by the player's id
    std::map<int, std::deque<Chat::SCChatData>> channels;
    // Shared by all channels and always rising. Two lines written at time 1000 get 1000 and 1001.
    int64_t lastUid = 0;

    Seat& seatOf(const Player& player) {
        // Looking up a player without a seat creates an empty one, which is then refused because
        // it hasn't started.
        Seat& seat = seats[player.id];
        if (!seat.hasStarted) throw Refusal{Ashgrove::Server::Define::ResCode::DATA_NOT_EXIST, "Not in the chat."};
        return seat;
    }
};

// Fills in the writer and the time. The text and the uid are left to the caller.
Chat::SCChatData writtenBy(const Player& writer, Chat::SCChatData line, int64_t now) {
    line.cat = "w";
    line.user_id = writer.id;
    line.user = writer.name;
    line.level = writer.level;
    line.smn_id = usr(writer)->smn_id;
    line.msg_ts = now;
    return line;
}

void pollChat(Player& player, const Chat::ChatRequest& request, Chat::ChatResponse& reply) {
    Game& game = *player.game;
    ChatRoom& room = game.part<ChatRoom>();
    ChatRoom::Seat& seat = room.seatOf(player);
    const ChatWorld& world = game.world<ChatWorld>("chat", player.language);
    const int64_t now = game.clock.now();
    const auto tell = [&](const Chat::SCChatData& line) {
        reply.chat.entries().push_back(std::make_shared<Chat::SCChatData>(line));
    };

    // A negative channel in the request means to stay.
    if (request.channel >= 0) seat.moveTo(request.channel);
    const auto say = [&](ChatWorld::Line line) {
        // A summoned devil is sent as a message of another type: for kind 12 the text is
        // "id:12,ahche:2".
        if (line.summoned != 0) {
            line.msg_type = 1;
            line.msg = "id:" + std::to_string(line.summoned) + ",ahche:2";
        }
        tell(line.cat == "s" ? line : writtenBy(*findPlayer(player, line.user_id), line, now));
    };
    // Lines go by the time, so that a client doesn't take them for those that it has from before a restart.
    const auto newUid = [&] { return room.lastUid = std::max(room.lastUid + 1, now); };
    // A new seat starts at 0, so whoever enters again is greeted again.
    if (seat.lastTalk == 0) {
        for (const auto& line : world.greetings) say(line);
        seat.lastTalk = now;
    } else if (now - seat.lastTalk >= ChatRoom::pause) {
        // The line follows from the time, so all who get one within the same pause hear the same,
        // if their world data is the same. When the quotient is 17 and there are 5 lines, it is
        // the one at index 2.
        ChatWorld::Line line = *world.talk[size_t(now / ChatRoom::pause) % world.talk.size()];
        line.uid = newUid();
        line.msg_ts = now;
        say(line);
        seat.lastTalk = now;
    }
    auto& lines = room.channels[seat.channel];
    // Counted in UTF-16 units, so a character outside the basic plane, like most emoji, counts as
    // two. A message that is too long isn't stored, and only its sender gets the notice.
    if (engine::toUtf16(request.message).size() > ChatRoom::longestMessage) {
        // The first greeting lends the notice its sender and look, so the world needs at least one
        // greeting.
        Chat::SCChatData notice = *world.greetings[0];
        notice.uid = newUid();
        notice.msg = world.too_long;
        tell(notice);
    } else if (!request.message.empty()) {
        lines.push_back(writtenBy(player, {}, now));
        lines.back().uid = newUid();
        lines.back().msg = request.message;
        // The 51st line pushes out the oldest.
        if (lines.size() > ChatRoom::linesKept) lines.pop_front();
        note(player, Deed::chatted);
    }
    // The player's own message comes back this way too, as its uid is above what was seen.
    for (const auto& line : lines)
        if (line.uid > seat.seen) tell(line);
    seat.seen = room.lastUid;
    reply.interval = ChatRoom::interval;
    reply.channel = seat.channel;
}

}  // namespace

void addChat(Server& server, Game& game) {
    ChatRoom& room = game.part<ChatRoom>();
    server.on<Chat::ChatEntryRequest>([&](Player& player, const auto&, auto& reply) {
        const std::string& name = game.world<ChatWorld>("chat", player.language).room;
        reply.key = newToken();
        reply.room_list = {name};
        // Replaces an earlier seat entirely: the old key stops working, and the player is back in
        // the first channel and has to start again.
        room.seats[player.id] = {reply.key, name};
    });
    server.on<Chat::ChatStartRequest>([&](const Chat::ChatStartRequest& request, Chat::ChatStartResponse& reply) {
        for (auto& [id, seat] : room.seats) {
            // No player is known here, so the key alone finds the seat. Seats made by a mere
            // lookup have an empty key, which must not match an empty one in the request.
            if (seat.key.empty() || seat.key != request.key) continue;
            seat.hasStarted = true;
            reply.room = {std::make_shared<Chat::SCChatRoom>("w", seat.roomName, 1, seat.channel)};
            return;
        }
        throw Refusal{Ashgrove::Server::Define::ResCode::DATA_NOT_EXIST, "This key lets nobody into the chat."};
    });
    server.on<Chat::ChatRequest>(pollChat);
    server.on<Chat::ChatChannelChangeRequest>([&](Player& player, const auto& request, auto& reply) {
        ChatRoom::Seat& seat = room.seatOf(player);
        seat.moveTo(request.channel);
        // Answers with the channel actually taken, which may differ from the one asked for.
        reply.channel = seat.channel;
    });
    server.on<Chat::ChatGetUserDataRequest>([](Player& player, const auto& request, auto& reply) {
        const Player* other = findPlayer(player, request.user_id);
        if (!other) throw Refusal{Ashgrove::Server::Define::ResCode::DATA_NOT_EXIST, "There is no such player."};
        reply.user_data = std::make_shared<Http::Party::SCHelper>(0, false, cardOf(*other, player));
    });
}

}  // namespace GameServer
