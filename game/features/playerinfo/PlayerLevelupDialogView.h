#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Game::Player {

// Celebrates the player's new level and tells what has grown with it, and on a second page what can now be fused.
//
//     co_await PlayerLevelupDialogView::show({.level = 12, .apBefore = 30, .apAfter = 32, ...});
class PlayerLevelupDialogView : public engine::Component {
public:
    struct InitParam {
        int level = 0;
        int apBefore = 0, apAfter = 0;          // the most AP
        int friendBefore = 0, friendAfter = 0;  // the most friends
        int fusionGrade = 0;                    // the new limit; 0 when it is as it was
        bool isUpdatePlayerInfo = false;        // the player's record gets the AP and the room for friends, at once
    };

    // Ends when the dialog has gone, and takes it along if it is stopped.
    static Routine show(InitParam param);

private:
    void Setup(const InitParam& param);
    Routine PlayLevelUp(std::string trigger);

    Ref<engine::Animator> anim;
    Ref<Common::Animation::EventReceiver> animEvent;
    Ref<engine::Button> btnNextWall;
    Ref<engine::Text> txtLevel, txtApBefore, txtApAfter, txtFriendBefore, txtFriendAfter, txtFusionDesc;
    FIELDS(anim, animEvent, btnNextWall, txtLevel, txtApBefore, txtApAfter, txtFriendBefore, txtFriendAfter,
           txtFusionDesc)
    static constexpr int ANIM_EVENT_FINISH = 0, ANIM_EVENT_ENABLE_TAP = 1;
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", ANIM_EVENT_FINISH},
                                                  {"anim", "limit_up", ANIM_EVENT_FINISH},
                                                  {"anim", "out", ANIM_EVENT_FINISH}};
};

}  // namespace Ashgrove::Game::Player
