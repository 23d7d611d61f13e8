#include "game/scenes/Transfer/Control.h"

#include "framework/text/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/facebook/Auth.h"
#include "game/common/static/identity.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/dialog/Control.h"
#include "game/features/transfer/rules.h"
#include "game/http/facebook/messages.h"
#include "game/http/messages.h"
#include "game/scenes/Transfer/View.h"

namespace Ashgrove::Scenes::Transfer {

namespace Dialog = Common::UI::Dialog;
namespace Static = Common::Static;

void Control::OnStart() {
    if (view_) return;
    view_ = View::Create();
    btnBack_ = Common::UI::ButtonBack::Create(&view_->node());
}

void Control::StartControl() {
    scene_->enableBack = true;
    btnBack_->onClick = view_->onClosed = [this] { scene_->OnNextScene(""); };
    view_->onTransfer = [this](const std::string& id, const std::string& password) { transfer(id, password); };
    view_->onID = [this] { view_->SetInputIdMode(); };
    view_->onFacebook = [this] { transferByFacebook(); };
}

void Control::StopControl() {
    scene_->enableBack = false;
    btnBack_->onClick = view_->onClosed = view_->onID = view_->onFacebook = {};
    view_->onTransfer = {};
}

void Control::transfer(const std::string& id, const std::string& password) {
    StopControl();
    if (const char* fault = Game::Transfer::findFault(id, password)) return tell(fault, false);
    Game::Connect::Request(
        this,
        Http::AccountTransferRequest::Create(id, Static::GetPasswordDigest(password),
                                             Static::GetSecureID(Static::Account()), Static::platform),
        [this](const std::shared_ptr<Http::AccountTransferResponse>& reply) {
            reply ? takeOver(*reply, "transfer_account_complete_msg") : scene_->OnNextScene("");
        });
}

void Control::transferByFacebook() {
    StopControl();
    const auto success = [this](const std::string& userId) {
        using Http::Facebook::AccountTransferFacebookRequest;
        using Http::Facebook::AccountTransferFacebookResponse;
        Game::Connect::Request(
            this,
            AccountTransferFacebookRequest::Create(Static::GetPasswordDigest(userId),
                                                   Static::GetSecureID(Static::Account()), Static::platform),
            [this](const std::shared_ptr<AccountTransferFacebookResponse>& reply) {
                reply ? takeOver(*reply, "transfer_facebook_complete_msg") : StartControl();
            });
    };
    Common::Facebook::Auth(*this, success, [this](const std::string&) { tell("transfer_facebook_error_msg", false); });
}

template <class Reply>
void Control::takeOver(const Reply& reply, const char* text) {
    const bool isWhole = Static::SaveAccount(reply.account_id, reply.uuid, reply.transfer_id);
    tell(isWhole ? text : "common_connect_clienterror", isWhole);
}

void Control::tell(const char* text, bool leaves) {
    Dialog::Control::Open({.msg = ZORNFW::Text::Manager::GetText(text),
                           .buttons = {Dialog::Button::Close()},
                           .closed = engine::whileThere(
                               this, [this, leaves](int) { leaves ? scene_->OnNextScene("") : StartControl(); })});
}

}  // namespace Ashgrove::Scenes::Transfer
