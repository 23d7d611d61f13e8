/*
 * Runs the friend screen: the lists come from the server at loading, go into the model, and are
 * drawn from there. What the player does in the view comes back through callbacks that start
 * routines. A routine asks the server first, changes the model when the reply is there, and draws
 * the whole view again. The search tab works the same way, except that its list is fetched on
 * entering the tab and with each search.
 */
#include "game/scenes/Friend/Control.h"

#include "engine/device/Device.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/dialog/agreesTo.h"
#include "game/common/ui/widgets.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Game.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/Friend/Party/Argument.h"
#include "game/scenes/Friend/Party/Control.h"
#include "game/scenes/PlayerSimple/Argument.h"

namespace Ashgrove::Scenes::Friend {
namespace {

using namespace Http::Friend;

// Fits the requests that need no route to the signature that the table below stores; the second
// number is ignored.
template <class Message>
Task<Answer<Http::Response>> sendAbout(int user_id, int) {
    return ask(Message::Create(user_id));
}
Task<Answer<Http::Response>> sendOffer(int user_id, int route) {
    return ask(FriendOfferRequest::Create(user_id, route));
}

// By Action
constexpr struct {
    // An Action is used as the index into this table, so the rows must stay in the order of that
    // enum.
    const char* text;
    bool asksFirst;
    Task<Answer<Http::Response>> (*send)(int user_id, int route);
} friendActions[] = {{"friend_accept", false, sendAbout<FriendAcceptRequest>},
                     {"friend_refuse", true, sendAbout<FriendRefuseRequest>},
                     {"friend_delete", true, sendAbout<FriendDeleteRequest>},
                     {"friend_offer", false, sendOffer},
                     {"friend_delete_offer", true, sendAbout<FriendOfferDeleteRequest>}};

// Without keys: every visit begins with the highest level.
Game::SortFilter::Choices friendOrders(const SortFilter::Choice& chosen) {
    // The place of a text here is the sortIndex that the model turns into a Sort, so both must
    // keep the same order: the fourth text, at 3, is LastLogin.
    return {{},
            {.sorts = Game::SortFilter::textsOf(
                 {"friend_user_lv", "friend_helper_lv", "friend_helper_grade", "friend_last_login"})},
            chosen};
}

}  // namespace

Task<bool> Control::load() {
    lists_ = co_await ask(FriendRequest::Create());
    if (!lists_) co_return false;
    model_.friend_list = lists_->friend_list.present();
    model_.requested_list = lists_->requested_list.present();
    model_.requesting_list = lists_->requesting_list.present();
    co_return true;
}

void Control::open() {
    frame({.tab = Tab::None,
           .music = "bgm_home",
           .background = Common::Background::menu,
           .title = "friend_title",
           .banner = "friend_msg",
           .back = true});
    view_ = create<View>("Prefabs/Friend/friend_ui");
    view_->onChangeTab = [this](Friend::Tab tab) { changeTab(tab); };
    view_->onAction = [this](Action action, const Person& person) { act(carryOut(action, person)); };
    view_->onPlayer = [this](const Person& person) { act(showCard(person)); };
    view_->onDevil = [this](const Person& person) {
        add(DevilSimple::Argument{.userId = person->user_id, .uniqId = person->helper->uniq});
    };
    view_->onViewParty = [this](const Person& person) {
        change(Attribute::BackableNoAnim(Party::Argument{person->user_id, person->name}));
    };
    view_->sortButton->onClickFilter = [this] {
        // Choosing an order only changes the model's setting; the list itself is sorted anew by
        // each draw().
        act(chooseOrder(friendOrders(model_.order), [this](const SortFilter::Choice& order) {
            model_.order = order;
            draw();
        }));
    };

    const Ref<SearchView> panel = view_->searchView;
    panel->txtMyId->setText(Literal(lists_->my_fid));
    // Submitting the field and pressing the button both search for the typed code. The recommend
    // button sends an empty one.
    panel->inpCode->onSubmit.add([this](const std::string& code) { act(search(code)); });
    panel->btnSearch->onClick.add([=, this] { act(search(panel->inpCode->text())); });
    panel->btnRecommend->onClick.add([this] { act(search("")); });
    panel->btnCopy->onClick.add([this] {
        engine::Device::current().setClipboard(lists_->my_fid);
        Common::UI::showFlyText(GetText("friend_copied"));
    });
    draw();
}

Routine Control::begin() {
    const auto tabs = view_->tabs();
    co_await Game::Tutorial::teach(lists_->igt, {tabs.begin(), tabs.end()});
}

// New friends keep their marks while the player looks at them.
void Control::changeTab(Friend::Tab tab) {
    // The exchange gives the tab that is being left. The marks go before draw(), so that the badge
    // on the friends' tab is counted without them.
    if (std::exchange(tab_, tab) == Friend::Tab::friend_) model_.DeleteNewFlag();
    draw();
    if (tab != Friend::Tab::search) return;
    view_->searchView->inpCode->setText("");
    // Has to follow draw(), which shows the empty notice whenever the list has nobody in it. The
    // draw() at the end of search() decides about it again.
    view_->goEmpty->setActive(false);  // while the server is asked for some players
    act(search(""));
}

void Control::draw() {
    auto orders = friendOrders(model_.order);
    view_->sortButton->Show(orders);
    view_->SetList(model_, tab_);
}

// Without a code the server recommends some players.
Routine Control::search(std::string code) {
    // The player's own code is answered here without asking the server, and the field is emptied
    // for another try.
    if (!code.empty() && code == lists_->my_fid) {
        co_await reads(GetText("friend_mine_id"));
        co_return view_->searchView->inpCode->setText("");
    }
    const auto reply = co_await ask(FriendSearchRequest::Create(code));
    // Without a reply the earlier results stay, and is_search with them, so that route() still
    // fits the people on show.
    if (reply) {
        model_.search_list = reply->search_list.present();
        model_.is_search = !code.empty();
    }
    // Runs after a failure too, since changeTab() may have hidden the empty notice.
    draw();
}

// The person is taken by value: the routine waits several times, and its own pointer keeps the
// record alive even if the lists or rows change meanwhile.
Routine Control::carryOut(Action action, Person person) {
    const auto& [key, asksFirst, send] = friendActions[size_t(action)];
    const std::string what = GetText(key);
    // Refusing, deleting and withdrawing ask the player first; accepting and offering go straight
    // to the server.
    if (asksFirst)
        if (!co_await agreesTo("present_confirm_ok", GetText("friend_commit_check", what),
                               Common::UI::Dialog::Button::Cancel()))
            co_return;
    // Ends here without a reply, so that the model doesn't run ahead of the server.
    if (!co_await send(person->user_id, route())) co_return;
    model_.apply(action, person);
    co_await reads(GetText("friend_commit", what));
    draw();
}

// From which the player may have sent a request.
Routine Control::showCard(Person person) {
    const auto seen = co_await visit(PlayerSimple::Argument{person->user_id, route()});
    // The card tells by its user data whether a request is now out. It counts only if this record
    // didn't know of one, or the person would be moved to the front again for nothing. No request
    // is sent from here, as the card has dealt with that.
    if (!seen || !seen->user_data || !seen->user_data->is_offer || person->is_offer) co_return;
    model_.apply(Action::Offer, person);
    draw();
}

int Control::route() const {
    using namespace Server::Define::Game;
    // People found by a code and people the server recommended share one tab, so is_search has to
    // tell them apart. Outside the search tab the route is the recommended one.
    return tab_ == Friend::Tab::search && model_.is_search ? FRIEND_OFFER_ROUTE_SEARCH : FRIEND_OFFER_ROUTE_RECOMMEND;
}

// The party screen of a friend is registered here as well.
void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Party::Control>();
    all.components<View, ItemView, BtnView, SearchView>();
}

}  // namespace Ashgrove::Scenes::Friend
