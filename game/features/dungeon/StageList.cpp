/*
 * Fills the scroll list with a line for each stage and a button for each of its floors. Setup
 * passes every floor to addFloor, which decides the locks and marks, and then scrolls to the stage
 * that holds the floor in focus. Presses leave through onFloor and onInfo, so whoever owns the
 * list decides what they do.
 */
#include "game/features/dungeon/StageList.h"

#include "engine/canvas/Canvas.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/dungeon/rules.h"
#include "game/features/prize/View.h"

namespace Ashgrove::Game::Dungeon {

void StageList::Setup(const Http::Dungeon::SCDungeon& dungeon, std::optional<int> nowFloor) {
    const int deepest = reachedFloor(dungeon), focus = nowFloor.value_or(deepest);
    Ref<Node> focused;
    for (const auto& stage : dungeon.stages) {
        const auto line = ZORNFW::uGUI::Manager::Create<StageItemView>("Prefabs/Dungeon/Floor/dungeon_stage_item_line",
                                                                       {.root = scroll->content});
        line->stgName->setText(GetText("dungeon_select_stage", stage.name));
        // The handler keeps its own copy of info, because the loop's stage is gone by the time of
        // a press.
        line->btnInfo->onClick.add([this, info = stage.info] {
            if (info) onInfo(info);
        });
        for (const auto& floor : stage.floors) addFloor(floor, line->floorRoot, deepest, stage.ap, nowFloor);
        // Only the first match counts. An empty stage never matches, since its FloorMin is INT_MAX
        // and its FloorMax INT_MIN.
        if (!focused && FloorMin(stage) <= focus && focus <= FloorMax(stage)) focused = &line->node();
    }
    if (focused) scrollTo(*focused);
}

void StageList::addFloor(const Http::Dungeon::SCFloorInfo& floor, const Ref<Node>& root, int deepest, int ap,
                         std::optional<int> nowFloor) {
    const auto item =
        ZORNFW::uGUI::Manager::Create<FloorItemView>("Prefabs/Dungeon/Floor/dungeon_floor_item", {.root = root});
    // Kept from the very first floor added; later ones leave it alone.
    if (!firstFloor_) firstFloor_ = &item->node();
    const bool isLocked = floor.num > deepest;
    item->txtName->setText(GetText("dungeon_select_floor_prefix", floor.num));
    if (!nowFloor) ZORNFW::uGUI::TextManager::SetText(item->txtAp, "game_icon_num", "item_ic_ap", ap);
    item->goRaid->setActive(floor.is_raid);
    item->goLock->setActive(isLocked);
    item->goNextStroy->setActive(floor.is_next);
    item->goClear->setActive(floor.is_cleared);
    // An empty nowFloor equals no number, so in the lobby no floor gets the mark.
    item->goHere->setActive(floor.num == nowFloor);
    const bool hasPrize = !floor.is_cleared && floor.prize_once && floor.prize_once->type != 0;
    item->goRewardText->setActive(hasPrize);
    if (hasPrize) Prize::View::Create(*floor.prize_once, item->rootRewardOnce, {.isAnim = true});
    item->btnBattle->onClick.add([this, isLocked, number = floor.num] {
        isLocked ? Common::UI::FlyText::View::Add(GetText("dungeon_select_floor_ng")) : onFloor(number);
    });
}

// As far as the list is long enough.
void StageList::scrollTo(const Node& line) {
    // The new lines have to be laid out before their positions and sizes are read below.
    engine::Canvas::layOut();
    auto& content = *scroll->content->rect();
    // How far the line's upper edge lies below the content's origin: a line at y -300 whose rect
    // reaches up to 50 gives 250. With content 600 high in a view of 400, the clamp then stops at
    // 200.
    const float top = -(line.localPosition().y + line.rect()->rect().max.y);
    const float end = std::max(0.0f, content.size().y - scroll->view().size().y);
    content.setAnchoredPosition({content.anchoredPosition().x, std::clamp(top, 0.0f, end)});
}

}  // namespace Ashgrove::Game::Dungeon
