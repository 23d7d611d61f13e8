/*
 * Draws the friend screen's tabs, badges and list from the model, and passes what is pressed in a
 * row on together with the person in it. The list on show is kept here, since rows are filled from
 * it by their place. A redraw of the same list keeps the scroll position, while a different list
 * starts from the top with its entry animation. The tab has to be stored before the rows are
 * filled, because their buttons depend on it.
 */
#include "game/scenes/Friend/View.h"

#include "game/features/playerinfo/Model.h"

namespace Ashgrove::Scenes::Friend {
namespace {

constexpr float gapOverList = 10;

constexpr struct {
    // Indexed by Tab, so the rows must keep the order of that enum.
    const char *name, *empty;
} tabTexts[] = {{"friend_tab_friend", "friend_empty_friend"},
                {"friend_tab_requested", "friend_empty_requested"},
                {"friend_tab_requesting", "friend_empty_requesting"},
                {"friend_tab_search", "friend_empty_search"}};

}  // namespace

void BtnView::created() {
    btn_formation->onClick.add([this] { onViewParty(); });
    btn_approval->onClick.add([this] { onAction(Action::Accept); });
    btn_rejection->onClick.add([this] { onAction(Action::Refuse); });
    btn_request->onClick.add([this] { onAction(Action::Offer); });
    // Reads cancels_ at the time of the press, so one handler serves for whatever Setup() chose
    // last.
    btn_cancel->onClick.add([this] { onAction(cancels_); });
}

void BtnView::Setup(Tab tab, bool is_offer) {
    const bool mayAsk = tab == Tab::search && !is_offer;
    btn_formation->node().setActive(tab == Tab::friend_);
    btn_approval->node().setActive(tab == Tab::requested);
    btn_rejection->node().setActive(tab == Tab::requested);
    btn_request->node().setActive(mayAsk);
    // One button takes back three things: a friendship, a request in the requesting tab, and a
    // request to somebody found by the search who has already been asked.
    btn_cancel->node().setActive(tab != Tab::requested && !mayAsk);
    cancels_ = tab == Tab::friend_ ? Action::Delete : Action::DeleteOffer;
    txtCancel->setText(GetText(tab == Tab::friend_ ? "friend_delete" : "friend_delete_offer"));
}

void View::created() {
    for (int i = 0; i < int(std::size(tabTexts)); ++i) tab->SetText(i, GetText(tabTexts[i].name));
    tab->SetOn(int(Tab::friend_));
    tab->onChangeTab = [this](int chosen) { onChangeTab(Tab(chosen)); };
    dressRows<ItemView>(*rscrV, [this](ItemView& row, size_t place) { fill(row, shown_[place]); });
}

void View::SetList(const Model& model, Tab shownTab) {
    showBadge(Tab::friend_, model.newFriends());
    showBadge(Tab::requested, int(model.requested_list.size()));
    txtNum->setText(GetText("game_num_slash_max", int(model.friend_list.size()), Game::PlayerInfo::Model::User->fndmx));
    goSort->setActive(shownTab == Tab::friend_);
    searchView->node().setActive(shownTab == Tab::search);
    putListBelow(shownTab == Tab::friend_ ? *goSort : shownTab == Tab::search ? searchView->node() : tab->node());

    // Replaced before showRows(), which leads to fill() reading shown_. The old list is kept for
    // the comparison below.
    const People before = std::exchange(shown_, model.shown(shownTab));
    goEmpty->setActive(shown_.empty());
    txtEmpty->setText(GetText(tabTexts[size_t(shownTab)].empty));
    const auto& content = rscrV->ContentRoot()->rect();
    constexpr auto id = &Http::Friend::SCFriend::user_id;
    // It counts as another list when the tab has changed, or when a search brought other ids. On
    // the first call current_ is still empty, which counts as a change. Elsewhere a row that came
    // or went leaves the scrolling alone.
    const bool areOthers = std::exchange(current_, shownTab) != shownTab ||
                           (shownTab == Tab::search && !std::ranges::equal(before, shown_, {}, id, id));
    // Read before showRows() lays out the content anew.
    const float scrolled = areOthers ? 0 : content->anchoredPosition().y;
    showRows(*rscrV, shown_.size());
    if (areOthers) enterRows(*rscrV);
    // How far the content reaches beyond the window. With 1000 of content in a window of 600 that
    // is 400, so an earlier position of 500 comes back to 400. A list shorter than the window
    // gives a negative number and stays at 0.
    const float beyond = content->rect().size().y - rscrV->node().rect()->rect().size().y;
    content->setAnchoredPosition({0, std::clamp(scrolled, 0.0f, std::max(beyond, 0.0f))});
}

void View::putListBelow(const Node& header) {
    // The distance from the top to the list: a header 60 high at y -80 gives 60 + 80 + 10 = 150.
    // The list then gets 150 less height and moves down by 75, which leaves the bottom edge in
    // place for a rect that is stretched and pivoted at its middle.
    const float top = header.rect()->size().y - header.rect()->anchoredPosition().y + gapOverList;
    trsList->rect()->setSizeDelta({0, -top});
    trsList->rect()->setAnchoredPosition({0, -top / 2});
}

void View::fill(ItemView& row, const Person& person) {
    row.card->setName("player_" + std::to_string(person->user_id));
    row.goNew->setActive(person->is_new);
    row.person->Setup(*person);
    // The handlers hold their own pointer to the person, and filling the row again replaces them,
    // so a reused row reports the person it shows now.
    row.person->onPlayer = [=, this] { onPlayer(person); };
    row.person->onDevil = [=, this] { onDevil(person); };
    row.btns->Setup(*current_, person->is_offer);
    row.btns->onViewParty = [=, this] { onViewParty(person); };
    row.btns->onAction = [=, this](Action action) { onAction(action, person); };
}

void View::showBadge(Tab which, int count) {
    count > 0 ? tab->SetBadge(int(which)) : tab->ResetBadge(int(which));
    tab->SetBadgeText(int(which), std::to_string(count));
}

}  // namespace Ashgrove::Scenes::Friend
