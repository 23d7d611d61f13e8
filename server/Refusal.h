#pragma once

#include <string>

#include "game/http/define/ResCode.h"

namespace GameServer {

namespace Code = Ashgrove::Server::Define::ResCode;

// Thrown by a message's procedure when the server doesn't do what was asked.
struct Refusal {
    int code;
    std::string message;  // for developers, where there are words for the code
};

}  // namespace GameServer
