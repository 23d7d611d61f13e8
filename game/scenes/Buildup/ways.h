#pragma once

#include <optional>

#include "game/common/session/Session.h"
#include "game/common/ways/Destination.h"
#include "game/http/define/LockMenu.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Buildup {

// The hub's buttons: six of its own, and the two of each choice.
enum class Way { Enhance, Awaken, Skills, Evolve, Stones, DevilSale, Learn, SkillPoint, Magatama, DevilMagatama };
constexpr size_t wayCount = 10;

// The button whose choice is open; none for the six.
using Choice = std::optional<Way>;

struct Place {
    Sys::Scene::Destination (*scene)();  // none for a button that opens a choice
    int lock;
    Choice choice = {};  // that it stands in
};

namespace Lock = Server::Define::LockMenu;
using Sys::Scene::Destination;
constexpr Place places[wayCount] = {
    {Destination::to<Enhance::Argument>, Lock::FACILITY_BUILDUP_ENHANCE},
    {Destination::to<Awaken::Argument>, Lock::FACILITY_BUILDUP_AWAKEN},
    {nullptr, Lock::FACILITY_BUILDUP_SKILL},
    {Destination::to<Evolve::Argument>, Lock::FACILITY_BUILDUP_EVOLVE},
    {nullptr, Lock::FACILITY_BUILDUP_MAGATAMA},
    {Destination::to<DevilSale::Argument>, Lock::FACILITY_BUILDUP_CARD_SELL},
    {Destination::to<Learn::Argument>, Lock::FACILITY_BUILDUP_SKILL, Way::Skills},
    {Destination::to<SkillPoint::Argument>, Lock::FACILITY_BUILDUP_SKILL, Way::Skills},
    {Destination::to<Magatama::SelectDevil::Argument>, Lock::FACILITY_BUILDUP_MAGATAMA, Way::Stones},
    {Destination::to<Magatama::List::Argument>, Lock::FACILITY_BUILDUP_MAGATAMA, Way::Stones}};

constexpr const Place& placeOf(Way way) { return places[size_t(way)]; }
inline bool IsOpen(Way way) { return !Common::Context::IsLock(placeOf(way).lock); }

}  // namespace Ashgrove::Scenes::Buildup
