/*
 * Finds out what the player would lose with the chosen devils, and asks for consent if there is
 * anything. warningsOf tests one condition after another over the whole selection, and
 * agreesToLose joins the resulting texts into a single question.
 */
#include "game/features/devil/warnings.h"

#include "game/common/ui/dialog/questions.h"

namespace Ashgrove::Game::Devil {

std::vector<std::string> warningsOf(const std::vector<DevilRef>& devils, const Duties& duties, bool warnsOfRare) {
    std::vector<std::string> keys;
    // Adds a key at most once, however many devils it applies to. Null entries and devil items are
    // passed over before the condition sees them, so the conditions below may rely on a real
    // devil.
    const auto warn = [&](const char* key, auto applies) {
        if (std::ranges::any_of(devils,
                                [&](const DevilRef& devil) { return devil && !devil->isItem && applies(*devil); }))
            keys.emplace_back(key);
    };
    warn("devil_warning_rare", [&](const SCDevil& devil) { return warnsOfRare && devil.rarity >= DEVIL_RARITY_WARN; });
    warn("devil_warning_lv", [](const SCDevil& devil) { return devil.IsLevelMax(); });
    warn("devil_warning_awaken", [](const SCDevil& devil) { return devil.is_awk; });
    warn("devil_warning_maga", [](const SCDevil& devil) { return devil.HasMaga(); });
    warn("devil_warning_sk_pt", [](const SCDevil& devil) { return devil.spt != 0; });
    warn("devil_warning_sk_ln", [](const SCDevil& devil) { return devil.IsSkillLearn() || devil.IsSkillLevel(); });
    warn("devil_warning_party", [&](const SCDevil& devil) { return duties.has(devil, Duty::Party); });
    warn("devil_warning_dispatch", [&](const SCDevil& devil) { return duties.has(devil, Duty::Dispatch); });
    return keys;
}

// Takes its arguments by value, since a coroutine can outlive the caller's temporaries while it
// waits for the answer.
Task<bool> agreesToLose(std::vector<DevilRef> devils, Duties duties, std::string prefix, bool warnsOfRare) {
    const auto keys = warningsOf(devils, duties, warnsOfRare);
    if (keys.empty()) co_return true;
    std::string message = GetText(prefix + "_devil_warning_msg");
    // The texts follow one another in the order of the tests above, with nothing put between them
    // here.
    for (const auto& key : keys) message += GetText(key, DEVIL_RARITY_WARN);
    co_return co_await agrees(message, GetText(prefix + "_devil_warning_title"));
}

}  // namespace Ashgrove::Game::Devil
