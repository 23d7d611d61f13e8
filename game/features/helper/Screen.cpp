/*
 * Fetches those who could help in a quest, lists them, and turns taps into a choice or a pop-up. A
 * derived screen awaits fetch first and then calls openHelpers, which builds the view from what
 * fetch stored. Each way of choosing ends in chosen, which the derived screen supplies.
 */
#include "game/features/helper/Screen.h"

#include "game/common/ui/widgets.h"
#include "game/http/define/Game.h"
#include "game/http/party/messages.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/PlayerSimple/Argument.h"

namespace Ashgrove::Game::Helper {

Task<bool> Screen::fetch(int quest) {
    const auto reply = co_await ask(Http::Party::HelperRequest::Create(quest));
    // Without a reply the members stay as they were, and the caller learns of it by false.
    if (!reply) co_return false;
    helpers = reply->helpers.entries();
    helperMax_ = reply->helper_max;
    dueLesson = reply->igt;
    co_return true;
}

void Screen::openHelpers(Tab tab, std::string music) {
    view = create<View>("Prefabs/Helper/helper_ui");
    arrange();
    // An empty list counts as nobody free, and gets the same banner as one where all are locked.
    const bool isAnyFree = std::ranges::any_of(helpers, [](const HelperRef& helper) { return !helper->is_lock; });
    frame({.tab = tab,
           .music = std::move(music),
           .background = Common::Background::party,
           .title = "helper_title",
           .banner = isAnyFree ? "helper_msg_ok" : "helper_msg_ng",
           .hint = "helper_help_msg",
           .back = true,
           .resources = Resources::DevilBuster,
           .chat = Chat::Normal});

    view->sortFilterButton->onClickFilter = [this] { act(chooseOrder(choices_, [this](auto&) { arrange(); })); };
    // Null stands for going without a helper, so each chosen has to accept it.
    view->btnSkip->onClick.add([this] { chosen(nullptr); });
    view->onClickHelper = [this](const HelperRef& helper) {
        // A locked helper gets only this message and never reaches chosen.
        if (helper->is_lock) return Common::UI::showFlyText(GetText("helper_lock_msg"));
        chosen(helper);
    };
    view->onDevil = [this](const HelperRef& helper) {
        const auto& owner = *helper->friend_;
        add(Scenes::DevilSimple::Argument{.userId = owner.user_id, .uniqId = owner.helper->uniq});
    };
    view->onFriend = [this](const HelperRef& helper) {
        add(Scenes::PlayerSimple::Argument{helper->friend_->user_id, Server::Define::Game::FRIEND_OFFER_ROUTE_RECOMMEND,
                                           helper->friend_});
    };
}

void Screen::arrange() {
    choices_.SortName();  // mends a stored sort that the list doesn't have
    // The sorted list replaces the old one, so helpers that are equal under a new sort keep the
    // order that the last one gave them.
    helpers = sorted(std::move(helpers), choices_.get());
    view->SetupHelper(helpers, helperMax_, choices_);
}

}  // namespace Ashgrove::Game::Helper
