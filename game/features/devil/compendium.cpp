/*
 * Looks up an archetype among those of a kind, for the price of a summon or for a sample devil
 * that has the archetype's skill.
 */
#include "game/features/devil/compendium.h"

namespace Ashgrove::Game::Devil {

int GetCost(const Http::Devil::SCBD& kind, int archetype) {
    const auto own = kind.arches.find(&Http::Devil::SCBDArche::type, archetype);
    return own ? own->price : 0;
}

DevilRef specimenOf(const Http::Devil::SCBD& kind, int archetype) {
    const auto devil = std::make_shared<SCDevil>(kind);
    devil->arc = archetype;
    const auto own = archetype != 0 ? kind.arches.find(&Http::Devil::SCBDArche::type, archetype) : nullptr;
    // Only the first slot marked is_awake gets the skill. Archetype 0, or one that the kind lacks,
    // leaves own null and the loop never runs.
    for (size_t slot = 0; own && slot < kind.skl.size(); ++slot) {
        if (!kind.skl[slot] || !kind.skl[slot]->is_awake) continue;
        devil->skl[slot]->id = own->id;
        break;
    }
    return devil;
}

}  // namespace Ashgrove::Game::Devil
