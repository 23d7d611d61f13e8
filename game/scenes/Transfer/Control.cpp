/*
 * Takes over an account by transfer id and password, or through Facebook. The view's callbacks
 * start one of two coroutines; each sends its request, and both end in takeOver, which stores the
 * account from the reply and closes the screen.
 */
#include "game/scenes/Transfer/Control.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/InputField.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/identity.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/transfer/Auth.h"
#include "game/features/transfer/rules.h"
#include "game/http/facebook/messages.h"
#include "game/http/messages.h"
#include "game/scenes/Transfer/AccountView.h"
#include "game/scenes/Transfer/View.h"

namespace Ashgrove::Scenes::Transfer {

namespace Static = Common::Static;

void Control::open() {
    const auto view = own(View::Create());
    view->onClosed.add([this](int) { leave(); });
    view->onTransfer = [this](const std::string& id, const std::string& password) { act(transfer(id, password)); };
    view->onID = [view] { view->SetInputIdMode(); };
    view->onFacebook = [this] { act(transferByFacebook()); };
    Common::UI::ButtonBack::Create(&view->node())->onClick = [this] { back(); };
}

// The strings are taken by value, since the callback has only references and the coroutine needs
// them across its waits.
Routine Control::transfer(std::string id, std::string password) {
    // findFault gives a text key, or null if the input can be sent. A fault is shown without
    // asking the server, and the screen stays open.
    if (const char* fault = Game::Transfer::findFault(id, password)) co_return co_await reads(GetText(fault));
    const auto reply = co_await ask(Http::AccountTransferRequest::Create(
        id, Static::GetPasswordDigest(password), Static::GetSecureID(Static::Account()), Static::platform));
    if (!reply) co_return leave();
    co_await takeOver(reply, "transfer_account_complete_msg");
}

Routine Control::transferByFacebook() {
    const std::string userId = co_await Common::Facebook::userId(this);
    // An empty id means there is no user to look up, so no request is sent.
    if (userId.empty()) co_return co_await reads(GetText("transfer_facebook_error_msg"));
    // The digest of the Facebook user id goes where the other way sends that of the password.
    const auto reply = co_await ask(Http::Facebook::AccountTransferFacebookRequest::Create(
        Static::GetPasswordDigest(userId), Static::GetSecureID(Static::Account()), Static::platform));
    if (reply) co_await takeOver(reply, "transfer_facebook_complete_msg");
}

template <class Reply>
Routine Control::takeOver(Reply reply, const char* text) {
    // If the account can't be stored, the player sees the error text and the screen stays open for
    // another try.
    const bool isWhole = Static::SaveAccount(reply->account_id, reply->uuid, reply->transfer_id);
    co_await reads(GetText(isWhole ? text : "common_connect_failed"));
    if (isWhole) leave();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, AccountView>();
}

}  // namespace Ashgrove::Scenes::Transfer
