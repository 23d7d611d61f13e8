/*
 * Fills a dialog with the prizes to be won on one level. show creates it, has list add the rows
 * and waits for the answer. list takes the rows common to all areas from the first area alone,
 * then goes through the areas for their bosses.
 */
#include "game/scenes/Park/DropListView.h"

#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/ui/dialog/questions.h"

namespace Ashgrove::Scenes::Park {

void DropItemView::Setup(const std::string& area, const std::string& quest, const Http::Prize::SCPrize& prize) {
    icon->Setup(prize, {.isAnim = true});
    area_txt->setText(area);
    quest_txt->setText(quest);
    ZORNFW::uGUI::TextManager::SetTextRaw(prize_txt, Common::Context::PrizeToName(prize));
}

Routine DropListView::show(Areas areas, int level) {
    const auto dialog = ZORNFW::uGUI::Manager::Create<DropListView>("Prefabs/Park/park_drop_list",
                                                                    {.layer = ZORNFW::uGUI::Layer::Overlay});
    dialog->Setup({.title = GetText("park_drop_title"),
                   .buttons = {Common::UI::Dialog::Button::Close()},
                   .size = Common::UI::Dialog::Size::None});
    dialog->list(areas, level);
    co_await answerOf(dialog);
}

void DropListView::list(const Areas& areas, int level) {
    const Quests usual = areas.begin() == areas.end() ? Quests() : questsOf(*areas.begin(), level);
    // With fewer than two quests the indexes below would not exist; the list then stays empty,
    // without boss rows too.
    if (usual.size() < 2) return;
    const std::string &second = usual[1]->name, &lastButOne = usual[usual.size() - 2]->name;
    add(GetText("park_drop_each_area"), usual[0]->name, usual[0]->clear_reward);
    // With five quests this row names the second and the fourth, leaving out the last; with two or
    // three it names just the second. The prize is the second quest's in either case.
    add(GetText("park_drop_each_area"),
        usual.size() > 3 ? GetText("park_drop_common_quest_name", second, lastButOne) : second, usual[1]->clear_reward);
    const auto withMission = std::ranges::find_if(usual, [](const auto& quest) { return quest->park_rwrd != nullptr; });
    if (withMission != usual.end()) add(GetText("park_drop_mission_clear_txt"), "", (*withMission)->park_rwrd->item);
    for (const SCParkArea& area : areas)
        for (const auto& quest : questsOf(area, level))
            if (quest->devil) add(area.name, quest->name, quest->clear_reward);
}

void DropListView::add(const std::string& area, const std::string& quest,
                       const std::shared_ptr<Http::Prize::SCPrize>& prize) {
    // A quest without a prize gets no row, so list can pass its pointers unchecked.
    if (!prize) return;
    ZORNFW::uGUI::Manager::Create<DropItemView>("Prefabs/Park/park_drop_item", {.root = dropRoot})
        ->Setup(area, quest, *prize);
}

}  // namespace Ashgrove::Scenes::Park
