#pragma once

#include <string>

#include "game/server/define/Tutorial.h"

namespace GameServer {

// Everything that the server knows of one player.
struct Player {
    std::string account, uuid, transferId, transferPassword;  // the password as the digest that the client sends
    int id = 0;
    std::string name;
    int gender = 0;
    int tutorialStep = Ashgrove::Server::Define::Tutorial::INPUT_NAME;
};

}  // namespace GameServer
