#pragma once

#include "game/http/Message.h"

namespace Ashgrove::Http::Magatama {

struct MagatamaSellResponse : Response {
    int price = 0;  // the macca that all of them have brought
    FIELDS_BEFORE(Response, price)
};
struct MagatamaSellRequest : Message<MagatamaSellRequest, MagatamaSellResponse> {
    static constexpr Route route{.url = "MagatamaSell.do", .timeout = 5};
    Array<int64_t> mgtms;  // by their uniq
    FIELDS(mgtms)
};

}  // namespace Ashgrove::Http::Magatama
