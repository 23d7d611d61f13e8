/*
 * Builds a table of races from the fusion chart and keeps its three windows in step. Setup makes
 * heads and cells and lets each window name itself the leader when it is dragged or wheeled;
 * lateUpdate then carries the leader's position over to the others. A tap on a head lights or
 * darkens its whole line.
 */
#include "game/scenes/Fusion/Chart/View.h"

#include "engine/templates/Template.h"

namespace Ashgrove::Scenes::Fusion::Chart {

void ChartScroll::dragBegin(engine::PointerEvent& event) {
    onTouched();
    ScrollView::dragBegin(event);
}

void ChartScroll::dragEnd(engine::PointerEvent& event) {
    ScrollView::dragEnd(event);
    stop();
    const glm::vec2 place = content->rect()->anchoredPosition();
    // The content rests on the nearest whole cell: with a snap of 100, an x of -130 becomes -100
    // and a y of 260 becomes 300. An x above 0 or a y below 0 is first brought to 0.
    content->rect()->setAnchoredPosition(
        glm::roundEven(glm::vec2(std::min(place.x, 0.0f), std::max(place.y, 0.0f)) / snap) * snap);
}

void ChartScroll::wheel(engine::PointerEvent& event) {
    onTouched();
    ScrollView::wheel(event);
}

void ItemView::Select(bool isOn) {
    // A count, not a flag, because a cell lies in a row and a column: when one of two lit lines
    // goes dark, the cell falls back from crossed to lit.
    litLines_ += isOn ? 1 : -1;
    node().get<engine::Image>()->setColor(litLines_ == 0 ? normal : litLines_ == 1 ? lit : crossed);
}

void View::Setup(const Game::Fusion::FusionChart& chart) {
    std::vector<int> races;
    for (int race = 1; race <= lastRace; ++race) {
        bool takesPart = false;
        // A race without a single result is left out, so a line's index is not the race's number;
        // that is races[i - 1].
        for (int other = 1; other <= lastRace; ++other) takesPart |= chart.GetRaceType(race, other) != 0;
        if (takesPart) races.push_back(race);
    }

    constexpr const char *cell = "Prefabs/Fusion/Double/Chart/chart_item",
                         *head = "Prefabs/Fusion/Double/Chart/chart_head_item";
    // The corner at [0][0] stays empty. Lines are lit from index 1 on, so no loop reaches it.
    tbl_.assign(races.size() + 1, std::vector<Ref<ItemView>>(races.size() + 1));
    for (size_t i = 1; i <= races.size(); ++i) {
        const int race = races[i - 1];
        tbl_[i][0] = makeItem(head, *scrollV, {0, i - 1}, race);
        tbl_[0][i] = makeItem(head, *scrollH, {i - 1, 0}, race);
        tbl_[i][0]->node().setName("row_" + std::to_string(i));
        tbl_[0][i]->node().setName("column_" + std::to_string(i));
        tbl_[i][0]->node().get<engine::Button>()->onClick.add([this, i] { HilightV(i); });
        tbl_[0][i]->node().get<engine::Button>()->onClick.add([this, i] { HilightH(i); });
        for (size_t j = 1; j <= races.size(); ++j)
            tbl_[i][j] = makeItem(cell, *scrollGrid, {j - 1, i - 1}, chart.GetRaceType(race, races[j - 1]));
    }
    for (const auto& scroll : {scrollV, scrollH, scrollGrid}) {
        const glm::vec2 cells(scroll->horizontal ? races.size() : 1, scroll->vertical ? races.size() : 1);
        scroll->content->rect()->setSizeDelta(cells * pitch);
        scroll->snap = pitch;
        scroll->onTouched = [this, scroll] { leader_ = scroll; };
    }
}

Ref<ItemView> View::makeItem(const char* path, ChartScroll& scroll, glm::vec2 place, int race) const {
    const auto item = engine::Template::find(path)->create(scroll.content)->get<ItemView>();
    // Places count downwards, hence the -1: with a pitch of 100 by 50, place {2, 3} lies at 200,
    // -150.
    item->node().rect()->setAnchoredPosition(place * pitch * glm::vec2(1, -1));
    item->raceTxt->setText(Common::Context::FindDevilRaceName(race));
    return item;
}

void View::HilightV(size_t row) {
    // The head decides for the line, since no other line runs through it and its count is 0 or 1.
    // A cell may already be lit by a crossing line.
    const bool isOn = tbl_[row][0]->litLines() == 0;
    for (const auto& item : tbl_[row]) item->Select(isOn);
}

void View::HilightH(size_t column) {
    const bool isOn = tbl_[0][column]->litLines() == 0;
    for (const auto& row : tbl_) row[column]->Select(isOn);
}

void View::lateUpdate() {
    if (!leader_) return;
    const glm::vec2 lead = leader_->content->rect()->anchoredPosition();
    glm::vec2 place = scrollGrid->content->rect()->anchoredPosition();
    // A head window leads only along the axis it scrolls; the other coordinate stays the grid's
    // own.
    if (leader_->horizontal) place.x = lead.x;
    if (leader_->vertical) place.y = lead.y;
    scrollGrid->content->rect()->setAnchoredPosition(place);
    scrollH->content->rect()->setAnchoredPosition({place.x, 0});
    scrollV->content->rect()->setAnchoredPosition({0, place.y});
}

}  // namespace Ashgrove::Scenes::Fusion::Chart
