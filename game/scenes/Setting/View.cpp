/*
 * Builds the settings page and treats its four tabs alike through TabView. Setup() keeps the whole
 * record, and SettingData() lets each tab write its options over a copy, so fields that no tab
 * shows come back unchanged.
 */
#include "game/scenes/Setting/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/ui/Tab.h"
#include "game/scenes/Setting/GameTabView.h"
#include "game/scenes/Setting/NotificationTabView.h"
#include "game/scenes/Setting/OtherTabView.h"
#include "game/scenes/Setting/SoundTabView.h"

namespace Ashgrove::Scenes::Setting {

engine::Ref<View> View::Create(const SCSetting& data) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Setting/setting_ui", {.group = "setting"});
    view->Setup(data);
    return view;
}

// The order must match the titles given to the bar, since ChangeTab() uses the bar's number as an
// index here.
std::array<engine::Ref<TabView>, 4> View::tabs() const {
    return {game_tab_view, sound_tab_view, notification_tab_view, other_tab_view};
}

void View::Setup(const SCSetting& data) {
    data_ = data;
    for (const auto& tab : tabs()) tab->Setup(data);
    // The actions are looked up when a button is pressed, so the owner may set them after
    // Create().
    other_tab_view->btn_download->onClick.add([this] { onDownload(); });
    other_tab_view->btn_cache->onClick.add([this] { onCacheClear(); });

    const auto bar = Common::UI::Tab::Create(Common::UI::Tab::Num::Four, trs_tab);
    bar->SetTexts({"setting_game", "setting_sound", "setting_push", "setting_other"});
    // Set before the first tab is chosen, so that this choice can reach ChangeTab() too.
    bar->onChangeTab = [this](int chosen) { ChangeTab(chosen); };
    bar->SetOn(0);
    anim->trigger("entry");
}

void View::ChangeTab(int chosen) {
    const auto all = tabs();
    for (int i = 0; i < 4; ++i) all[size_t(i)]->SetActive(i == chosen);
}

SCSetting View::SettingData() const {
    SCSetting data = data_;
    for (const auto& tab : tabs()) tab->read(data);
    return data;
}

}  // namespace Ashgrove::Scenes::Setting
