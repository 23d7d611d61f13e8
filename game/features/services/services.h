#pragma once

#include <string>

#include "engine/world/Node.h"

// The publisher's services, as this game uses them.
namespace Ashgrove::Sys::Plugin {

void addServices(engine::Node& managers);
void connectServices();

// Tells them who the player is: when the client starts, if it knows, and after each login. They speak to the game
// server only after a login.
void startServices(const std::string& account);
void stopServices();

}  // namespace Ashgrove::Sys::Plugin
