/*
 * Reads the places of a formation from a file's bytes and picks those that a small group of
 * enemies uses.
 */
#include "game/battle/FormationPack.h"

#include <bit>
#include <cstring>
#include <stdexcept>

namespace Ashgrove::Scenes::Battle {

FormationPack::FormationPack(std::string_view file) {
    static_assert(std::endian::native == std::endian::little && sizeof(glm::vec3) == 12);
    int32_t number = 0;
    const bool whole = file.size() >= sizeof number;
    if (whole) std::memcpy(&number, file.data(), sizeof number);
    // Dividing the rest by 12 avoids a product that could overflow: 28 bytes leave 24, room for
    // two places.
    if (!whole || number < 0 || (file.size() - sizeof number) / sizeof(glm::vec3) < size_t(number))
        throw std::runtime_error("a formation file is cut short");
    positions_.resize(size_t(number));
    std::memcpy(positions_.data(), file.data() + sizeof number, positions_.size() * sizeof(glm::vec3));
}

std::vector<glm::vec3> FormationPack::places(int num, bool existsBoss) const {
    // Indexes into the file's places: two enemies take 5 and 6. A file with too few places makes
    // at() throw.
    static const std::vector<size_t> few[] = {{4}, {5, 6}, {0, 4, 3}};
    if (existsBoss || num < 1 || num > 3 || positions_.empty()) return positions_;
    std::vector<glm::vec3> places;
    for (const size_t place : few[num - 1]) places.push_back(positions_.at(place));
    return places;
}

}  // namespace Ashgrove::Scenes::Battle
