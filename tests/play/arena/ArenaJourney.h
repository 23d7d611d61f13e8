#pragma once

#include "game/http/define/ResCode.h"
#include "server/arena.h"
#include "server/stamina.h"
#include "tests/play/party/PartyJourney.h"

namespace tests {

// The seasoned player is one victory short of silver. Of their rivals the first is open, the second rests and the third
// is locked; the newest attack in their log can be avenged.
class ArenaJourney : public PartyJourney {
protected:
    ArenaJourney() { game.luck = 0; }

    GameServer::Arena::Standing& standing() { return own->state<GameServer::Arena::Standing>(); }
    int pp() const { return GameServer::usr(*own)->pp; }
    void refuse(const char* url) {
        server.expect(
            {.url = url, .refusal = GameServer::Refusal{Ashgrove::Server::Define::ResCode::PVP_OUTSIDE_PERIOD}});
    }
    void close() {
        player().tap(text("common_close"));
        player().waitUntil([&] { return !player().sees(text("common_close")); });
    }
};

}  // namespace tests
