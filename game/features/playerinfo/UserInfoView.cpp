/*
 * Fills the card from an InitParam, which callers write by hand or let set() copy from server
 * records. Create builds the prefab, writes the player's details, then the devils, and last starts
 * the entry animation. That order matters, because OnEntry passes the animation on to the lent
 * devil's icon, which showDevils has to make first. Touches leave through the view's public
 * actions.
 */
#include "game/features/playerinfo/UserInfoView.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Game::UserInfo {

// Leaves helper_id as it was; showDevils looks at that field only when helper is null.
void View::InitParam::set(const Http::User::SCUser& user, const Http::Array<Http::Devil::SCDevilSimple>& devils,
                          const std::shared_ptr<const Http::Devil::SCDevilSimple>& lent, bool areFriends) {
    const auto& summoner = Common::Context::FindSummoner(user.smn_id);
    userID = user.usr_id;
    userName = user.name;
    rank = user.rnk;
    summonerID = user.smn_id;
    // One without a name of their own is the player's self, whose name stands there already.
    summonerName = summoner && !summoner->name.empty() ? summoner->HN() : "";
    level = user.lv;
    exp = user.exp;
    now_lv_exp = user.clv_exp;
    next_lv_exp = user.nlv_exp;
    isFriend = areFriends;
    // Old ids are dropped only if the array tests true; otherwise whatever the loop finds is
    // appended to them.
    if (devils) devil_id.clear();
    for (const auto& devil : devils) devil_id.push_back(devil.id);
    helper = lent;
    // A param written by hand has this off by default, and then neither friendship button shows.
    button = true;
}

Ref<View> View::Create(const InitParam& info, const Ref<Node>& parent) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/User/user_ui", {.root = parent});
    view->showPlayer(info);
    view->showDevils(info);
    view->OnEntry();
    return view;
}

void View::showPlayer(const InitParam& info) {
    userID_ = info.userID;
    PlayerInfo::showSummoner(smnIcon, info.summonerID);
    // An empty name stands for nobody: the person's node and both friendship buttons are hidden.
    const bool isSomebody = !info.userName.empty();
    goPerson->setActive(isSomebody);
    userName->setText(info.userName);
    rankName->setText(info.summonerName);
    PlayerInfo::RankSymbolView::Create(info.rank, trsRank, true);
    // The three counts share one scale, so the level's start is subtracted from both others: exp
    // 250 between 200 and 300 becomes 50 of 100, half a gauge.
    if (info.next_lv_exp > 0)
        expView->Setup(info.level, info.exp - info.now_lv_exp, info.next_lv_exp - info.now_lv_exp);
    else
        expView->Setup(info.level, 0.0f);  // nobody has said how far they are

    btnFriendOffer->node().setActive(info.button && isSomebody && !info.isFriend);
    btnFriendAlready->node().setActive(info.button && isSomebody && info.isFriend);
    // userID_ is read at the click, not captured here. Create calls this method once for a view,
    // so the handler is added once.
    btnFriendOffer->onClick.add([this] { onClickFriendOffer(userID_); });
}

void View::showDevils(const InitParam& info) {
    // Runs over the prefab's portraits, not the ids. With five portraits and three ids, slots 3
    // and 4 are hidden, and ids beyond the last portrait are ignored.
    for (size_t slot = 0; slot < devils.size(); ++slot) {
        const auto kind = slot < info.devil_id.size() ? Common::Context::FindDevil(info.devil_id[slot]) : nullptr;
        devils[slot].root->setActive(kind != nullptr);
        if (kind)
            Common::UI::showPicture(devils[slot].icon, GetImageFilePath(Common::Static::Icon::DevilMedium, kind->img));
    }
    // The full record wins over the bare kind, and only its icon gets touch handlers. They look up
    // this view's actions when touched, so a caller can assign those after Create returns.
    if (info.helper) {
        assistDevilView_ = Devil::IconSView::Create(*info.helper, assistRoot);
        assistDevilView_->onClick = [this](const DevilRef& devil) { onClickDevil(devil); };
        assistDevilView_->onLongPress = [this](const DevilRef& devil) { onLongPressDevil(devil); };
    } else if (info.helper_id != 0) {
        assistDevilView_ = Devil::IconSView::Create(info.helper_id, assistRoot, true);
    }
    assistRoot->setActive(bool(assistDevilView_));
}

void View::OnEntry() {
    anim->trigger("entry");
    if (assistDevilView_) assistDevilView_->OnEntry();
}

void View::OnOut() {
    anim->trigger("out");
    if (assistDevilView_) assistDevilView_->OnOut();
}

}  // namespace Ashgrove::Game::UserInfo
