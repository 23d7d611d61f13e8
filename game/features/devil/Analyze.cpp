/*
 * Writes analyses as a JSON array of id and attr; no entries give [].
 */
#include "game/features/devil/Analyze.h"

namespace Ashgrove::Game::Devil {

std::string Analyze::ToJson(std::span<const Analyze> entries) {
    std::string json = "[";
    for (const Analyze& entry : entries) {
        // Only the opening bracket is there before the first entry, so that one gets no comma.
        if (json.size() > 1) json += ',';
        json += "{\"id\": " + std::to_string(entry.id) + ",\"attr\": " + std::to_string(entry.attr) + '}';
    }
    return json + ']';
}

}  // namespace Ashgrove::Game::Devil
