#pragma once

#include <string_view>

// What all screens have in common.
namespace Ashgrove::Common::Static {

inline constexpr int SCREEN_BASE_W = 640, SCREEN_BASE_H = 1136;  // the size that they are laid out for
inline constexpr float DETAIL_PRESSED_TIMER = 0.5f;              // seconds of pressing that open a detail view
inline constexpr std::string_view AnimTriggerEntry = "entry", AnimTriggerOut = "out";

}  // namespace Ashgrove::Common::Static
