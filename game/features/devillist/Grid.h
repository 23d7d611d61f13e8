#pragma once

#include "framework/ugui/ReuseScroll.h"
#include "game/features/devil/IconSBtnView.h"

namespace Ashgrove::Game::DevilList {

using Icon = Devil::IconSBtnView;

// One row of a grid, with a place for each column. It makes its icons when it first needs them.
class LineView : public engine::Component {
    friend class Grid;

    std::vector<Ref<Node>> trsDevilArray;
    FIELDS(trsDevilArray)

    std::vector<Ref<Icon>> icons_;
};

// Any number of devils to scroll through, eight to a row unless its template says otherwise. It fills its place, which
// should be 616 wide: <template path="Prefabs/DevilList/devil_grid" name="grid"/>. An icon's node is called "devil_"
// and the uniq.
class Grid : public engine::Component {
public:
    // Puts the screen's marks on an icon that has just been set up and has none.
    engine::Action<Icon&> dress;
    engine::Action<const DevilRef&> onClick, onInvalid, onLongPress;

    // Scrolls to the row of the devil at the focus; without one the list stays where it is.
    void Show(Devils devils, Icon::ViewType type, std::optional<int> focus = {});
    // After anything has changed that icons tell of.
    void Redress();
    // None while that devil is far out of view.
    Ref<Icon> icon(int index) const;
    Ref<Icon> icon(const DevilRef& devil) const { return icon(indexOf(devils_, devil->uniq)); }

private:
    void fill(LineView& line, int row);

    Ref<ZORNFW::uGUI::ReuseScroll> rscr;
    Ref<Node> goEmpty;
    int columns = 8;
    FIELDS(rscr, goEmpty, columns)

    Devils devils_;
    Icon::ViewType type_ = Icon::ViewType::Lv;
    std::optional<int> rows_;  // once it has been shown
};

}  // namespace Ashgrove::Game::DevilList
