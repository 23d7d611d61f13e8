/*
 * Connects the server with the game: it hands over how to word a refusal, resume a session, carry
 * out a change and seal a reply, and then lets the features of features.inc add their messages.
 */
#include "game/http/Message.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

// features.inc is read twice, here to declare the functions and below to call them in the same
// order.
#define FEATURE(add) void add(Server& server, Game& game);
#include "server/features.inc"
#undef FEATURE

void addMessages(Server& server, Game& game) {
    const auto words = [&game](int code, Language language) {
        auto& refusals = game.texts.at(language)["refusals"];
        const auto* found = refusals.Find(std::to_string(code));
        // A code without words of its own gets those of "-2" if it is below 0, otherwise those of
        // "-1".
        return (found ? *found : refusals[code < 0 ? "-2" : "-1"]).GetString();
    };
    const auto resume = [&game](Server::Session& session) {
        for (const auto& [account, player] : game.players) {
            if (player->session != session.id) continue;
            session.player = player;
            session.language = player->language;
            const auto& [url, number, reply] = player->state<Server::Answered>();
            session.replies[url].emplace_back(number, reply);
        }
    };
    // The reply to a change is kept with it: the server may end before the client has got it.
    const auto carryOut = [&game](Server::Session& session, const Server::Answered& message,
                                  const std::function<void()>& procedure) {
        const Rules rules(session.language);
        game.change(procedure, [&] {
            if (session.player) session.player->state<Server::Answered>() = message;
        });
    };
    const auto seal = [&game](Player& player, Http::Response& reply) {
        for (const auto& add : game.onReply) add(player, reply);
        reply.lock_flag = 0;
        // Lock 1 is bit 0, so locks 1 and 3 together give 1 + 4 = 5.
        for (const int lock : player.locks) reply.lock_flag |= int64_t(1) << (lock - 1);
    };
    server.setHost({&game.clock, words, resume, carryOut, seal});

    const Rules rules;
#define FEATURE(add) add(server, game);
#include "server/features.inc"
#undef FEATURE
}

}  // namespace GameServer
