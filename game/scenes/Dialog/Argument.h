#pragma once

#include "game/common/ui/dialog/View.h"

namespace Ashgrove::Scenes::Dialog {

struct Result {
    int buttonClickedIndex = -1;
};

struct Argument : Common::UI::Dialog::Content {
    static constexpr const char* scene = "Dialog";
    using Result = Dialog::Result;
    bool enableBack = true;  // the back key closes it, too
};

}  // namespace Ashgrove::Scenes::Dialog
