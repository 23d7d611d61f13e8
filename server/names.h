#pragma once

#include <string>

namespace GameServer {

// Refuses a player's name that is empty or too long.
void checkName(const std::string& name);
// Refuses with this code what is longer than so many characters, as the client counts them.
void checkLength(const std::string& text, int most, int code);

}  // namespace GameServer
