/*
 * Fills the card from a player's record: identity, status, helper, alignment and the state of the
 * friend button. showFriendship() is separate so that the button alone can be refreshed after a
 * request. The dialog's buttons must have been set up before show(), which reaches for the last of
 * them.
 */
#include "game/scenes/PlayerSimple/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/session/Session.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::PlayerSimple {

void View::show(const Http::Friend::SCFriend& player) {
    using namespace Server::Define::Game;
    name_->setText(Literal(player.name));
    rank_name->setText(player.rank_name);
    message->setText(Literal(player.msg));
    id->setText(GetText("profile_id", player.fid));
    img_male->setActive(player.gender == GENDER_MALE);
    img_female->setActive(player.gender == GENDER_FEMALE);
    Game::PlayerInfo::PlayerStatusView::Create(player.rank, player.summoner_id, trs_player_root, player.lv, 1, 1,
                                               [this] { onLongPressPlayer(); });
    if (player.helper) devil_icon->Setup(std::make_shared<Game::SCDevil>(*player.helper));
    devil_icon->SetValueIcon(false);
    // Hides the icon's parent, so that nothing of its frame remains when the player has no helper.
    devil_icon->node().parent()->setActive(player.helper != nullptr);
    showFriendship(player);

    const bool isChaos = player.lnc_type == LNC_TYPE_CHAOS, isLaw = player.lnc_type == LNC_TYPE_LAW;
    // The base shows for chaos or law alone. For any other alignment it is hidden, so the law
    // colour set below is not seen.
    img_base->node().setActive(isChaos || isLaw);
    img_base->setColor(isChaos ? color_base_chaos : color_base_law);
    player_attr->Setup(player.lnc_type);
}

void View::showFriendship(const Http::Friend::SCFriend& player) {
    // Relies on the request button being the last in the list given to Setup().
    const auto& request = buttons().back();
    request->Btn()->setInteractable(!player.is_offer && !player.is_friend && player.user_id != session.UserID());
    // Friendship outranks an open request: with both flags set, the label is that of a friend.
    request->SetText(GetText(player.is_friend  ? "player_simple_friend"
                             : player.is_offer ? "player_simple_requested"
                                               : "player_simple_request"));
}

void View::showActivity(const Argument& activity) {
    // Without a text no row is created, and so no reaction button either.
    if (activity.current_text.empty()) return;
    const auto current = ZORNFW::uGUI::Manager::Create<CurrentView>("Prefabs/PlayerSimple/current_status_item",
                                                                    {.root = trs_current_root});
    current->message->setText(Literal(activity.current_text));
    current->txtReaction->setText(Literal(activity.reaction_text));
    // The button keeps its callback even when spent, so a press can still explain why no reaction
    // is possible.
    current->goSpent->setActive(!activity.interactable_reaction_button);
    current->btnReaction->onClick.add([this] { onReactionClick(); });
}

}  // namespace Ashgrove::Scenes::PlayerSimple
