#pragma once

#include "game/common/ui/dialog/View.h"

namespace Ashgrove::Scenes::Dialog {

struct Argument : Common::UI::Dialog::Content {
    static constexpr const char* scene = "Dialog";
    bool enableBack = true;  // the back key closes it, too
};

struct Result {
    int buttonClickedIndex = -1;
};

}  // namespace Ashgrove::Scenes::Dialog
