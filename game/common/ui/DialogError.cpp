/*
 * Opens the dialog for a failed request, with buttons chosen by the result code: the store for an
 * outdated client, the official site or a restart during maintenance, and otherwise a close
 * button. That last one may also send the player back, which goOn decides.
 */
#include "game/common/ui/DialogError.h"

#include "engine/device/Device.h"
#include "framework/common/server/ResCode.h"
#include "framework/scene/Manager.h"
#include "framework/text/Manager.h"
#include "game/common/context/session.h"
#include "game/common/static/returns.h"
#include "game/common/static/service.h"
#include "game/common/static/session.h"
#include "game/common/ui/dialog/Control.h"

namespace Ashgrove::Common::UI::DialogError {
namespace {

using namespace ZORNFW::Common::Server::ResCode;
using engine::Ref;

Dialog::Button button(const char* key, ButtonCommon::Color color, bool isClose, std::function<void()> onClick) {
    return {.size = ButtonCommon::Size::Medium,
            .color = color,
            .text = ZORNFW::Text::Manager::GetText(key),
            .onClick = std::move(onClick),
            .isClose = isClose};
}

// The dialog goes without an answer once the screen that it lies on is covered.
engine::Routine goWithScreen(Ref<Dialog::View> view) {
    // Held from the start, so the loop watches the scene that was current then and not the one
    // that follows. Without a scene the view goes at once.
    const auto scene = ZORNFW::Scene::Manager::CurrentScene();
    while (scene && scene->state() != ZORNFW::Scene::Base::State::Destroy) co_await engine::nextFrame;
    view->node().destroy();
}

void goToStore(const Ref<Dialog::View>& view) {
    Static::ReturnInit();
    engine::Device::current().open(Static::StoreURL);
    // The store button doesn't close the dialog, so this routine takes it away when the old scene
    // is destroyed.
    view->run(goWithScreen(view));
}

void goOn(int resCode) {
    // Comes first, so this code leads to ReturnInit whether or not the player is logged in. Other
    // negative codes lead to the title only after login; the rest just let the dialog close.
    if (resCode == DATA_VERSION_UPDATE)
        Static::ReturnInit();
    else if (resCode < 0 && Context::isLogin)
        Static::ReturnTitle();
}

}  // namespace

void Open(const std::string& msg, int resCode, std::function<void()> close, std::function<void()> closed) {
    // Wrapped once so that several callbacks below can each hold a copy.
    const engine::Action<> onClose = std::move(close), onClosed = std::move(closed);
    Dialog::Content content{.msg = msg, .closed = [onClosed](int) { onClosed(); }};
    if (resCode == CLIENT_VERSION_UPDATE) {
        // The click is left empty because goToStore needs the view, which exists only once the
        // dialog is open. It is filled in at the end.
        content.buttons = {button("common_store", ButtonCommon::Color::Yellow, false, {})};
    } else if (resCode == MAINTENANCE_NOW) {
        content.size = Dialog::Size::L;
        content.buttons = {button("common_official_site", ButtonCommon::Color::Yellow, false,
                                  [] { engine::Device::current().open(std::string(Static::OfficialURL())); }),
                           button("common_restart", ButtonCommon::Color::Blue, true, [onClose] {
                               Static::ReturnInit();
                               onClose();
                           })};
    } else {
        content.openSE = SE::Cue::DialogErrorOpen;
        content.buttons = {button("common_close", ButtonCommon::Color::Blue, true, [resCode, onClose] {
            goOn(resCode);
            onClose();
        })};
    }
    const auto control = Dialog::Control::Open(std::move(content));
    control->onBack = onClose;
    // Relies on the store button being the first, and here the only, one.
    if (resCode == CLIENT_VERSION_UPDATE)
        control->view()->buttons().front()->onClick = [view = control->view()] { goToStore(view); };
}

}  // namespace Ashgrove::Common::UI::DialogError
