#pragma once

#include "server/offers.h"
#include "server/session.h"
#include "tests/play/Phone.h"

namespace tests {

// Servers on which a new player who skips the first battle gets straight Home, and is left in peace there.
struct ShortcutServers : Servers {
    ShortcutServers() {
        addDeveloperMessages(server, game);
        game.onNewPlayer.push_back([](GameServer::Player& player) {
            player.state<GameServer::Greetings>() = {.hasLoginBonus = false, .hasOffers = false};
        });
    }
};

}  // namespace tests
