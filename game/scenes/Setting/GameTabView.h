/*
 * Shows the game options as toggles and reads them back. For quality and text speed the stored
 * number is the position of the toggle that is on, with choose() and chosen() as each other's
 * inverse.
 */
#pragma once

#include "engine/canvas/Toggle.h"
#include "game/scenes/Setting/TabView.h"

namespace Ashgrove::Scenes::Setting {

class GameTabView : public TabView {
public:
    void Setup(const SCSetting& data) override {
        choose(toggle_quality, data.quality);
        choose(toggle_text_speed, data.text_speed);
        toggle_skip_readed->setOn(data.skip_readed != 0);
    }
    void read(SCSetting& data) const override {
        data.quality = chosen(toggle_quality);
        data.text_speed = chosen(toggle_text_speed);
        data.skip_readed = toggle_skip_readed->isOn();
    }

private:
    using Toggles = std::vector<engine::Ref<engine::Toggle>>;  // of which one is on

    // The group must not be empty. An index outside it goes to the nearest end: with three
    // toggles, 7 turns on the last and -1 the first.
    static void choose(const Toggles& toggles, int index) {
        toggles[size_t(std::clamp(index, 0, int(toggles.size()) - 1))]->setOn(true);
    }
    // The first toggle that is on counts; with none on, the answer is 0.
    static int chosen(const Toggles& toggles) {
        const auto on = std::ranges::find_if(toggles, [](const auto& toggle) { return toggle->isOn(); });
        return on == toggles.end() ? 0 : int(on - toggles.begin());
    }

    Toggles toggle_quality, toggle_text_speed;
    engine::Ref<engine::Toggle> toggle_skip_readed;
    FIELDS_BEFORE(TabView, toggle_quality, toggle_text_speed, toggle_skip_readed)
};

}  // namespace Ashgrove::Scenes::Setting
