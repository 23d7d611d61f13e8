/*
 * Prepares a logged-in client for tests that look at both ends of a message. The member own is
 * added before the constructor's body runs, so its account can be saved ahead of logIn(). The
 * helpers change the server directly, move its clock, or check that a refused message leaves the
 * saved game as it was.
 */
#pragma once

#include "server/devils.h"
#include "tests/game/Client.h"

namespace Ashgrove::Http {

// A seasoned player who has logged in, and sends messages without their screens.
class SeasonedClient : public Client {
protected:
    SeasonedClient() {
        game.clock.stopAt(1'700'000'000'000);
        Static::ServerID = "local";
        Static::SaveAccount(own->account, own->uuid, own->transferId);
        logIn();
    }
    GameServer::DevilPointer give(int kind, int level = 1) {
        return GameServer::addDevil(*own, GameServer::makeDevil(kind, level));
    }
    // pass() takes seconds, so the length of a day is divided by that of a second.
    void nextDay() { game.clock.pass(GameServer::Clock::day / GameServer::Clock::second); }
    template <class Message, class... Values>
    void expectRefusal(int code, const Values&... values) {
        SCOPED_TRACE(std::string(Message::route.url) + ' ' + std::to_string(code));
        const std::string before = game.save();
        expectedCode = code;
        EXPECT_FALSE(ask<Message>(values...));
        EXPECT_TRUE(game.save() == before) << "something has changed";
    }

    const std::shared_ptr<GameServer::Player> own = game.addSeasonedPlayer();
};

}  // namespace Ashgrove::Http
