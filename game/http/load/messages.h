/*
 * Fetches the tips and devils to show during loading, for the lang that is sent; the route sets
 * its key to Key::Default.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/load/records.h"

namespace Ashgrove::Http::Load {

struct LoadInfoResponse : Response {
    Array<SCTips> tips;
    Array<SCDevil> devils;
    FIELDS_BEFORE(Response, tips, devils)
};
struct LoadInfoRequest : Message<LoadInfoRequest, LoadInfoResponse> {
    static constexpr Route route{.url = "LoadInfo.do", .key = Key::Default};
    int lang = 0;
    FIELDS(lang)
};

}  // namespace Ashgrove::Http::Load
