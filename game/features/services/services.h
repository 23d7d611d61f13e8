#pragma once

#include <string>

namespace Ashgrove::Sys::Plugin {

// Tells the publisher's services who the player is: when the client starts, if it knows, and after each login.
void startServices(const std::string& account);

}  // namespace Ashgrove::Sys::Plugin
