/*
 * Loads the mode from the device's preferences when constructed, and on every change stores it
 * again and sets the screen lock to match.
 */
#include "game/battle/ai/AutoMode.h"

#include "engine/device/Device.h"
#include "engine/device/Preferences.h"

namespace Ashgrove::Scenes::Battle {

namespace {

constexpr const char *enableKey = "AutoOn:", *typeKey = "AutoType:";

}  // namespace

AutoMode::AutoMode()
    : enable_(engine::Preferences::current().integer(enableKey) == 1),
      type_(AutoType(engine::Preferences::current().integer(typeKey))) {}
AutoMode::~AutoMode() { engine::Device::current().keepScreenOn(false); }

void AutoMode::set(bool enable, AutoType type) {
    enable_ = enable;
    type_ = type;
    auto& preferences = engine::Preferences::current();
    // Both values are stored even if one changed, since setEnable and setType pass the other along
    // as it is.
    preferences.set(enableKey, int(enable));
    preferences.set(typeKey, int(type));
    preferences.save();
    engine::Device::current().keepScreenOn(enable);
}

}  // namespace Ashgrove::Scenes::Battle
