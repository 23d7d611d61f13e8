#pragma once

#include <string>
#include <vector>

#include "game/common/ui/ButtonCommon.h"

namespace Ashgrove::Common::UI::Dialog {

// One of a dialog's buttons.
struct Button {
    ButtonCommon::Size size = ButtonCommon::Size::Small;
    ButtonCommon::Color color = ButtonCommon::Color::Blue;
    std::string text = {};  // as it is shown
    std::function<void()> onClick = {};
    bool isClose = true;  // closes the dialog
    SE::Cue cue = SE::Cue::DecideNormal;
    std::string tag = {};  // by which tutorials find it

    static Button Close();
    static Button Ok();
    static Button Cancel();
    // Cancel reports 0, and OK 1.
    static std::vector<Button> OkCancel() { return {Cancel(), Ok()}; }
};

}  // namespace Ashgrove::Common::UI::Dialog
