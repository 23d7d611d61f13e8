/*
 * Builds an error dialog whose buttons, size and sound depend on the result code, and waits for
 * its answer. The buttons' callbacks choose where the game goes on from; for ordinary errors
 * goOn() does. Open() also listens for a return that begins meanwhile, and then closes the dialog
 * itself.
 */
#include "game/common/connect/DialogError.h"

#include "engine/device/Device.h"
#include "framework/common/server/ResCode.h"
#include "framework/ugui/Manager.h"
#include "game/common/session/Session.h"
#include "game/common/settings/servers.h"
#include "game/common/settings/service.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/returns.h"

namespace Ashgrove::Common::UI::DialogError {
namespace {

using namespace ZORNFW::Common::Server::ResCode;

Dialog::Button button(const char* key, ButtonCommon::Color color, bool isClose, std::function<void()> onClick) {
    return {.size = ButtonCommon::Size::Medium,
            .color = color,
            .text = GetText(key),
            .onClick = std::move(onClick),
            .isClose = isClose};
}

// The way back waits for whoever waits for the dialog, so that has to close.
void goToStore() {
    Static::ReturnInit();
    engine::Device::current().open(Static::StoreURL);
}

void openOfficialSite() { engine::Device::current().open(std::string(Static::OfficialURL())); }

// DATA_VERSION_UPDATE is tested first, so it goes back to the start whether or not the player is
// logged in. Other negative codes lead to the title only after the login; with 0 and positive ones
// the dialog just closes.
void goOn(int resCode) {
    if (resCode == DATA_VERSION_UPDATE)
        Static::ReturnInit();
    else if (resCode < 0 && session.isLogin)
        Static::ReturnTitle();
}

}  // namespace

Routine Open(std::string msg, int resCode) {
    using enum ButtonCommon::Color;
    Dialog::Content content{.msg = msg};
    if (resCode == CLIENT_VERSION_UPDATE) {
        content.buttons = {button("common_store", Yellow, true, goToStore)};
    } else if (resCode == MAINTENANCE_NOW) {
        content.size = Dialog::Size::L;
        // This button doesn't close the dialog, so the player can still restart after a look at
        // the site.
        content.buttons = {button("common_official_site", Yellow, false, openOfficialSite),
                           button("common_restart", Blue, true, [] { Static::ReturnInit(); })};
    } else {
        content.openSE = SE::Cue::DialogErrorOpen;
        content.buttons = {button("common_close", Blue, true, [resCode] { goOn(resCode); })};
    }
    // Over the title nobody wants to know any more.
    const auto dialog = Dialog::View::Create(content, ZORNFW::uGUI::Layer::System);
    const int atReturn = Static::returns().onBegin.add([dialog] {
        if (dialog) dialog->Close(-1);
    });
    co_await answerOf(dialog);
    // Without this a listener would be left in onBegin for each error shown.
    Static::returns().onBegin.remove(atReturn);
}

}  // namespace Ashgrove::Common::UI::DialogError
