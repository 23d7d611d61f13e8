/*
 * Keeps a mask per devil id, with one bit for each duty added, and answers questions about a
 * record from it. The lock isn't in the mask but is read from the record.
 */
#include "game/features/devil/Duties.h"

namespace Ashgrove::Game::Devil {

void Duties::add(Duty duty, int64_t uniq) {
    if (uniq != 0) bits_[uniq] |= 1u << int(duty);
}

void Duties::add(Duty duty, const ZORNFW::Common::Array<int64_t>& uniqs) {
    for (const int64_t uniq : uniqs) add(duty, uniq);
}

bool Duties::has(const SCDevil& devil, Duty duty) const {
    if (devil.isItem) return false;
    if (duty == Duty::Lock) return devil.is_lck;
    const auto known = bits_.find(devil.uniq);
    // Party is bit 0 and Defence bit 2, so a mask of 5 means both.
    return known != bits_.end() && (known->second >> int(duty) & 1) != 0;
}

std::optional<Duty> Duties::first(const SCDevil& devil, Order order) const {
    for (const Duty duty : order)
        if (has(devil, duty)) return duty;
    return {};
}

std::string Duties::refusal(const SCDevil& devil, const std::string& prefix, Order order) const {
    // Indexed by the value of Duty, so the words must keep the order of the enum.
    constexpr const char* words[] = {"party", "dungeon", "defence", "dispatch", "helper", "lock"};
    const auto duty = first(devil, order);
    return duty ? prefix + words[int(*duty)] : std::string();
}

}  // namespace Ashgrove::Game::Devil
