#pragma once

#include "framework/http/Message.h"
#include "game/http/mission/records.h"

// What the game's messages are made of.
namespace Ashgrove::Http {

using ZORNFW::Http::Key;
using ZORNFW::Http::Message;
using ZORNFW::Http::Route;

struct Response : ZORNFW::Http::Response {
    Array<Mission::SCOrder> orders;
    int64_t lock_flag = -1;  // the features that the player can't use now, a bit each; -1 when the reply doesn't say
    FIELDS_BEFORE(ZORNFW::Http::Response, orders, lock_flag)
};

}  // namespace Ashgrove::Http
