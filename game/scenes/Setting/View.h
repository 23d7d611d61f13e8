#pragma once

#include <array>

#include "engine/base/Action.h"
#include "game/scenes/Setting/TabView.h"

namespace Ashgrove::Scenes::Setting {

class GameTabView;
class SoundTabView;
class NotificationTabView;
struct OtherTabView;

// Four tabs: the game, its sound, reminders, and the files on the device.
class View : public Utility::MVC::View {
public:
    static engine::Ref<View> Create(const SCSetting& data);

    engine::Action<> onDownload, onCacheClear;

    // The options as they are set now.
    SCSetting SettingData() const;

private:
    void Setup(const SCSetting& data);
    void ChangeTab(int chosen);
    std::array<engine::Ref<TabView>, 4> tabs() const;

    engine::Ref<engine::Node> trs_tab;
    engine::Ref<GameTabView> game_tab_view;
    engine::Ref<SoundTabView> sound_tab_view;
    engine::Ref<NotificationTabView> notification_tab_view;
    engine::Ref<OtherTabView> other_tab_view;
    engine::Ref<engine::Animator> anim;
    FIELDS(trs_tab, game_tab_view, sound_tab_view, notification_tab_view, other_tab_view, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    SCSetting data_;
};

}  // namespace Ashgrove::Scenes::Setting
