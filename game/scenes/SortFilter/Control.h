#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/SortFilter/Argument.h"

namespace Ashgrove::Scenes::SortFilter {

// Asks how a list is to be sorted and filtered, whatever is in it.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
public:
    Control() { isPopUp = true; }

protected:
    void open() override;
    void showFrame() override {}
    void hideFrame() override {}
};

// The same for stones, whose screens have no menu bar until they are sorted.
class StoneControl : public Control {
    void open() override;
    void showFrame() override { Screen::showFrame(); }
    void hideFrame() override { Screen::hideFrame(); }
};

}  // namespace Ashgrove::Scenes::SortFilter
