#pragma once

#include "game/features/party/Model.h"

// The rules of the party that other players meet.
namespace Ashgrove::Game::Pvp {

// Whether two of the devils are of one kind.
bool hasTwins(const std::vector<DevilRef>& devils);

// Puts a devil of the box into a slot. The one that is there already leaves; one from another slot changes places. No,
// and no change, when another of its kind would stand beside it.
bool putIntoDefence(Http::Party::SCParty& party, int slot, int64_t uniq, const Devils& box);

}  // namespace Ashgrove::Game::Pvp
