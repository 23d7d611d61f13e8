#include "game/features/setting/Connect.h"

#include "game/common/connect/ask.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/setting/options.h"
#include "game/http/setting/messages.h"

namespace Ashgrove::Game::Setting::Connect {

namespace {

Task<bool> triesAgain() {
    using Common::UI::Dialog::Button;
    auto leave = Button::Close(), retry = Button::Ok();
    leave.text = GetText("setting_connect_failure_end");
    retry.text = GetText("setting_connect_failure_connect");
    co_return co_await choice({.msg = GetText("setting_connect_failure_txt"),
                               .buttons = {leave, retry},
                               .size = Common::UI::Dialog::Size::S}) != 0;
}

}  // namespace

Task<std::shared_ptr<SCSetting>> load(bool tellsWhy) {
    using Common::Static::GraphicSettingResult;
    const auto reply = co_await ask(Http::Setting::SettingRequest::Create(), {.isDisableDialog = !tellsWhy});
    if (!reply) co_return nullptr;
    if (GraphicSettingResult.isSet()) reply->setting_data->quality = GraphicSettingResult.get();
    GraphicSettingResult.remove();
    co_return reply->setting_data;
}

Routine save(SCSetting setting) {
    while (!co_await ask(Http::Setting::SettingSaveRequest::Create(setting), {.isDisableDialog = true}))
        if (!co_await triesAgain()) co_return;
    Common::Static::SaveSetting(setting);
}

Routine saveChanges(Choice before) {
    const Choice now;
    if (now == before) co_return;
    auto setting = co_await load(false);
    while (!setting) {
        if (!co_await triesAgain()) co_return;
        setting = co_await load(false);
    }
    if (now.quality != before.quality) setting->quality = int(now.quality);
    if (now.skipsKnownStories != before.skipsKnownStories) setting->skip_readed = now.skipsKnownStories;
    co_await save(*setting);
}

}  // namespace Ashgrove::Game::Setting::Connect
