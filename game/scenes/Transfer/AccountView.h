#pragma once

#include "engine/canvas/InputField.h"
#include "game/common/ui/dialog/View.h"

namespace Ashgrove::Scenes::Transfer {

// Only the fields for the transfer id and its password, for screens that offer no other way.
class AccountView : public Common::UI::Dialog::View {
public:
    // Sending leaves it open.
    static engine::Ref<AccountView> Create();

    engine::Action<const std::string&, const std::string&> onTransfer;  // with the id and the password

private:
    engine::Ref<engine::InputField> inpID, inpPW;
    FIELDS_BEFORE(Common::UI::Dialog::View, inpID, inpPW)
};

}  // namespace Ashgrove::Scenes::Transfer
