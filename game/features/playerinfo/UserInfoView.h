#pragma once

#include "game/common/ui/parts.h"
#include "game/features/devil/IconSView.h"
#include "game/features/playerinfo/panels.h"
#include "game/http/devil/records.h"

namespace Ashgrove::Game::UserInfo {

// The card of another player whom one meets, 584 by 470 in the middle of its root: who they are, their devils, the one
// that they lend, and a button to ask them to be friends.
class View : public engine::Component {
public:
    struct InitParam {
        int userID = 0;
        std::string userName = {}, rank = {}, summonerName = {};
        int summonerID = 0, level = 0, exp = 0, now_lv_exp = 0, next_lv_exp = 0;
        bool isFriend = false;
        std::vector<int> devil_id = {};  // kinds
        std::shared_ptr<const Http::Devil::SCDevilSimple> helper = {};
        int helper_id = 0;    // its kind, when no more is known of it
        bool button = false;  // for friendship

        void set(const Http::User::SCUser& user, const Http::Array<Http::Devil::SCDevilSimple>& devils,
                 const std::shared_ptr<const Http::Devil::SCDevilSimple>& helper, bool isFriend);
    };

    static Ref<View> Create(const InitParam& info, const Ref<Node>& parent);

    engine::Action<int> onClickFriendOffer;
    engine::Action<const DevilRef&> onClickDevil, onLongPressDevil;

    int UserID() const { return userID_; }
    void SetFriendOfferDisable() { btnFriendOffer->setInteractable(false); }
    void OnEntry();
    void OnOut();

private:
    struct Portrait {
        Ref<Node> root;
        Ref<engine::RawImage> icon;
        FIELDS(root, icon)
    };

    void showPlayer(const InitParam& info);
    void showDevils(const InitParam& info);

    Ref<engine::RawImage> smnIcon;
    Ref<engine::Animator> anim;
    Ref<Node> goPerson, trsRank, assistRoot;
    Ref<engine::Text> userName, rankName;
    Ref<PlayerInfo::ExpView> expView;
    std::vector<Portrait> devils;
    Ref<engine::Button> btnFriendOffer, btnFriendAlready;
    FIELDS(smnIcon, anim, goPerson, trsRank, assistRoot, userName, rankName, expView, devils, btnFriendOffer,
           btnFriendAlready)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out"}};

    int userID_ = 0;
    Ref<Devil::IconSView> assistDevilView_;
};

}  // namespace Ashgrove::Game::UserInfo
