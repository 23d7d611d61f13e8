#pragma once

#include "game/features/devillist/Model.h"

// Which devils a list shows, and in which order. The box is what Sort::Num counts in.
namespace Ashgrove::Game::DevilList {

// Equal keys go by kind and then by level, upwards in either direction.
std::vector<DevilRef> sortedAndFiltered(std::span<const DevilRef> devils, const SortFilter::Choice& choice,
                                        std::span<const DevilRef> box);
// Equal keys stay as they are.
std::vector<DevilRef> sortedByKeyAlone(std::span<const DevilRef> devils, const SortFilter::Choice& choice,
                                       std::span<const DevilRef> box);

}  // namespace Ashgrove::Game::DevilList
