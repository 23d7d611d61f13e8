/*
 * Declares the overlay of the home screen, which reports taps and leaves it to its owner what
 * follows from them. Setup comes first and builds all the notices. After that DeleteGrowupNotice
 * and UpdateOffer only take some away, with the help of the containers at the end of the class.
 */
#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/http/home/messages.h"
#include "game/scenes/Home/Banner.h"
#include "game/scenes/Home/notices.h"

namespace Ashgrove::Scenes::Home {

// What lies over the party's stage.
//
//     symbol  name           presents
//     notices                   items
//        :                    friends
//
//     order              gate dungeon
//     challenge task
//                       banner strip
class View : public engine::Component {
public:
    // These are looked up at the time of a tap, so the owner may set them before or after Setup,
    // but must do so before the player can tap.
    engine::Action<> onClickPresent, onClickItemList, onClickFriend, onClickOrder, onClickGacha, onClickGDSchedule;
    engine::Action<const std::shared_ptr<Http::Game::SCTransition>&> onClickBanner;
    engine::Action<const std::shared_ptr<Http::Offer::SCOffer>&> onClickOffer;
    engine::Action<int64_t> onClickGrowupOffer;

    void Setup(const Http::Home::HomeResponse& home, bool is_gd_open);
    void DeleteGrowupNotice(int64_t id);
    void UpdateOffer();  // removes the offers of which every pack is bought
    const Ref<Node>& GetTrsChallengeTaskRoot() const { return trsChallengeTaskRoot; }

private:
    // A button with the animator that gives it its look and the node that its badge goes under.
    struct BtnWithAnim {
        Ref<engine::Button> btn;
        Ref<engine::Animator> anim;
        Ref<Node> trs_badge;
        FIELDS(btn, anim, trs_badge)

        void setUp(const engine::Action<>& onClick, const char* trigger, int count = 0) const;
    };

    void showPlayer();
    void SetNotificationList(const Http::Home::HomeResponse& home);

    Ref<engine::Animator> animator;
    BtnWithAnim btnPresent, btnItemList, btnFriend, btnGDInfo, btn_order;
    Ref<Node> trsSymbolRoot, trsNotificationRoot, trsChallengeTaskRoot;
    Ref<engine::Text> txtName, txtRank;
    Ref<BannerStrip> bannerStrip;
    FIELDS(animator, btnPresent, btnItemList, btnFriend, btnGDInfo, btn_order, trsSymbolRoot, trsNotificationRoot,
           trsChallengeTaskRoot, txtName, txtRank, bannerStrip)
    static constexpr engine::Awaited awaited[] = {{"animator", "entry"}};

    // Each notice with the offer it was made from, whose packs decide when it goes.
    std::vector<std::pair<std::shared_ptr<Http::Offer::SCOffer>, Ref<NoticeOffer>>> offers_;
    // By the id that the tap reports and DeleteGrowupNotice takes.
    std::map<int64_t, Ref<NoticeOffer>> growupOffers_;
    std::vector<Ref<Notification>> notifications_;
};

}  // namespace Ashgrove::Scenes::Home
