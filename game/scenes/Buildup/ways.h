#pragma once

#include <optional>

#include "game/common/session/session.h"
#include "game/http/define/LockMenu.h"

namespace Ashgrove::Scenes::Buildup {

// The hub's buttons: six of its own, and the two of each choice.
enum class Way { Enhance, Awaken, Skills, Evolve, Stones, DevilSale, Learn, SkillPoint, Magatama, DevilMagatama };
constexpr size_t wayCount = 10;

// The button whose choice is open; none for the six.
using Choice = std::optional<Way>;

struct Destination {
    const char* scene;  // none for a button that opens a choice
    int lock;
    Choice choice = {};  // that it stands in
};

namespace Lock = Server::Define::LockMenu;
constexpr Destination destinations[wayCount] = {{"Enhance", Lock::FACILITY_BUILDUP_ENHANCE},
                                                {"Awaken", Lock::FACILITY_BUILDUP_AWAKEN},
                                                {nullptr, Lock::FACILITY_BUILDUP_SKILL},
                                                {"Evolve", Lock::FACILITY_BUILDUP_EVOLVE},
                                                {nullptr, Lock::FACILITY_BUILDUP_MAGATAMA},
                                                {"DevilSale", Lock::FACILITY_BUILDUP_CARD_SELL},
                                                {"Learn", Lock::FACILITY_BUILDUP_SKILL, Way::Skills},
                                                {"SkillPoint", Lock::FACILITY_BUILDUP_SKILL, Way::Skills},
                                                {"Magatama.SelectDevil", Lock::FACILITY_BUILDUP_MAGATAMA, Way::Stones},
                                                {"Magatama.List", Lock::FACILITY_BUILDUP_MAGATAMA, Way::Stones}};

constexpr const Destination& destinationOf(Way way) { return destinations[size_t(way)]; }
inline bool IsOpen(Way way) { return !Common::Context::IsLock(destinationOf(way).lock); }

}  // namespace Ashgrove::Scenes::Buildup
