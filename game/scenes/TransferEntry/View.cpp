/*
 * Builds the view from its prefab and passes taps on to the callbacks. Create() leaves those
 * callbacks unset, so its caller has to assign them.
 */
#include "game/scenes/TransferEntry/View.h"

#include "engine/animation/Animator.h"
#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Scenes::TransferEntry {

engine::Ref<View> View::Create(const std::string& id, const std::string& password) {
    const auto view =
        ZORNFW::uGUI::Manager::Create<View>("Prefabs/TransferEntry/data_transfer_ui", {.group = "transfer_entry"});
    view->txtID->setText(id);
    view->inpPassword->setText(password);
    view->txtFacebookLink->setText(ZORNFW::Text::Manager::GetText("transfer_facebook_title"));
    // The handlers look up the callback and read the texts at the tap, so onEntry gets what was
    // typed by then.
    view->btnCopy->onClick.add([view] { view->onCopy(view->txtID->text()); });
    view->btnEntry->onClick.add([view] { view->onEntry(view->txtID->text(), view->inpPassword->text()); });
    view->btnFacebook->onClick.add([view] { view->onFacebook(); });
    view->anim->trigger("entry");
    return view;
}

}  // namespace Ashgrove::Scenes::TransferEntry
