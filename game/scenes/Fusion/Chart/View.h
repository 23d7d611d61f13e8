#pragma once

#include "engine/canvas/ScrollView.h"
#include "game/common/ui/parts.h"
#include "game/features/fusion/Chart.h"

namespace Ashgrove::Scenes::Fusion::Chart {

// One of the chart's three windows. It comes to rest on whole cells.
class ChartScroll : public engine::ScrollView {
public:
    engine::Action<> onTouched;
    glm::vec2 snap{1};

    void dragBegin(engine::PointerEvent& event) override;
    void dragEnd(engine::PointerEvent& event) override;
    void wheel(engine::PointerEvent& event) override;
};

// A race's name, at the head of a line or where two cross. It is the brighter the more of its lines are lit.
class ItemView : public engine::Component {
public:
    void Select(bool isOn);
    int litLines() const { return litLines_; }

    Ref<engine::Text> raceTxt;

private:
    engine::Color normal, lit, crossed;
    FIELDS(raceTxt, normal, lit, crossed)

    int litLines_ = 0;
};

// Which race comes of which two. The heads of rows and columns stay in sight, and a tap on one lights its line.
class View : public engine::Component {
public:
    static constexpr int lastRace = 28;

    void Setup(const Game::Fusion::FusionChart& chart);
    // Row and column 0 are the heads.
    const Ref<ItemView>& item(size_t row, size_t column) const { return tbl_.at(row).at(column); }

    Ref<ChartScroll> scrollV, scrollH, scrollGrid;

protected:
    void lateUpdate() override;

private:
    Ref<ItemView> makeItem(const char* path, ChartScroll& scroll, glm::vec2 place, int race) const;
    void HilightV(size_t row);
    void HilightH(size_t column);

    glm::vec2 pitch{1};
    FIELDS(scrollV, scrollH, scrollGrid, pitch)

    std::vector<std::vector<Ref<ItemView>>> tbl_;
    Ref<ChartScroll> leader_;  // the one that the others follow
};

}  // namespace Ashgrove::Scenes::Fusion::Chart
