/*
 * Ties seven toggles to seven int options through one table. Setup() and read() walk the same
 * pairs in opposite directions, so an option can't be shown by one toggle and read from another. A
 * new option needs a pair in switches(), a toggle among the fields and a larger array.
 */
#pragma once

#include <array>

#include "engine/canvas/Toggle.h"
#include "game/scenes/Setting/TabView.h"

namespace Ashgrove::Scenes::Setting {

// Of what the player wants to be reminded.
class NotificationTabView : public TabView {
public:
    void Setup(const SCSetting& data) override {
        for (const auto& [toggle, option] : switches()) toggle->setOn(data.*option != 0);
    }
    void read(SCSetting& data) const override {
        // Writes 1 or 0, so a stored 2 is shown as on and comes back as 1.
        for (const auto& [toggle, option] : switches()) data.*option = toggle->isOn();
    }

private:
    using Switch = std::pair<engine::Ref<engine::Toggle>, int SCSetting::*>;
    std::array<Switch, 7> switches() const {
        return {{{tglAp, &SCSetting::push_ap},
                 {tglPp, &SCSetting::push_pp},
                 {tglCpFull, &SCSetting::push_cp_full},
                 {tglDispatchComplete, &SCSetting::push_dsp_comp},
                 {tglGdOpen, &SCSetting::push_gd_open},
                 {tglPvpRivalRematch, &SCSetting::push_rival},
                 {tglSecretQuest, &SCSetting::push_secret}}};
    }

    engine::Ref<engine::Toggle> tglAp, tglPp, tglCpFull, tglDispatchComplete, tglGdOpen, tglPvpRivalRematch,
        tglSecretQuest;
    FIELDS_BEFORE(TabView, tglAp, tglPp, tglCpFull, tglDispatchComplete, tglGdOpen, tglPvpRivalRematch, tglSecretQuest)
};

}  // namespace Ashgrove::Scenes::Setting
