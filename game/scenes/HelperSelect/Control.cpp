/*
 * Shows the player's devils, marks the one lent out now, and leaves with the changed parties once
 * another is set.
 */
#include "game/scenes/HelperSelect/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/http/party/messages.h"

namespace Ashgrove::Scenes::HelperSelect {

void Control::open() {
    // Set before the list opens, because dress compares each icon with it.
    parties_ = argument()->model;
    frame({.tab = Tab::Party,
           .background = Common::Background::party,
           .title = "helper_select_title",
           .banner = "helper_select_msg",
           .back = true});
    openList();
}

void Control::dress(Icon& icon) {
    if (icon.Devil()->uniq == parties_->helper) icon.SetHelper();
}

Routine Control::lend(DevilRef devil) {
    // The model changes only after the server has agreed; otherwise the player stays here with the
    // old helper.
    if (!co_await ask(Http::Party::HelperSetRequest::Create(devil->uniq))) co_return;
    parties_->helper = devil->uniq;
    leave(Result{{parties_}});
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::HelperSelect
