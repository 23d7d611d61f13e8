#include "game/features/devil/compendium.h"

namespace Ashgrove::Game::Devil {

int GetCost(const Http::Devil::SCBD& kind, int archetype) {
    const auto own = std::ranges::find(kind.arches, archetype, &Http::Devil::SCBDArche::type);
    return own != kind.arches.end() ? (*own).price : 0;
}

DevilRef specimenOf(const Http::Devil::SCBD& kind, int archetype) {
    const auto devil = std::make_shared<SCDevil>(kind);
    devil->arc = archetype;
    const auto own = std::ranges::find(kind.arches, archetype, &Http::Devil::SCBDArche::type);
    const auto slot = std::ranges::find(kind.skl, true, &Http::Devil::SCBDDevilSkill::is_awake);
    if (archetype != 0 && own != kind.arches.end() && slot != kind.skl.end())
        devil->skl[size_t(std::distance(kind.skl.begin(), slot))]->id = (*own).id;
    return devil;
}

}  // namespace Ashgrove::Game::Devil
