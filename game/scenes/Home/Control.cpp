#include "game/scenes/Home/Control.h"

#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/static/returns.h"
#include "game/common/sys/sound/bgm/Player.h"
#include "game/common/ui/dialog/Control.h"
#include "game/scenes/Download/Argument.h"
#include "game/scenes/Home/View.h"

namespace Ashgrove::Scenes::Home {

using ZORNFW::Text::Manager;

namespace {

struct Entry {
    const char *text, *scene;
    ZORNFW::Scene::Handover argument = {};
    bool isPage = false;  // lies over this screen
};
std::vector<Entry> menu() {
    return {{"notice_title", "Notice", {}, true},
            {"help_title", "Help", {}, true},
            {"setting_title", "Setting"},
            {"transfer_entry_title", "TransferEntry"},
            {"title_download", "Download", Download::Argument{Download::Type::All}},
            {"opening_title", "Opening"},
            {"credit_title", "Credit", {}, true},
            {"copyright_title", "Copyright", {}, true},
            {"commerce_title", "Commerce", {}, true}};
}

}  // namespace

void Scene::OnBackScene() { control_->askToLeave(); }

void Control::OnStart() {
    Sys::Sound::BGM::Player::Play("bgm_home", false);
    if (view_) return;
    view_ = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Home/home_ui", {.group = "home"});
    view_->txtName->setText(Manager::GetText("home_name", Manager::GetSystemData("user_name")));
    view_->btnTitle->onClick.add([this] { askToLeave(); });

    const auto entries = menu();
    for (size_t i = 0; i < view_->menu.size(); ++i) {
        const auto& [btn, txt] = view_->menu[i];
        btn->node().setActive(i < entries.size());
        if (i >= entries.size()) continue;
        txt->setText(Manager::GetText(entries[i].text));
        btn->onClick.add([this, entry = entries[i]] {
            if (entry.isPage)
                scene_->OnAddScene(entry.scene);
            else
                scene_->OnNextScene(entry.scene, Sys::Scene::Attribute::Backable(entry.argument));
        });
    }
}

void Control::askToLeave() {
    Common::UI::Dialog::Control::Open({.msg = Manager::GetText("home_back_msg"),
                                       .buttons = Common::UI::Dialog::Button::OkCancel(),
                                       .size = Common::UI::Dialog::Size::S,
                                       .closed = [](int index) {
                                           if (index == 1) Common::Static::ReturnTitle();
                                       }});
}

}  // namespace Ashgrove::Scenes::Home
