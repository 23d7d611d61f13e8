#include "game/features/playerinfo/resources.h"

#include "engine/assets/Theme.h"

namespace Ashgrove::Game::PlayerInfo {
namespace {

struct ResourceLook {
    const char *icon, *color;
};
// By ResourceType
constexpr ResourceLook resourceLooks[] = {
    {"pp", "ink"},          {"ap", "ink"},      {"cp", "sky"},      {"gold", "gold"},      {"magnetite", "leaf"},
    {"warresult", "amber"}, {"fame", "violet"}, {"karma", "blood"}, {"ap_recover", "ink"}, {"pp_recover", "ink"}};

}  // namespace

std::string iconNameOf(ResourceType type) { return std::string("item_ic_") + resourceLooks[int(type)].icon; }
std::string iconFileOf(ResourceType type) { return iconNameOf(type) + ".png"; }

engine::Color colorOf(ResourceType type) {
    return engine::Theme::shared().color(resourceLooks[int(type)].color).value_or(engine::white);
}

std::string withSign(int64_t value) { return value == 0 ? "" : (value > 0 ? "+" : "") + std::to_string(value); }

}  // namespace Ashgrove::Game::PlayerInfo
