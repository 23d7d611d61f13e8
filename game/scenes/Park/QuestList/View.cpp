/*
 * Builds the quest list of one area. View::Setup fills the header, creates a line for each quest
 * of the chosen level and passes the lines' taps on to onQuest and onInfo. ItemView::Setup shows a
 * quest as open or locked and goes on to showMission only if it has a mission. The entry animation
 * is triggered last, and Close depends on the state it settles in.
 */
#include "game/scenes/Park/QuestList/View.h"

#include "engine/animation/waits.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/flytext/View.h"
#include "game/http/master/master.h"
#include "game/scenes/Park/View.h"

namespace Ashgrove::Scenes::Park::QuestList {

using Common::Static::Icon;
using Common::UI::ImageLoader;

void ItemView::Setup(const SCQuestPark& quest) {
    txtTitle->setText(quest.name);
    btnQuest->node().setActive(quest.is_opn);
    txtAp->setText(std::to_string(quest.ap));
    goLock->node().setActive(!quest.is_opn);
    // The quest button of a locked quest is hidden, so the lock answers the tap with a message.
    goLock->onClick.add([] { Common::UI::FlyText::View::Add(GetText("park_locked")); });
    goClear->setActive(quest.is_clr);
    const auto boss = quest.devil ? Common::Context::FindDevil(quest.devil->id) : nullptr;
    imgDevil->node().setActive(boss != nullptr);
    if (boss) ImageLoader::Request(imgDevil, GetImageFilePath(Icon::DevilMedium, boss->img));
    if (quest.park_mis) showMission(quest);
}

void ItemView::showMission(const SCQuestPark& quest) {
    using ZORNFW::uGUI::TextManager;
    TextManager::SetTextRaw(txtMissionDesc, quest.park_mis->desc());
    // This mark goes by the reward's is_empty and not by is_clr; without a reward it is off.
    missionClearRoot->setActive(quest.park_rwrd && quest.park_rwrd->is_empty);
    if (!quest.park_rwrd || !quest.park_rwrd->item) return;
    auto prize = *quest.park_rwrd->item;
    const std::string icon = Common::Context::PrizeToLocalizeIconTag(prize);
    // With an icon tag the text is the tag followed by the number, such as 50; without one it is
    // the prize's name.
    TextManager::SetTextRaw(txtReward,
                            icon.empty() ? Common::Context::PrizeToName(prize) : icon + std::to_string(prize.num));
}

void View::Setup(const Argument& shown) {
    const SCParkArea& area = shown.area;
    ImageLoader::Request(rimgBack, Park::View::SceneBGFile);
    ImageLoader::Request(rimg, GetImageFilePath(Icon::ParkAreaLarge, area.img));
    prefName->setText(area.pref_name);
    prefTxt->setText(area.area_name);
    baseColor->setColor(shown.color);
    goGuide->setActive(!area.devil_img.empty());
    if (!area.devil_img.empty()) ImageLoader::Request(imgDevil, area.devil_img);
    txtMsg->setText(area.chara_text);

    for (const Quest& quest : questsOf(area, shown.level)) {
        const auto line = ZORNFW::uGUI::Manager::Create<ItemView>(
            quest->park_mis ? "Prefabs/Park/park_quest_item_boss" : "Prefabs/Park/park_quest_item",
            {.root = trsContentRoot});
        line->Setup(*quest);
        // The handlers copy the shared pointer, since the vector it comes from is gone after the
        // loop.
        line->btnQuest->onClick.add([this, quest] { onQuest(quest); });
        line->btnInfo->onClick.add([this, quest] { onInfo(quest); });
    }
    anim->trigger("entry");
}

// In any state but the resting one, such as during the entry, this returns an empty routine and
// plays nothing.
Routine View::Close() { return anim->state() == "park_quest_list_stay" ? engine::played(anim, "close") : Routine(); }

}  // namespace Ashgrove::Scenes::Park::QuestList
