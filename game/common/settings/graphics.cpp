/*
 * Keeps the player's choice in the preferences and the device's ceiling in memory, and hands the
 * renderer the effort of the lower of the two.
 */
#include "game/common/settings/graphics.h"

#include "engine/space/Effort.h"
#include "game/common/settings/preferences.h"

namespace Ashgrove::Common::Context {
namespace {

using Level = GraphicsQualityLevel;

constexpr Static::Preference<int> chosen{"GFXQual", int(Level::High)};
Level highest = Level::High;

// What each level asks of the renderer.
constexpr engine::Effort efforts[] = {
    {.lights = 1},
    {.lights = 4, .anisotropy = 4, .shadowSize = 1024},
    {.lights = 4, .anisotropy = 4, .shadowSize = 2048, .soft = true},
};

}  // namespace

// The stored number is clamped, because it may lie above the ceiling: a stored 2 under a ceiling
// of Normal reads as 1.
Level GraphicsQuality() { return Level(std::clamp(chosen.get(), 0, int(highest))); }

void SetGraphicsQuality(Level level) {
    level = std::min(level, highest);
    chosen.set(int(level));
    engine::Effort::current() = efforts[int(level)];
}

void SetGraphicsQualityMax(Level level) {
    highest = level;
    SetGraphicsQuality(GraphicsQuality());
}

}  // namespace Ashgrove::Common::Context
