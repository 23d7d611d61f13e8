/*
 * Builds the dialog that takes a transfer id and password and hands both to its owner.
 */
#include "game/scenes/Transfer/AccountView.h"

#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Scenes::Transfer {

engine::Ref<AccountView> AccountView::Create() {
    using namespace Common::UI;
    const auto view =
        ZORNFW::uGUI::Manager::Create<AccountView>("Prefabs/Transfer/transfer_account_ui", {.group = "transfer"});
    view->Setup({.buttons = {Dialog::Button::Close(),
                             {.size = ButtonCommon::Size::Medium,
                              .color = ButtonCommon::Color::Yellow,
                              .text = ZORNFW::Text::Manager::GetText("transfer_account_btn_ok"),
                              .onClick = [view] { view->onTransfer(view->inpID->text(), view->inpPW->text()); },
                              .isClose = false}},
                 .size = Dialog::Size::None});
    return view;
}

}  // namespace Ashgrove::Scenes::Transfer
