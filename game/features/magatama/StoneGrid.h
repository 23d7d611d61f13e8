#pragma once

#include "framework/ugui/ReuseScroll.h"
#include "game/features/devil/magatamaViews.h"
#include "game/features/magatama/rules.h"

namespace Ashgrove::Game::Magatama {

// A stone to tap or to press: "maga_item", 104 by 128. "maga_item_wide" is 198 wide and adds its first two effects.
// Its node is called "stone_" and the uniq.
class MagaItemView : public engine::Component {
public:
    engine::Action<const StoneRef&> onClick, onLongPress;

    void Setup(const StoneRef& stone);
    void SetMarks(bool isNew, bool isSelected);
    void SetLongPress(bool isOn) { evt->isLongPressView = isOn; }
    const StoneRef& stone() const { return stone_; }

protected:
    void created() override;

private:
    Ref<Devil::MagatamaItemView> face;
    Ref<Common::UI::LongPressEvent> evt;
    Ref<Node> goSelected, goNew;
    std::vector<Ref<engine::Text>> txtEffect, txtValue;
    FIELDS(face, evt, goSelected, goNew, txtEffect, txtValue)

    StoneRef stone_;
};

struct MagaLineView : engine::Component {
    std::vector<Ref<MagaItemView>> icons;
    FIELDS(icons)
};

// Any number of stones to scroll through.
class StoneGrid : public engine::Component {
public:
    engine::Action<MagaItemView&> dress;  // puts the screen's marks on an item
    engine::Action<const StoneRef&> onClick, onLongPress;

    // From the top, or as far down as it was.
    void Show(Stones stones, bool fromTop);
    void Redress();
    // None while that stone is far out of view.
    Ref<MagaItemView> item(const StoneRef& stone) const;

private:
    void fill(MagaLineView& line, int row);

    Ref<ZORNFW::uGUI::ReuseScroll> rscr;
    Ref<Node> goEmpty;
    int columns = 0;  // of its lines
    FIELDS(rscr, goEmpty, columns)

    Stones stones_;
    std::optional<int> rows_;  // once it has been shown
};

}  // namespace Ashgrove::Game::Magatama
