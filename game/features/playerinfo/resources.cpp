/*
 * Finds icons and colours in one table indexed by the number of the ResourceType, so its ten rows
 * must keep the order of that enum, and a new type needs its row.
 */
#include "game/features/playerinfo/resources.h"

#include "game/common/ui/Currency.h"

namespace Ashgrove::Game::PlayerInfo {
namespace {

using Common::UI::Currency;

// By ResourceType
constexpr Currency resourceLooks[] = {
    {"item_ic_pp", "ink"},         {"item_ic_ap", "ink"},        Currency::cp,   Currency::gold,
    Currency::magnetite,           Currency::arenaPoints,        Currency::fame, {"item_ic_karma", "blood"},
    {"item_ic_ap_recover", "ink"}, {"item_ic_pp_recover", "ink"}};

}  // namespace

std::string iconNameOf(ResourceType type) { return resourceLooks[int(type)].icon; }
std::string iconFileOf(ResourceType type) { return iconNameOf(type) + ".png"; }

engine::Color colorOf(ResourceType type) { return resourceLooks[int(type)].color(); }

// std::to_string writes the minus itself, so only positive values get a sign added.
std::string withSign(int64_t value) { return value == 0 ? "" : (value > 0 ? "+" : "") + std::to_string(value); }

}  // namespace Ashgrove::Game::PlayerInfo
