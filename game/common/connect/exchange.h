#pragma once

#include <functional>
#include <memory>
#include <string>

#include "framework/http/Request.h"

// Sees a message through to its end: shows that the player has to wait, keeps the clock right, and asks again after a
// failure. Features send their messages with Game::Connect, which also takes in what the game gets with every reply.
namespace Ashgrove::Common::Connect {

struct Options {
    bool indicator = true;
    bool isDisableDialog = false;  // the feature tells the player itself why the server refused
};

// The reply with the code 0; or none, with the server's code and message, after the player has read them. Called once.
using Finished =
    std::function<void(const std::shared_ptr<ZORNFW::Http::Response>& reply, int code, const std::string& message)>;

void Request(const std::shared_ptr<ZORNFW::Http::Request>& request, Finished finished, Options options = {});

// Result codes of which only the feature hears.
void AddDisableDialogResCode(int resCode);
void RemoveDisableDialogResCode(int resCode);

}  // namespace Ashgrove::Common::Connect
