/*
 * Runs the level-up dialog as one coroutine. The view is created, filled by Setup and, if asked
 * for, the gains go into the player's record; then the pages play in turn and the closing clip
 * ends the routine. Each page is a PlayLevelUp call on the same button and event receiver, so the
 * pages must follow one another and never overlap. The second page is played only for a fusion
 * grade above 0.
 */
#include "game/features/playerinfo/PlayerLevelupDialogView.h"

#include "engine/animation/waits.h"
#include "engine/base/Signal.h"
#include "engine/world/Scoped.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/sound/se/Player.h"
#include "game/features/playerinfo/Model.h"

namespace Ashgrove::Game::Player {

Routine PlayerLevelupDialogView::show(InitParam param) {
    using Sounds = Sys::Sound::SE::Player;
    const engine::Scoped view(ZORNFW::uGUI::Manager::Create<PlayerLevelupDialogView>(
        "Prefabs/Player/player_levelup_dialog", {.layer = ZORNFW::uGUI::Layer::Overlay}));
    view->Setup(param);
    if (param.isUpdatePlayerInfo) {
        // AP goes in as a difference, so 30 to 32 adds 2, and an equal or lower value adds
        // nothing. The friend limit below is set as it is.
        if (param.apAfter > param.apBefore)
            PlayerInfo::Model::add(PlayerInfo::ResourceType::AP, param.apAfter - param.apBefore);
        PlayerInfo::Model::SetFriendMax(param.friendAfter);
    }

    Sounds::Play(Ashgrove::Sound::SE_SYS_CMN::RSLT_LVUP01);
    co_await view->PlayLevelUp("entry");
    if (param.fusionGrade > 0) {
        Sounds::Play(Ashgrove::Sound::SE_SYS_CMN::RSLT_LVUP02);
        co_await view->PlayLevelUp("limit_up");
    }
    Common::SE::Play(Common::SE::Cue::DialogClose);
    co_await engine::played(view->anim, "out", ANIM_EVENT_FINISH);
}

void PlayerLevelupDialogView::Setup(const InitParam& param) {
    txtLevel->setText(GetText("player_lvup_level", param.level));
    const auto compare = [](engine::Text& before, int old, engine::Text& after, int now) {
        before.setText(std::to_string(old));
        after.setText(std::to_string(now));
        if (now == old) after.setColor(before.color());  // not that of a gain
    };
    compare(*txtApBefore, param.apBefore, *txtApAfter, param.apAfter);
    compare(*txtFriendBefore, param.friendBefore, *txtFriendAfter, param.friendAfter);
    ZORNFW::uGUI::TextManager::SetText(txtFusionDesc, "player_lvup_fusion_desc", param.fusionGrade);
}

// A page stays to the end of its clip, or until the player taps once the clip allows that.
Routine PlayerLevelupDialogView::PlayLevelUp(std::string trigger) {
    const engine::Signal done;
    btnNextWall->onClick.add(done);
    // The clip's finish event and the tap fire the same signal, so whichever comes first ends the
    // page. Both are connected before the trigger, so that no event of the clip is missed.
    animEvent->onEvent = [this, done](int event) {
        if (event == ANIM_EVENT_FINISH) done();
        if (event == ANIM_EVENT_ENABLE_TAP) btnNextWall->node().setActive(true);
    };
    anim->trigger(trigger);
    co_await done.wait();
    // The next page uses the same receiver and button. This page's handlers go first, and the
    // button stays hidden until the next clip allows a tap.
    animEvent->onEvent = {};
    btnNextWall->onClick.clear();
    btnNextWall->node().setActive(false);
}

}  // namespace Ashgrove::Game::Player
