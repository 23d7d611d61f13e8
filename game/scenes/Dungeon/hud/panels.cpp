/*
 * Runs the panels that open over the dungeon and builds the two for settings. closed carries a
 * panel from its entry to its destruction, waiting for a tap on the wall or the back button. Both
 * Create methods set the toggles from the current values before adding handlers, so that opening a
 * panel doesn't count as a change.
 */
#include "game/scenes/Dungeon/hud/panels.h"

#include "engine/animation/waits.h"
#include "engine/base/Signal.h"
#include "framework/ugui/Manager.h"
#include "game/common/settings/graphics.h"
#include "game/common/settings/preferences.h"
#include "game/common/ui/InfoView.h"
#include "game/features/dungeon/Model.h"

namespace Ashgrove::Game::DungeonHud {

Routine Panel::closed(std::string banner) {
    infoView_ = &Common::UI::InfoView::Create(GetText(banner), "dungeon")->node();
    // True for the wall, false for the back button; a panel without a wall has only the latter.
    const engine::Signal<bool> byWall;
    if (wall) wall->onClick = [byWall] { byWall(true); };
    btnBack_ = Common::UI::ButtonBack::Create(&node());
    btnBack_->onClick = [byWall] { byWall(false); };
    ZORNFW::Scene::BackKey::Mount(*this);
    anim->trigger("entry");
    // The wall lets the panel play its way out first, while the back button removes it at once.
    if (co_await byWall.wait()) {
        anim->trigger("out");
        co_await engine::reached(anim, "exit");
    }
    node().destroy();
}

void Panel::destroyed() {
    // Done here and not in closed, so it also covers a panel destroyed while still open.
    if (infoView_) infoView_->destroy();
}

Ref<SettingView> SettingView::Create() {
    namespace Context = Common::Context;
    const auto view =
        ZORNFW::uGUI::Manager::Create<SettingView>("Prefabs/Dungeon/Setting/dungeon_setting_ui", {.group = "dungeon"});
    view->tglQuality.at(size_t(Context::GraphicsQuality()))->setOn(true);
    for (const int level : {0, 1, 2})
        view->tglQuality[size_t(level)]->onChange.add([level](bool isOn) {
            // Only the toggle that is turned on stores its level; one going off is ignored.
            if (isOn) Context::SetGraphicsQuality(Context::GraphicsQualityLevel(level));
        });
    view->tglDramaRead->setOn(Common::Static::DramaSkip.get());
    view->tglDramaRead->onChange.add([](bool isOn) { Common::Static::DramaSkip.set(isOn); });
    view->tglSwipeH->setOn(Dungeon::Model::SwipeSettingH());
    view->tglSwipeH->onChange.add(Dungeon::Model::setSwipeSettingH);
    view->tglSwipeV->setOn(Dungeon::Model::SwipeSettingV());
    view->tglSwipeV->onChange.add(Dungeon::Model::setSwipeSettingV);
    return view;
}

Ref<MoveSettingView> MoveSettingView::Create(int move_mode, const std::string& current_tutorial) {
    const auto view = ZORNFW::uGUI::Manager::Create<MoveSettingView>("Prefabs/Dungeon/Setting/dungeon_setting_move_ui",
                                                                     {.group = "dungeon"});
    view->moveMode.at(size_t(move_mode))->setOn(true);
    for (const int mode : {0, 1, 2})
        view->moveMode[size_t(mode)]->onChange.add([view, mode](bool isOn) {
            // The action is read from the view at the time of the change, so it can be set after
            // Create returns.
            if (isOn) view->onMoveModeChanged(mode);
        });
    if (current_tutorial == "TUT_01") {
        // Carries on the numbers that View::TutorialStart gives out for this step, which end at
        // node_4 and wipe_0.
        view->tutorial_target_node->setTag("tutorial_tgt_node_5");
        view->tutorial_target_wipe->setTag("tutorial_tgt_wipe_1");
    }
    return view;
}

}  // namespace Ashgrove::Game::DungeonHud
