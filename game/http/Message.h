#pragma once

#include "framework/http/Message.h"

// What the game's messages are made of.
namespace Ashgrove::Http {

using ZORNFW::Http::Key;
using ZORNFW::Http::Message;
using ZORNFW::Http::Response;
using ZORNFW::Http::Route;

}  // namespace Ashgrove::Http
