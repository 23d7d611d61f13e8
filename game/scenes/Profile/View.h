/*
 * Holds the two pages of the player's card and the row for one message. Control calls Setup()
 * first, then listens to the public input fields, the helper's icon and onSummoner. The view sends
 * nothing itself; it only shows values and reports presses.
 */
#pragma once

#include "engine/canvas/InputField.h"
#include "game/common/ui/Tab.h"
#include "game/features/devil/IconSBtnView.h"
#include "game/features/playerinfo/panels.h"
#include "game/features/social/words.h"
#include "game/features/summonerlist/View.h"
#include "game/http/user/messages.h"

namespace Ashgrove::Scenes::Profile {

// What the player says on one kind of occasion. Its node is called "message_" and the type.
class MessageItemView : public engine::Component {
public:
    Ref<engine::Text> txtTitle;
    Ref<engine::InputField> inpMsg;
    FIELDS(txtTitle, inpMsg)
};

// Two pages: who the player is and how far they have come, and their messages.
class View : public engine::Component {
public:
    // The values serve as positions, Profile 0 and Message 1, so their order must match the texts
    // given to the tab in Setup() and the children that nodeOf() picks from.
    enum class Tab { Profile, Message };

    void Setup(const Http::User::SCUser& user, const Http::User::UserInfoResponse& profile);
    // May be called again at any time after Setup(); the new card takes the place of the former
    // one.
    void showLeader(const Game::SummonerList::SummonerRef& leader);
    Ref<engine::InputField> addMessage(const Http::User::SCMessage& message);
    void SetTab(Tab chosen) { tab->SetOn(int(chosen)); }
    // Gives the tutorial the node of a single tab to point at.
    Ref<Node> nodeOf(Tab which) const { return tab->node().children().at(size_t(which)); }

    engine::Action<> onSummoner;
    // These are public because Control listens for the end of editing and writes the accepted text
    // back.
    Ref<engine::InputField> inpName, inpComment;
    Ref<Game::Devil::IconSBtnView> helperIcon;

private:
    // One line of the player's record, of which only the value is written by code.
    struct Progress_Txt {
        Ref<engine::Text> value;
        FIELDS(value)
    };

    Ref<Common::UI::Tab> tab;
    Ref<Node> goProfile, goMessage, trsCharaRoot, trsRankRoot, trsLeaderRoot, trsMessageRoot;
    Ref<engine::Text> txtRankName;
    Ref<Game::PlayerInfo::ExpView> expView;
    Ref<Game::Social::AlignmentView> alignment;
    Progress_Txt progress_story, progress_dungeon, progress_pictures, progress_ddd;
    Ref<engine::Animator> anim;
    FIELDS(inpName, inpComment, helperIcon, tab, goProfile, goMessage, trsCharaRoot, trsRankRoot, trsLeaderRoot,
           trsMessageRoot, txtRankName, expView, alignment, progress_story, progress_dungeon, progress_pictures,
           progress_ddd, anim)
    static constexpr engine::Awaited awaited[] = {
        {"anim", "entry"}, {"anim", "profile_switch"}, {"anim", "msg_switch"}};
};

}  // namespace Ashgrove::Scenes::Profile
