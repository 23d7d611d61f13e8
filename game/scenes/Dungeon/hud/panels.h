#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/scene/BackKey.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Game::DungeonHud {

// Lies over the floor with a banner and a back button, until the player closes it.
class Panel : public engine::Component, private ZORNFW::Scene::IBackKey {
public:
    // Shows the banner with this key, and ends when the panel is gone.
    Routine closed(std::string banner);

protected:
    void destroyed() override;

    Ref<engine::Animator> anim;
    Ref<Common::UI::Wall> wall;
    FIELDS(anim, wall)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out", engine::noEvent, "exit"}};

private:
    void OnBackKey() override { btnBack_->onClick(); }

    Ref<Common::UI::ButtonBack> btnBack_;
    Ref<Node> infoView_;
};

// The options that matter on a floor. Each holds as soon as it is set.
class SettingView : public Panel {
public:
    static Ref<SettingView> Create();

private:
    std::array<Ref<engine::Toggle>, 3> tglQuality;  // from the lowest
    Ref<engine::Toggle> tglDramaRead, tglSwipeH, tglSwipeV;
    FIELDS_BEFORE(Panel, tglQuality, tglDramaRead, tglSwipeH, tglSwipeV)
};

// Whether the side buttons turn or slide, or flicks move the party.
class MoveSettingView : public Panel {
public:
    static Ref<MoveSettingView> Create(int move_mode, const std::string& current_tutorial);

    engine::Action<int> onMoveModeChanged;

private:
    std::array<Ref<engine::Toggle>, 3> moveMode;
    Ref<Node> tutorial_target_node, tutorial_target_wipe;
    FIELDS_BEFORE(Panel, moveMode, tutorial_target_node, tutorial_target_wipe)
};

}  // namespace Ashgrove::Game::DungeonHud
