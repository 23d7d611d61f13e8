#pragma once

#include "game/common/ui/dialog/questions.h"

namespace Ashgrove {

// Close, and a button that says what it does: the text of this key.
inline Task<bool> agreesTo(std::string actionKey, std::string message) {
    using Common::UI::Dialog::Button;
    Button action = Button::Ok();
    action.text = GetText(actionKey);
    co_return co_await choice({.msg = message, .buttons = {Button::Close(), action}}) == 1;
}

}  // namespace Ashgrove
