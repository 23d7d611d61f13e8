#pragma once

#include "game/http/devil/records.h"

// What lists and widgets hand to each other. All who hold a devil share its record.
namespace Ashgrove::Game {

using Http::Devil::SCDevil;
using DevilRef = std::shared_ptr<SCDevil>;
using Devils = ZORNFW::Common::Array<SCDevil>;

// The place of the first devil with this uniq, or -1.
inline int indexOf(const Devils& devils, int64_t uniq) {
    for (size_t i = 0; i < devils.size(); ++i)
        if (devils[i] && devils[i]->uniq == uniq) return int(i);
    return -1;
}

}  // namespace Ashgrove::Game
