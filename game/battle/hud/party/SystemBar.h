/*
 * Declares the bar whose look comes from a single State. A caller fills one and passes it to
 * dress(), which compares it with the last one and redraws if something differs. The buttons and
 * the buffs are public, so taps and buff values are handled from outside and don't go through
 * State.
 */
#pragma once

#include "game/battle/hud/parts/notices.h"
#include "game/battle/rules/GameManager.h"
#include "game/common/touch/EventTrigger.h"

namespace Ashgrove::Scenes::Battle::UI {

// The lowest line of the HUD: the summoner with the menu, the party's buffs, and how the battle is played.
class SystemBar : public Panel {
public:
    struct State {
        int summoner = 0;
        // hasMenu shows the key and its touch area, while canOpenMenu just sets how bright the
        // label is.
        bool hasSummoner = false, hasMenu = false, canOpenMenu = false, hasSituation = false;
        bool isAuto = false, isAutoLocked = false, isSpeedLocked = false;
        GameSpeed speed = GameSpeed::Normal;
        // Compares field by field, so a field added to State takes part in the check for changes
        // by itself.
        bool operator==(const State&) const = default;
    };
    void dress(const State& state);

    Ref<Utility::EventTrigger> btnMenu;
    Ref<engine::Button> btnAuto, btnSpeed, btnSituation;
    Ref<BuffView> buffs;

private:
    Ref<engine::RawImage> rimgSummoner;
    Ref<Panel> portrait, menuKey, situation;
    Ref<Node> menuLabel, autoOn, autoLock, speedOn, speedLock;
    Ref<engine::Text> txtSpeed;
    FIELDS_BEFORE(Panel, btnMenu, btnAuto, btnSpeed, btnSituation, buffs, rimgSummoner, portrait, menuKey, situation,
                  menuLabel, autoOn, autoLock, speedOn, speedLock, txtSpeed)

    std::optional<State> state_;
};

}  // namespace Ashgrove::Scenes::Battle::UI
