#pragma once

#include "game/http/master/master.h"

namespace Ashgrove::Common::Context {

// A whole set of master data. The client has one; a server that calls the client's rules brings its own.
struct Tables : Master {
    Tables();
    // As SetBaseData.
    void take(std::string_view type, std::string_view text);

    std::shared_ptr<const Http::Const::SCConst> constants;
};

// The set that master() and all searches go by on this thread; the client's while it is null.
const Tables*& tablesOfThisThread();

}  // namespace Ashgrove::Common::Context
