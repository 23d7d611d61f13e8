/*
 * Fills the player's card. Setup() writes the profile page from the user and the profile and
 * prepares the tabs; the message page is filled afterwards by one addMessage() for each message.
 * Presses on the leader's card are passed on through onSummoner, and edits are left to whoever
 * holds the input fields.
 */
#include "game/scenes/Profile/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/chara/View.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Profile {

void View::Setup(const Http::User::SCUser& user, const Http::User::UserInfoResponse& profile) {
    using namespace Server::Define::Game;
    Game::Chara::View::Load(user.gnd == GENDER_MALE ? "male" : "female", trsCharaRoot);
    inpName->characterLimit = USER_NAME_LENGTH_MAX;
    inpName->setText(user.name);
    inpComment->characterLimit = USER_COMMENT_LENGTH_MAX;
    inpComment->setText(profile.comment);
    Game::PlayerInfo::RankSymbolView::Create(user.rnk, trsRankRoot, true);
    txtRankName->setText(user.rnknm);
    // Both numbers count from the start of the current level: exp 1250 between clv_exp 1000 and
    // nlv_exp 1500 is shown as 250 of 500.
    expView->Setup(user.lv, user.exp - user.clv_exp, user.nlv_exp - user.clv_exp);
    alignment->Setup(user.lnc);
    // A helper whose id is 0 means none, just like a missing one, so the icon gets null for both.
    helperIcon->Setup(profile.helper && profile.helper->id != 0 ? profile.helper : nullptr);
    showLeader(profile.leader);

    // A missing record is replaced by a default one, so the four texts below need no check.
    const auto record = profile.record ? *profile.record : Http::User::SCRecord();
    progress_story.value->setText(GetText("profile_record_story_value", record.story));
    progress_dungeon.value->setText(GetText("profile_record_gd_value", record.gd));
    progress_pictures.value->setText(GetText("game_num_slash_max", record.devil_cur, record.devil_max));
    progress_ddd.value->setText(GetText("profile_record_summoner_value", record.summoner));

    tab->SetTexts({"profile_tab_profile", "profile_tab_msg"});
    // The page is chosen before the handler is set, so opening the card plays "entry" and not
    // "profile_switch".
    SetTab(Tab::Profile);
    tab->onChangeTab = [this](int chosen) {
        const bool isProfile = Tab(chosen) == Tab::Profile;
        goProfile->setActive(isProfile);
        goMessage->setActive(!isProfile);
        anim->trigger(isProfile ? "profile_switch" : "msg_switch");
    };
    anim->trigger("entry");
}

void View::showLeader(const Game::SummonerList::SummonerRef& leader) {
    // The leader is shown again after a rename, and without this the new card would be added to
    // the old one. A null leader leaves the place empty.
    Utility::ObjectUtil::destroyChildren(*trsLeaderRoot);
    if (!leader) return;
    const auto card = Game::SummonerList::ItemSummonerView::Create(leader, trsLeaderRoot);
    // onSummoner is looked up when the card is pressed, so it may be set after Setup(), as Control
    // does.
    card->onClick = card->onLongPress = [this](const auto&) { onSummoner(); };
}

Ref<engine::InputField> View::addMessage(const Http::User::SCMessage& message) {
    const auto item = ZORNFW::uGUI::Manager::Create<MessageItemView>(
        "Prefabs/Profile/profile_msg_item",
        {.root = trsMessageRoot, .name = "message_" + std::to_string(message.type)});
    item->txtTitle->setText(message.title);
    item->inpMsg->characterLimit = Server::Define::Game::USER_ACTIVITY_MESSAGE_LENGTH_MAX;
    item->inpMsg->setText(message.msg);
    // The field is handed back so that the caller can listen for the end of editing.
    return item->inpMsg;
}

}  // namespace Ashgrove::Scenes::Profile
