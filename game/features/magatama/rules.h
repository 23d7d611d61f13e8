#pragma once

#include <optional>

#include "game/http/magatama/messages.h"

namespace Ashgrove::Game::Magatama {

using Http::Magatama::MagatamaResponse;
using Http::Magatama::SCMagatama;
using StoneRef = std::shared_ptr<SCMagatama>;
using Stones = std::vector<StoneRef>;

// 0 for a stone that master data doesn't know.
int rarityOf(const SCMagatama& stone);
bool isAtTopLevel(const SCMagatama& stone);
// Whether its next level takes luck.
bool isTrueUpgrade(const SCMagatama& stone);
int saleValue(const Stones& stones);

// What work on a stone costs at one moment, in macca. There is no price where the tables don't reach.
struct Prices {
    static Prices at(int64_t time, const MagatamaResponse& terms);

    std::optional<int> RemoveCost(const SCMagatama& stone) const;
    std::optional<int> EnhancePrice(const SCMagatama& stone) const;

    int facility = 0;                                        // per cent off
    std::optional<int> removeEvent = {}, enhanceEvent = {};  // the same; but any event makes removing free
};

}  // namespace Ashgrove::Game::Magatama
