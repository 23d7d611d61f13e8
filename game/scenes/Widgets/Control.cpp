/*
 * Fills one page with samples of the common widgets, so that their looks and reactions can be
 * tried by hand. OnStart() creates the view first, because the other steps put their widgets below
 * its nodes. Nearly all handlers end in tell(), which shows a short flying text as proof that the
 * callback arrived.
 */
#include "game/scenes/Widgets/Control.h"

#include "engine/waits.h"
#include "framework/common/server/ResCode.h"
#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/DialogError.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/Indicator.h"
#include "game/common/ui/InfoView.h"
#include "game/common/ui/LongPressEvent.h"
#include "game/common/ui/Tab.h"
#include "game/common/ui/dialog/Control.h"
#include "game/common/ui/flytext/View.h"
#include "game/scenes/Widgets/View.h"

namespace Ashgrove::Scenes::Widgets {
namespace {

using namespace Common::UI;
using namespace ZORNFW::Common::Server::ResCode;
using ZORNFW::Text::Manager;

// Names of classes need no translation.
void tell(const std::string& what) { FlyText::View::Add(what); }

// The dialog reports its end through a callback, which shows the index it is given, so the order
// of the buttons can be checked.
void openDialog(Dialog::Size size, std::vector<Dialog::Button> buttons) {
    Dialog::Control::Open({.title = Manager::GetText("caution_title"),
                           .msg = Manager::GetText("caution_msg"),
                           .buttons = std::move(buttons),
                           .size = size,
                           .closed = [](int index) { tell("closed: " + std::to_string(index)); }});
}

// The two callbacks give different texts, "close" and "closed", which makes visible when each of
// them is called.
void openError(int code) {
    DialogError::Open(
        Manager::GetText("common_connect_timeout"), code, [] { tell("close"); }, [] { tell("closed"); });
}

// A routine, so the two seconds pass without blocking the frame. Stop() has to follow Start(), or
// the indicator would stay.
engine::Routine load() {
    Indicator::Start(true);
    co_await engine::seconds(2);
    Indicator::Stop();
}

}  // namespace

void Control::OnStart() {
    view_ = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Widgets/widgets_ui", {.group = "widgets"});
    addSamples();
    addButtons();
    InfoView::Create(Manager::GetText("caution_msg"), "widgets");
    view_->press->onClick.add([] { tell("click"); });
    view_->press->onLongPress.add([] { tell("long press"); });
}

void Control::addSamples() {
    // Pairs the label of a button with what a tap on it does. Only the indicator needs this, to
    // run its routine on the control.
    const std::pair<const char*, std::function<void()>> samples[] = {
        {"Dialog Auto", [] { openDialog(Dialog::Size::Auto, Dialog::Button::OkCancel()); }},
        {"Dialog S", [] { openDialog(Dialog::Size::S, {Dialog::Button::Close()}); }},
        {"Dialog L",
         [] {
             openDialog(Dialog::Size::L, {Dialog::Button::Cancel(), Dialog::Button::Close(), Dialog::Button::Ok()});
         }},
        {"Error", [] { openError(0); }},
        {"Maintenance", [] { openError(MAINTENANCE_NOW); }},
        {"Update", [] { openError(CLIENT_VERSION_UPDATE); }},
        {"FlyText", [] { tell(Manager::GetText("game_lock_msg")); }},
        {"Indicator", [this] { run(load()); }},
    };
    for (const auto& [name, show] : samples)
        ButtonCommon::Create(ButtonCommon::Size::Small, ButtonCommon::Color::Blue, name, show, view_->samples);
}

void Control::addButtons() {
    const auto tabs = Tab::Create(Tab::Num::Four, view_->tabs);
    // The labels count from 0 like the indices, so the tabs read "Tab 0" to "Tab 3".
    for (int i = 0; i < 4; ++i) tabs->SetText(i, "Tab " + std::to_string(i));
    // Comes before onChangeTab is set, so this first choice isn't announced by the handler below.
    tabs->SetOn(0);
    tabs->onChangeTab = [](int index) { tell("Tab " + std::to_string(index)); };
    tabs->SetBadge(1);
    tabs->SetBadgeText(1, "9");
    tabs->SetLock(3, [] { tell(Manager::GetText("game_lock_msg")); });

    for (const auto color : {ButtonCommon::Color::Blue, ButtonCommon::Color::Red, ButtonCommon::Color::Yellow}) {
        ButtonCommon::Create(
            ButtonCommon::Size::Small, color, "ButtonCommon", [] { tell("click"); }, view_->buttons);
    }
    // Shows three states side by side: 0 is plain, 1 is grey and 2 is bought. The text colour goes
    // along with the state as 1, 2 and 3.
    for (int state = 0; state < 3; ++state) {
        const auto price = ButtonResource::Create(
            "ButtonResource", "", ButtonResource::TextColor(1 + state), [] { tell("click"); }, [] { tell("invalid"); },
            view_->prices, "", ButtonResource::Size::Small);
        price->SetTextValueWithIcon("1,200");
        price->SetGrayScale(state == 1);
        if (state == 2) price->SetBought(true, false);
    }
    // The header buttons aren't kept here; they are made in the group "widgets" like the view.
    ButtonBack::Create({}, "widgets")->onClick = [] { tell("back"); };
    ButtonNext::Create({}, "widgets")->onClick = [] { tell("next"); };
}

}  // namespace Ashgrove::Scenes::Widgets
