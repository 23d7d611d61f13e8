/*
 * Packs the skill slots that need awakening into a bit mask, and writes units' HP as JSON.
 */
#include "game/http/battle/records.h"

namespace Ashgrove::Http::Battle {

uint32_t SCDevil::correctSkills(const Devil::SCBD& kind) const {
    uint32_t awakeFlags = 0;
    // Stops at 32, the mask's width, as a wider shift is undefined.
    for (size_t i = 0; i < std::min({skl.size(), kind.skl.size(), size_t(32)}); ++i)
        if (kind.skl[i] && kind.skl[i]->is_awake) awakeFlags |= 1u << i;
    return awakeFlags;
}

std::string SCDevilHP::ToJson(std::span<const SCDevilHP> units) {
    std::string json = "[";
    for (const SCDevilHP& unit : units) {
        // Longer than the bracket alone means that a unit precedes.
        if (json.size() > 1) json += ',';
        json += "{\"uniq\": " + std::to_string(unit.uniq) + ",\"hp\": " + std::to_string(unit.hp) + '}';
    }
    return json + ']';
}

}  // namespace Ashgrove::Http::Battle
