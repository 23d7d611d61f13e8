/*
 * Declares the quest list's view and its lines. The view has the actions that its screen fills in,
 * while a line exposes its two buttons so that View::Setup can connect them to these actions.
 * Quests travel as shared pointers, which lets a handler keep its quest after the list of them is
 * gone.
 */
#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/scenes/Park/QuestList/Argument.h"

namespace Ashgrove::Scenes::Park::QuestList {

using Quest = std::shared_ptr<Http::Quest::SCQuestPark>;

// A quest. One with a mission is higher, and shows its boss.
class ItemView : public engine::Component {
public:
    void Setup(const Http::Quest::SCQuestPark& quest);

    Ref<engine::Button> btnQuest, btnInfo;

private:
    // Needs a quest whose park_mis is set, as it is read without a check; Setup sees to that.
    void showMission(const Http::Quest::SCQuestPark& quest);

    Ref<engine::Text> txtTitle, txtAp, txtMissionDesc, txtReward;
    // A button and not a plain node, because a tap on it explains the lock.
    Ref<engine::Button> goLock;
    Ref<Node> goClear, missionClearRoot;
    Ref<engine::RawImage> imgDevil;
    FIELDS(btnQuest, btnInfo, txtTitle, txtAp, txtMissionDesc, txtReward, goLock, goClear, missionClearRoot, imgDevil)
};

// An area with its guide, over the list of its quests.
class View : public engine::Component {
public:
    engine::Action<const Quest&> onQuest, onInfo;

    void Setup(const Argument& shown);
    Routine Close();

private:
    Ref<Node> trsContentRoot, goGuide;
    Ref<engine::Animator> anim;
    Ref<engine::RawImage> rimgBack, rimg, imgDevil;
    Ref<engine::Image> baseColor;
    Ref<engine::Text> txtMsg, prefName, prefTxt;
    FIELDS(trsContentRoot, goGuide, anim, rimgBack, rimg, imgDevil, baseColor, txtMsg, prefName, prefTxt)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::noEvent, "park_quest_list_stay"},
                                                  {"anim", "close", engine::anyEvent}};
};

}  // namespace Ashgrove::Scenes::Park::QuestList
