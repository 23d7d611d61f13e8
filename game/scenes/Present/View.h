#pragma once

#include "game/common/ui/Tab.h"
#include "game/common/ui/rows.h"
#include "game/features/prize/View.h"
#include "game/http/present/records.h"

namespace Ashgrove::Scenes::Present {

using Http::Present::SCPresent;
using Presents = std::vector<SCPresent>;

// One present: what it is, why and when it came, and a box to tick.
class ItemView : public engine::Component {
public:
    engine::Action<> onClickPresent, onLongPressPresent;
    engine::Action<bool> onToggleChanged;

    void Setup(const SCPresent& present, bool is_check, bool is_social);

protected:
    void created() override;

private:
    Ref<Game::Prize::View> icon;
    Ref<engine::Text> txtTitle, txtNum, txtMessage, txtDate;
    Ref<engine::Toggle> check;
    Ref<Common::UI::LongPressEvent> ev;
    FIELDS(icon, txtTitle, txtNum, txtMessage, txtDate, check, ev)
};

// Two tabs over their presents, and the buttons that receive the ticked ones or all.
class View : public engine::Component {
public:
    static constexpr size_t LIST_ITEM_MAX = 99;

    engine::Action<int> onChangeTab;
    engine::Action<const SCPresent&> onClickPresent, onLongPressPresent;
    engine::Action<const Presents&> onClickGet;

    void Setup();
    // None is ticked afterwards.
    void RefreshItems(const Http::Array<SCPresent>& presents, bool is_social);
    const Ref<engine::Button>& receiveAllButton() const { return btn_all_get; }

private:
    void fill(ItemView& row, size_t index);
    Presents GetSelectList() const;

    Ref<Common::UI::Tab> tab;
    Ref<ZORNFW::uGUI::ReuseScroll> rscr;
    Ref<Node> goEmpty;
    Ref<engine::Button> btn_all_get, btn_select_get;
    FIELDS(tab, rscr, goEmpty, btn_all_get, btn_select_get)

    Presents presents_;
    std::set<size_t> ticked_;
    bool is_social_ = false;
};

}  // namespace Ashgrove::Scenes::Present
