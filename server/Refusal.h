#pragma once

#include <string>

namespace GameServer {

// Thrown by a message's procedure when the server doesn't do what was asked.
struct Refusal {
    int code;
    std::string message;  // for developers, where there are words for the code
};

}  // namespace GameServer
