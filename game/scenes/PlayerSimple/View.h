/*
 * Declares the dialog for another player's card and the row for their latest activity. The control
 * calls the three show methods to fill them, and the views report presses through actions.
 */
#pragma once

#include "game/common/ui/dialog/View.h"
#include "game/features/devil/IconSBtnView.h"
#include "game/features/playerinfo/panels.h"
#include "game/features/social/words.h"
#include "game/scenes/PlayerSimple/Argument.h"

namespace Ashgrove::Scenes::PlayerSimple {

// What the other player is doing, and the button that answers it.
class CurrentView : public engine::Component {
public:
    Ref<engine::Text> message, txtReaction;
    Ref<engine::Button> btnReaction;
    // Shown when the reaction button can no longer send a reaction.
    Ref<Node> goSpent;
    FIELDS(message, txtReaction, btnReaction, goSpent)
};

// Builds on the common dialog, whose buttons include the friend request that showFriendship()
// updates.
class View : public Common::UI::Dialog::View {
public:
    void show(const Http::Friend::SCFriend& player);
    void showActivity(const Argument& activity);
    void showFriendship(const Http::Friend::SCFriend& player);

    // Looked up at the moment of a press, so they can be set after show() and showActivity() have
    // run.
    engine::Action<> onLongPressPlayer, onReactionClick;
    Ref<Game::Devil::IconSBtnView> devil_icon;

private:
    Ref<engine::Text> name_, rank_name, message, id;
    Ref<Game::Social::AlignmentView> player_attr;
    Ref<Node> img_male, img_female, trs_player_root, trs_current_root;
    Ref<engine::Image> img_base;
    // Tints for img_base, listed among the fields below and not set in code.
    engine::Color color_base_chaos, color_base_law;
    FIELDS_BEFORE(Common::UI::Dialog::View, devil_icon, name_, rank_name, message, id, player_attr, img_male,
                  img_female, trs_player_root, trs_current_root, img_base, color_base_chaos, color_base_law)
};

}  // namespace Ashgrove::Scenes::PlayerSimple
