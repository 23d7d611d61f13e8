#pragma once

#include <cstdint>
#include <string>

#include "engine/base/fields.h"

namespace ZORNFW::Http {

// What every reply begins with; a message adds its own fields before these.
struct Response {
    int res_code = 0;  // 0 when the server did what was asked
    std::string msg;
    float client_wait = 0;    // seconds to wait before the next message
    int64_t server_time = 0;  // Unix time in milliseconds
    FIELDS(res_code, msg, client_wait, server_time)

    bool isWhole = true;  // has all that it needs
};

// In a reply, after its fields: those that it is for. One that comes without them isn't taken for a success. Lists that
// may as well be empty don't belong here. A reply that derives from another names all that both need, or nothing.
#define NEEDS(...)                           \
    template <class Check>                   \
    bool hasWhatItNeeds(Check check) const { \
        return check(__VA_ARGS__);           \
    }

}  // namespace ZORNFW::Http
