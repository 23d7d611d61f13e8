#include "game/features/setting/Connect.h"

#include "game/common/connect/ask.h"
#include "game/common/static/options.h"
#include "game/common/ui/dialog/questions.h"
#include "game/http/setting/messages.h"

namespace Ashgrove::Game::Setting::Connect {

void RequestSettingSave(const SCSetting& setting,
                        std::function<void(const std::shared_ptr<Http::Response>& reply)> finished) {
    Game::Connect::Request(Http::Setting::SettingSaveRequest::Create(setting),
                           [finished](const std::shared_ptr<Http::Response>& reply) {
                               if (finished) finished(reply);
                           },
                           {.isDisableDialog = true});
}

Routine save(SCSetting setting) {
    using namespace Common::UI::Dialog;
    Button leave = Button::Close(), retry = Button::Ok();
    leave.text = GetText("setting_connect_failure_end");
    retry.text = GetText("setting_connect_failure_connect");
    const Content question{.msg = GetText("setting_connect_failure_txt"), .buttons = {leave, retry}, .size = Size::S};
    do {
        if (co_await ask(Http::Setting::SettingSaveRequest::Create(setting), {.isDisableDialog = true}))
            co_return Common::Static::SaveSetting(setting);
    } while (co_await choice(question) == 1);
}

}  // namespace Ashgrove::Game::Setting::Connect
