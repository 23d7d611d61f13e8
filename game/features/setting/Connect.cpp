/*
 * Merges option changes made on this phone into the account's settings on the server. saveChanges
 * compares the options with their earlier state, loads the account's copy and hands all three to
 * save, which sends the merged result. A failure on the way asks the player whether to try again.
 */
#include "game/features/setting/Connect.h"

#include "game/common/connect/ask.h"
#include "game/common/settings/preferences.h"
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
    // Leaving is the first button, number 0; any other result counts as trying again.
    co_return co_await choice({.msg = GetText("setting_connect_failure_txt"),
                               .buttons = {leave, retry},
                               .size = Common::UI::Dialog::Size::S}) != 0;
}

// Values come in the order of visitFields, so equal positions in two lists are the same option.
std::vector<float> valuesOf(const SCSetting& setting) {
    std::vector<float> values;
    setting.visitFields([&](std::string_view, const auto& value) { values.push_back(float(value)); });
    return values;
}

}  // namespace

Task<std::shared_ptr<SCSetting>> load(bool tellsWhy) {
    const auto reply = co_await ask(Http::Setting::SettingRequest::Create(), {.isDisableDialog = !tellsWhy});
    co_return reply ? reply->setting_data : nullptr;
}

Task<bool> save(SCSetting account, SCSetting before, SCSetting now) {
    using Common::Static::GraphicSettingResult;
    const auto were = valuesOf(before), are = valuesOf(now), known = valuesOf(account);
    size_t i = 0;
    account.visitFields([&](std::string_view, auto& value) {
        // If an option went from 3 to 5 here and the account has 2, it becomes 5. If it stayed 3
        // here, the account keeps its 2.
        if (were[i] != are[i]) value = std::decay_t<decltype(value)>(are[i]);
        ++i;
    });
    // Taken over even when before and now agree, as the comparison above would miss it.
    if (GraphicSettingResult.isSet()) account.quality = now.quality;  // chosen before the login
    // Without a difference from the account's copy, no request is sent.
    if (valuesOf(account) != known)
        while (!co_await ask(Http::Setting::SettingSaveRequest::Create(account), {.isDisableDialog = true}))
            if (!co_await triesAgain()) co_return false;
    // Reached only when the save succeeded or wasn't needed. After a refusal the mark stays for
    // the next save.
    GraphicSettingResult.remove();
    co_return true;
}

Routine saveChanges(SCSetting before) {
    const SCSetting now = Common::Static::CreateFromPrefs();
    if (valuesOf(now) == valuesOf(before)) co_return;
    auto account = co_await load(false);
    while (!account) {
        if (!co_await triesAgain()) co_return;
        account = co_await load(false);
    }
    co_await save(*account, before, now);
}

}  // namespace Ashgrove::Game::Setting::Connect
