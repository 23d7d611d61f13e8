/*
 * Lets the player prepare an account transfer in one of two ways, by a password for the shown
 * transfer id or by a Facebook account. open() fills the view and connects its callbacks; the two
 * that reach the server run as routines through act(). Both routines end alike: a message on
 * success, then leave(), while a failure keeps the screen open.
 */
#include "game/scenes/TransferEntry/Control.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Text.h"
#include "engine/device/Device.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/identity.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/transfer/Auth.h"
#include "game/features/transfer/rules.h"
#include "game/http/facebook/messages.h"
#include "game/http/messages.h"
#include "game/scenes/TransferEntry/View.h"

namespace Ashgrove::Scenes::TransferEntry {

namespace Static = Common::Static;

void Control::open() {
    frame({.background = Common::Background::menu, .title = "transfer_entry_title", .back = true});
    const auto view = own(View::Create(Static::TransferID(), Static::TransferPassword()));
    view->onCopy = [](const std::string& id) { engine::Device::current().setClipboard(id); };
    view->onEntry = [this](const std::string& id, const std::string& password) { act(regist(id, password)); };
    view->onFacebook = [this] { act(linkFacebook()); };
}

// Takes its strings by value, since the coroutine outlives the references that the view's callback
// passes in.
Routine Control::regist(std::string id, std::string password) {
    // A fault ends the routine before the stored password is touched or a request is sent.
    if (const char* fault = Game::Transfer::findFault(id, password)) co_return co_await reads(GetText(fault));
    const std::string account = Static::Account(), earlier = Static::TransferPassword();
    Static::SetTransferPassword("");  // until the reply nobody knows which one holds, also if the client is closed
    const bool isKept = bool(co_await ask(Http::AccountTransferPasswordRegistRequest::Create(
        account, id, Static::GetPasswordDigest(password), Static::UUID(), Static::GetSecureID(account))));
    // With "old" stored and "new" entered, success stores "new" and failure puts "old" back.
    Static::SetTransferPassword(isKept ? password : earlier);
    if (!isKept) co_return;
    co_await reads(GetText("transfer_setting_complete_msg"), GetText("transfer_setting_complete_title"));
    leave();
}

Routine Control::linkFacebook() {
    const std::string user = co_await Common::Facebook::userId(this);
    // An empty user id short-circuits the condition, so no request goes out, and it shares the
    // error message with a failed request.
    if (user.empty() || !co_await ask(Http::Facebook::AccountTransferFacebookRegistRequest::Create(
                            Static::GetPasswordDigest(user), Static::UUID(), Static::GetSecureID(Static::Account()))))
        co_return co_await reads(GetText("transfer_facebook_error_msg"));
    co_await reads(GetText("transfer_facebook_link_complete_msg"), GetText("transfer_facebook_link_complete_title"));
    leave();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::TransferEntry
