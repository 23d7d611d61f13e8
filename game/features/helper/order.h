#pragma once

#include "game/features/sortfilter/Choices.h"
#include "game/http/party/records.h"

namespace Ashgrove::Game::Helper {

using HelperRef = std::shared_ptr<Http::Party::SCHelper>;
using Helpers = std::vector<HelperRef>;

// By what the lent devil is; all lists of helpers share the player's choice.
SortFilter::Choices sortChoices();
// Equal ones stay as they were. Those who can't come go to the end, and the society's own helper to the front.
Helpers sorted(Helpers helpers, const SortFilter::Choice& choice);

}  // namespace Ashgrove::Game::Helper
