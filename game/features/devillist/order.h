#pragma once

#include "game/features/devillist/Model.h"

// Which devils a list shows, and in which order.
namespace Ashgrove::Game::DevilList {

// Equal keys go by kind and then by level, upwards in either direction.
std::vector<DevilRef> sortedAndFiltered(std::span<const DevilRef> devils, const SortFilter::Choice& choice);
// Equal keys stay as they are.
std::vector<DevilRef> sortedByKeyAlone(std::span<const DevilRef> devils, const SortFilter::Choice& choice);

}  // namespace Ashgrove::Game::DevilList
