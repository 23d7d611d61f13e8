/*
 * Builds the transfer dialog, which starts with the choice of ways and switches to the id fields
 * on SetInputIdMode.
 */
#include "game/scenes/Transfer/View.h"

#include "engine/animation/Animator.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Scenes::Transfer {

engine::Ref<View> View::Create() {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Transfer/transfer_title_ui", {.group = "transfer"});
    view->Setup({.size = Common::UI::Dialog::Size::None});
    // Each callback is looked up at the tap, so the owner may set it after Create returns.
    view->btnID->onClick.add([view] { view->onID(); });
    view->btnFacebook->onClick.add([view] { view->onFacebook(); });
    view->btnTransfer->onClick.add([view] { view->onTransfer(view->inpID->text(), view->inpPW->text()); });
    // Hidden until SetInputIdMode swaps it with goTop.
    view->goId->setActive(false);
    return view;
}

void View::SetInputIdMode() {
    goTop->setActive(false);
    goId->setActive(true);
    animController->trigger("id_entry");
}

}  // namespace Ashgrove::Scenes::Transfer
