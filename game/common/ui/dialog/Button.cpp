/*
 * Makes the standard dialog buttons: medium ones with their text looked up by key, and the
 * struct's defaults for the rest, so they have no onClick of their own and close the dialog.
 */
#include "game/common/ui/dialog/Button.h"

#include "framework/text/Manager.h"

namespace Ashgrove::Common::UI::Dialog {
namespace {

Button make(ButtonCommon::Color color, const char* key, SE::Cue cue = SE::Cue::DecideNormal) {
    return {
        .size = ButtonCommon::Size::Medium, .color = color, .text = ZORNFW::Text::Manager::GetText(key), .cue = cue};
}

}  // namespace

Button Button::Close() { return make(ButtonCommon::Color::Blue, "common_close"); }
Button Button::Ok() { return make(ButtonCommon::Color::Yellow, "common_ok"); }
Button Button::Cancel() { return make(ButtonCommon::Color::Blue, "common_cancel", SE::Cue::CancelNormal); }

}  // namespace Ashgrove::Common::UI::Dialog
