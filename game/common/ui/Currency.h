#pragma once

#include "engine/assets/Theme.h"

namespace Ashgrove::Common::UI {

// How an amount of the player's looks wherever it is shown.
struct Currency {
    const char* icon;  // for texts: "[cus icon=...]"
    const char* name;  // of its colour in the theme

    engine::Color color() const { return engine::Theme::shared().color(name).value_or(engine::white); }

    static const Currency gold, magnetite, cp, fame, arenaPoints;
};
inline constexpr Currency Currency::gold{"item_ic_gold", "gold"};
inline constexpr Currency Currency::magnetite{"item_ic_magnetite", "leaf"};
inline constexpr Currency Currency::cp{"item_ic_cp", "sky"};
inline constexpr Currency Currency::fame{"item_ic_fame", "violet"};
inline constexpr Currency Currency::arenaPoints{"item_ic_warresult", "amber"};

}  // namespace Ashgrove::Common::UI
