/*
 * Reduces a draw to the devils that can be shown, and decides which of them count as rare and
 * which comes next.
 */
#include "game/scenes/GachaScene/Model.h"

namespace Ashgrove::Scenes::GachaScene {

Model::Model(const Argument& drawn) : Argument(drawn) {
    devils = {};
    // The limit counts the devils kept, so those left out take no place.
    for (size_t i = 0; i < drawn.devils.size() && count() < Server::Define::Game::GACHA_MULTI_EXEC_MAX; ++i)
        if (drawn.devils[i] && drawn.devils[i]->BD()) devils.entries().push_back(drawn.devils[i]);
}

bool Model::IsRareEffect(int idx) const {
    return idx >= 0 && idx < count() && devils[size_t(idx)]->BD()->rarity >= (isFree() ? 3 : 4);
}

bool Model::IsRareEffect() const {
    for (int idx = 0; idx < count(); ++idx)
        if (IsRareEffect(idx)) return true;
    return false;
}

int Model::GetNextModel(int idx, bool isSkip) const {
    // If only devil 2 is new, a skip from 0 gives 2 and no skip gives 1. Outside premium it is -1
    // at once.
    while (isPremium() && ++idx < count())
        if (!isSkip || devils[size_t(idx)]->is_new) return idx;
    return -1;
}

std::optional<Game::Devil::SkillSlot> slotOf(const SCGachaExecDevil& devil, int index) {
    const auto slots = Game::Devil::slotsOf(devil);
    if (index < 0 || size_t(index) >= slots.size()) return {};
    return slots[size_t(index)];
}

}  // namespace Ashgrove::Scenes::GachaScene
