#pragma once

#include "game/features/devil/Duties.h"
#include "game/http/devilsale/records.h"
#include "game/http/master/master.h"

// What devils fetch, and which of them can't be sold.
namespace Ashgrove::Game::DevilSale {

struct Price {
    int gold = 0, ticket = 0;
    bool operator==(const Price&) const = default;
};

// By its grade and archetype alone. One whose grade the table doesn't cover fetches nothing.
Price priceOf(const SCDevil& devil, const Common::Context::Master& master = Common::Context::master());
Price priceOf(const std::vector<DevilRef>& devils, const Common::Context::Master& master = Common::Context::master());

// The keys of all reasons against selling these, each once.
std::vector<std::string> refusals(const std::vector<DevilRef>& devils, const Devil::Duties& duties);
// The one that a tap on its icon tells, or an empty one.
std::string refusal(const SCDevil& devil, const Devil::Duties& duties);
inline bool SellCheck(const std::vector<DevilRef>& devils, const Devil::Duties& duties) {
    return !devils.empty() && refusals(devils, duties).empty();
}

}  // namespace Ashgrove::Game::DevilSale
