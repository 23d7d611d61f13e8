/*
 * Shows another player's card, and sends friend requests and reactions from it. load() takes the
 * player's record from the argument or asks the server for it, and open() fills the view and wires
 * its buttons. What happens on the card gathers in result_, which is handed back when the dialog
 * closes or a reaction succeeds.
 */
#include "game/scenes/PlayerSimple/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/ui/flytext/View.h"
#include "game/http/friend/messages.h"
#include "game/http/playersimple/messages.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/SummonerSimple/Argument.h"

namespace Ashgrove::Scenes::PlayerSimple {

Task<bool> Control::load() {
    result_.user_data = argument()->user_data;
    if (result_.user_data) co_return true;
    if (const auto reply = co_await ask(Http::PlayerSimple::PlayerSimpleRequest::Create(argument()->user_id)))
        result_.user_data = reply->user_data;
    // Without a record there is nothing to show, so turnsBack() decides the outcome.
    co_return result_.user_data || turnsBack();
}

void Control::open() {
    const auto player = result_.user_data;
    view_ = create<View>("Prefabs/PlayerSimple/player_simple");
    using Common::UI::ButtonCommon;
    Common::UI::Dialog::Button request{ButtonCommon::Size::Medium, ButtonCommon::Color::Yellow};
    // The dialog stays open after the press, so that its button can change to show the request.
    request.isClose = false;
    request.onClick = [this] { act(requestFriendship()); };
    view_->Setup({.buttons = {Common::UI::Dialog::Button::Close(), request}, .size = Common::UI::Dialog::Size::None});
    view_->show(*player);
    view_->showActivity(*argument());
    view_->onClickWall = [this] { back(); };
    // Closing by the wall also ends here: back() closes the view, and this hands over the result.
    view_->onClosed.add([this](int) { leave(result_); });
    view_->onReactionClick = [this] { act(react()); };
    view_->onLongPressPlayer = [this, player] {
        add(SummonerSimple::Argument{.user_name = player->name, .user_id = player->user_id});
    };
    view_->devil_icon->onLongPress = [this, player](const Game::DevilRef& devil) {
        add(DevilSimple::Argument{.userId = player->user_id, .uniqId = devil->uniq});
    };
}

Routine Control::requestFriendship() {
    const auto player = result_.user_data;
    if (!co_await ask(Http::Friend::FriendOfferRequest::Create(player->user_id, argument()->route))) co_return;
    // The record is shared with result_ and, if it came from there, with the argument, so their
    // holders see the request too.
    player->is_offer = true;
    view_->showFriendship(*player);
}

Routine Control::react() {
    const auto activity = argument();
    if (activity->interactable_reaction_button) {
        result_.activitySocialRewardSendResponse = co_await ask(Http::Activity::ActivitySocialRewardSendRequest::Create(
            result_.user_data->user_id, activity->current_text_uniq));
        // Leaves at once on success. After a failure the card stays open and the button can be
        // pressed again.
        if (result_.activitySocialRewardSendResponse) leave(result_);
    } else if (activity->is_reaction || activity->reaction_remain <= 0) {
        // A reaction already given takes precedence over having none left. If neither is the case,
        // the press does nothing.
        Common::UI::FlyText::View::Add(
            GetText(activity->is_reaction ? "map_reaction_already_faild" : "map_reaction_times_faild"));
    }
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, CurrentView>();
}

}  // namespace Ashgrove::Scenes::PlayerSimple
