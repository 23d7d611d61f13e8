#include "game/features/setting/Connect.h"

#include "framework/text/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/static/options.h"
#include "game/common/ui/dialog/Control.h"
#include "game/http/setting/messages.h"

namespace Ashgrove::Game::Setting::Connect {

namespace Dialog = Common::UI::Dialog;
using ZORNFW::Text::Manager;

void RequestSettingSave(const SCSetting& setting,
                        std::function<void(const std::shared_ptr<Http::Response>& reply)> finished) {
    Game::Connect::Request(Http::Setting::SettingSaveRequest::Create(setting),
                           [finished](const std::shared_ptr<Http::Response>& reply) {
                               if (finished) finished(reply);
                           },
                           {.isDisableDialog = true});
}

void save(const SCSetting& setting, std::function<void()> finished) {
    RequestSettingSave(setting, [=](const std::shared_ptr<Http::Response>& reply) {
        if (reply) {
            Common::Static::SaveSetting(setting);
            return finished();
        }
        auto leave = Dialog::Button::Close(), retry = Dialog::Button::Ok();
        leave.text = Manager::GetText("setting_connect_failure_end");
        retry.text = Manager::GetText("setting_connect_failure_connect");
        Dialog::Control::Open({.msg = Manager::GetText("setting_connect_failure_txt"),
                               .buttons = {leave, retry},
                               .size = Dialog::Size::S,
                               .closed = [=](int index) { index == 1 ? save(setting, finished) : finished(); }});
    });
}

}  // namespace Ashgrove::Game::Setting::Connect
