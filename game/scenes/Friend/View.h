#pragma once

#include "engine/canvas/InputField.h"
#include "game/common/ui/Tab.h"
#include "game/common/ui/rows.h"
#include "game/features/social/PersonView.h"
#include "game/features/sortfilter/Button.h"
#include "game/scenes/Friend/Model.h"

namespace Ashgrove::Scenes::Friend {

// The buttons of a row, of which each tab shows one or two.
class BtnView : public engine::Component {
public:
    void Setup(Tab tab, bool is_offer);

    engine::Action<> onViewParty;
    engine::Action<Action> onAction;

protected:
    void created() override;

private:
    Ref<engine::Button> btn_formation, btn_approval, btn_rejection, btn_request, btn_cancel;
    Ref<engine::Text> txtCancel;
    FIELDS(btn_formation, btn_approval, btn_rejection, btn_request, btn_cancel, txtCancel)

    Action cancels_ = Action::Delete;
};

// A row of the list. Its card is called "player_" and the id of whom it shows.
class ItemView : public engine::Component {
public:
    Ref<Game::Social::PersonView> person;
    Ref<BtnView> btns;
    Ref<Node> card, goNew;
    FIELDS(person, btns, card, goNew)
};

// The player's own code, and where another one is typed.
class SearchView : public engine::Component {
public:
    Ref<engine::Text> txtMyId;
    Ref<engine::InputField> inpCode;
    Ref<engine::Button> btnSearch, btnRecommend, btnCopy;
    FIELDS(txtMyId, inpCode, btnSearch, btnRecommend, btnCopy)
};

// Four tabs over one list.
class View : public engine::Component {
public:
    engine::Action<Tab> onChangeTab;
    engine::Action<const Person&> onPlayer, onDevil, onViewParty;
    engine::Action<Action, const Person&> onAction;

    // Until the tab or the search is another, the list stays where the player has scrolled it to.
    void SetList(const Model& model, Tab shownTab);
    std::vector<Ref<Node>> tabs() const { return tab->node().children(); }

    Ref<Game::SortFilter::Button> sortButton;
    Ref<SearchView> searchView;
    Ref<Node> goEmpty;  // what stands in the place of an empty list

protected:
    void created() override;

private:
    void putListBelow(const Node& header);
    void fill(ItemView& row, const Person& person);
    void showBadge(Tab which, int count);

    Ref<Common::UI::Tab> tab;
    Ref<ZORNFW::uGUI::ReuseScroll> rscrV;
    Ref<Node> goSort, trsList;
    Ref<engine::Text> txtNum, txtEmpty;
    FIELDS(sortButton, searchView, tab, rscrV, goSort, trsList, goEmpty, txtNum, txtEmpty)

    std::optional<Tab> current_;
    People shown_;
};

}  // namespace Ashgrove::Scenes::Friend
