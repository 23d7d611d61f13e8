/*
 * Keeps the chosen quality as a preference, and limits it to highest both when it is read and when
 * it is written.
 */
#include "game/common/context/graphics.h"

#include "game/common/static/preferences.h"

namespace Ashgrove::Common::Context {
namespace {

using Level = GraphicsQualityLevel;

constexpr Static::Preference<int> chosen{"GFXQual", int(Level::High)};
Level highest = Level::High;

}  // namespace

Level GraphicsQuality() { return Level(std::clamp(chosen.get(), 0, int(highest))); }

void SetGraphicsQuality(Level level) { chosen.set(int(std::min(level, highest))); }

// Stores the limited level: with High chosen, a maximum of Low stores Low, and raising the maximum
// later doesn't bring High back.
void SetGraphicsQualityMax(Level level) {
    highest = level;
    SetGraphicsQuality(GraphicsQuality());
}

}  // namespace Ashgrove::Common::Context
