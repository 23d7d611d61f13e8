#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/InputField.h"
#include "game/common/ui/dialog/View.h"

namespace Ashgrove::Scenes::Transfer {

// First the choice between the two ways, then the fields for the transfer id and its password.
class View : public Common::UI::Dialog::View {
public:
    static engine::Ref<View> Create();

    engine::Action<> onID, onFacebook;
    engine::Action<const std::string&, const std::string&> onTransfer;  // with the id and the password

    void SetInputIdMode();

private:
    engine::Ref<engine::Animator> animController;
    engine::Ref<engine::Button> btnID, btnFacebook, btnTransfer;
    engine::Ref<engine::InputField> inpID, inpPW;
    engine::Ref<engine::Node> goTop, goId;
    FIELDS_BEFORE(Common::UI::Dialog::View, animController, btnID, btnFacebook, btnTransfer, inpID, inpPW, goTop, goId)
};

}  // namespace Ashgrove::Scenes::Transfer
