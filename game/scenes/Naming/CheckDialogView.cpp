/*
 * Builds the dialog that repeats the chosen name and gender, with one button to go back and one to
 * agree. It decides nothing itself: agreeing runs the callback from the caller, who also has to
 * close the dialog.
 */
#include "game/scenes/Naming/CheckDialogView.h"

#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Scenes::Naming {

engine::Ref<CheckDialogView> CheckDialogView::Create(const std::string& name, bool is_male,
                                                     std::function<void()> onAgree) {
    using Common::UI::ButtonCommon;
    using ZORNFW::Text::Manager;
    const auto dialog =
        ZORNFW::uGUI::Manager::Create<CheckDialogView>("Prefabs/Naming/naming_last_check_dialog", {.group = "Naming"});
    // The name is the player's own text, so it goes in literally; the gender is looked up by key.
    dialog->txt_name->setText(Manager::Literal(name));
    dialog->txt_gender->setText(Manager::GetText(is_male ? "naming_male" : "naming_female"));
    // The first button has no action of its own. The second sets isClose to false, so the dialog
    // stays up while the callback does its work.
    dialog->Setup({.title = Manager::GetText("naming_check"),
                   .buttons = {{.size = ButtonCommon::Size::Medium, .text = Manager::GetText("naming_back")},
                               {.size = ButtonCommon::Size::Medium,
                                .color = ButtonCommon::Color::Yellow,
                                .text = Manager::GetText("naming_ok"),
                                .onClick = std::move(onAgree),
                                .isClose = false}},
                   .size = Common::UI::Dialog::Size::None});
    return dialog;
}

}  // namespace Ashgrove::Scenes::Naming
