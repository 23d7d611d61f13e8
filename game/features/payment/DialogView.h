#pragma once

#include "game/common/ui/dialog/View.h"
#include "game/common/words.h"
#include "game/features/payment/Price.h"

namespace Ashgrove::Game::Payment {

// The words of a dialog that asks for a payment, as they are shown.
struct Question {
    std::string msg = {}, title = {};
    std::string yes = {}, no = {};  // OK and Cancel when empty
};

// A dialog whose first button refuses, and whose others each have a price on them. Wait for it with answerOf.
class DialogView : public Common::UI::Dialog::View {
public:
    static Ref<DialogView> Create(const Question& question, const std::string& path = "Prefabs/Payment/payment_dialog");

    // The next button, which closes the dialog with its number, from 1.
    Ref<Common::UI::ButtonResource> addPrice(const std::string& label, const std::string& value,
                                             Common::UI::ButtonResource::TextColor color);
    // The same with the balance at the top of the screen.
    Ref<Common::UI::ButtonResource> addPrice(const std::string& label, const Price& price);

    // What the player has now and would have then, where the template shows it.
    Ref<engine::Text> txtBefore, txtAfter;

protected:
    FIELDS_BEFORE(View, txtBefore, txtAfter)
};

}  // namespace Ashgrove::Game::Payment
