#pragma once

#include "game/common/ui/dialog/questions.h"

namespace Ashgrove {

// A way out, and a button with the text of this key.
inline Task<bool> agreesTo(std::string actionKey, std::string message,
                           Common::UI::Dialog::Button refusal = Common::UI::Dialog::Button::Close()) {
    auto action = Common::UI::Dialog::Button::Ok();
    action.text = GetText(actionKey);
    co_return co_await choice({.msg = message, .buttons = {refusal, action}}) == 1;
}

}  // namespace Ashgrove
