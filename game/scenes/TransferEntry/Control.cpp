#include "game/scenes/TransferEntry/Control.h"

#include "engine/device/Device.h"
#include "framework/text/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/facebook/Auth.h"
#include "game/common/static/identity.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/dialog/Control.h"
#include "game/features/menu/BG.h"
#include "game/features/transfer/rules.h"
#include "game/http/facebook/messages.h"
#include "game/http/messages.h"
#include "game/scenes/TransferEntry/View.h"

namespace Ashgrove::Scenes::TransferEntry {

namespace Dialog = Common::UI::Dialog;
namespace Static = Common::Static;
using ZORNFW::Text::Manager;

void Control::OnStart() {
    if (view_) return;
    Game::Menu::BG::Create();
    view_ = View::Create(Static::TransferID(), Static::TransferPassword());
    btnBack_ = Common::UI::ButtonBack::Create(&view_->node());
}

void Control::StartControl() {
    scene_->enableBack = true;
    btnBack_->onClick = [this] { leave(); };
    view_->onCopy = [](const std::string& id) { engine::Device::current().setClipboard(id); };
    view_->onEntry = [this](const std::string& id, const std::string& password) { regist(id, password); };
    view_->onFacebook = [this] { linkFacebook(); };
}

void Control::StopControl() {
    scene_->enableBack = false;
    btnBack_->onClick = view_->onFacebook = {};
    view_->onCopy = {};
    view_->onEntry = {};
}

void Control::destroyed() {
    if (view_) Game::Menu::BG::Remove();
}

void Control::regist(const std::string& id, const std::string& password) {
    StopControl();
    if (const char* fault = Game::Transfer::findFault(id, password))
        return tell({.msg = Manager::GetText(fault), .size = Dialog::Size::S}, &Control::StartControl);
    const std::string account = Static::Account();
    Game::Connect::Request(
        this,
        Http::AccountTransferPasswordRegistRequest::Create(account, id, Static::GetPasswordDigest(password),
                                                           Static::UUID(), Static::GetSecureID(account)),
        [this, password](const std::shared_ptr<Http::Response>& reply) {
            if (!reply) return StartControl();
            Static::SetTransferPassword(password);
            tell({.title = Manager::GetText("transfer_setting_complete_title"),
                  .msg = Manager::GetText("transfer_setting_complete_msg"),
                  .size = Dialog::Size::L},
                 &Control::leave);
        });
}

void Control::linkFacebook() {
    const auto success = [this](const std::string& userId) {
        using Http::Facebook::AccountTransferFacebookRegistRequest;
        Game::Connect::Request(
            this,
            AccountTransferFacebookRegistRequest::Create(Static::GetPasswordDigest(userId), Static::UUID(),
                                                         Static::GetSecureID(Static::Account())),
            [this](const std::shared_ptr<Http::Response>& reply) {
                if (reply)
                    tell({.title = Manager::GetText("transfer_facebook_link_complete_title"),
                          .msg = Manager::GetText("transfer_facebook_link_complete_msg")},
                         &Control::leave);
                else
                    tell({.msg = Manager::GetText("transfer_facebook_error_msg"), .size = Dialog::Size::M},
                         &Control::StartControl);
            });
    };
    Common::Facebook::Auth(*this, success, [this](const std::string&) {
        tell({.msg = Manager::GetText("transfer_facebook_error_msg")}, &Control::StartControl);
    });
}

void Control::tell(Dialog::Content content, void (Control::*then)()) {
    content.buttons = {Dialog::Button::Close()};
    content.closed = engine::whileThere(this, [this, then](int) { (this->*then)(); });
    Dialog::Control::Open(std::move(content));
}

}  // namespace Ashgrove::Scenes::TransferEntry
