#pragma once

#include "game/http/Message.h"
#include "game/http/devil/records.h"

namespace Ashgrove::Http::Devil {

// What a kind of devil is like, in more words than its master data has.
struct DevilDescriptionResponse : Response {
    std::string desc;
    FIELDS_BEFORE(Response, desc)
};
struct DevilDescriptionRequest : Message<DevilDescriptionRequest, DevilDescriptionResponse> {
    static constexpr Route route{.url = "DevilDescription.do", .key = Key::None};
    int id = 0;
    FIELDS(id)
};

// The player has looked at a new devil.
struct DevilWatchRequest : Message<DevilWatchRequest, Response> {
    static constexpr Route route{.url = "DevilWatch.do", .key = Key::None};
    int64_t uniq = 0;
    FIELDS(uniq)
};

struct DevilLockRequest : Message<DevilLockRequest, Response> {
    static constexpr Route route{.url = "DevilLock.do", .key = Key::None};
    int64_t uniq = 0;
    bool is_lock = false;
    FIELDS(uniq, is_lock)
};

// Makes the devil box larger, for what its capacity_up says.
struct DevilCardCapacityUpExecResponse : Response {
    std::shared_ptr<SCCapacityUp> capacity_up;
    FIELDS_BEFORE(Response, capacity_up)
    NEEDS(capacity_up)
};
struct DevilCardCapacityUpExecRequest : Message<DevilCardCapacityUpExecRequest, DevilCardCapacityUpExecResponse> {
    static constexpr Route route{.url = "DevilCardCapacityUpExec.do", .key = Key::None};
};

}  // namespace Ashgrove::Http::Devil
