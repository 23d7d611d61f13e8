#pragma once

#include "game/http/Message.h"
#include "game/http/challengetask/records.h"
#include "game/http/home/records.h"
#include "game/http/loginbonus/records.h"
#include "game/http/offer/records.h"
#include "game/http/shop/records.h"
#include "game/http/tutorial/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Home {

struct HomeResponse : Response {
    Array<Game::SCMainMenu> menus;
    std::shared_ptr<User::SCUser> usr;
    Array<int> party;  // the kinds of the devils on the stage
    int present_num = 0, friend_request_count = 0, mission_count = 0;
    Array<SCNotification> notifications;
    bool is_order = false;  // the society has an order for the player
    Array<SCBanner> banners;
    std::shared_ptr<LoginBonus::SCLoginBonus> login_bonus;
    std::string faq;  // the help script that goes with the login bonus
    std::shared_ptr<ChallengeTask::SCChallengeTask> challenge_task;
    int challenge_task_reward_num = 0;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    // Offers that open by themselves, and those that wait as notices
    std::shared_ptr<Offer::SCOffer> offer;
    Array<Offer::SCOffer> stock_offer;
    int64_t growup_offer_id = 0;
    Array<int64_t> stock_growup_offer_id;
    std::shared_ptr<Offer::SCOfferGacha> ofr_gch;
    std::shared_ptr<Shop::SCProductItem> reccomend_item;
    std::shared_ptr<SCPvpTier> tier_reward;
    std::shared_ptr<SCPvpRank> rank_reward;
    bool is_gd_playing = false;  // a run through the gate dungeon waits to be taken up
    int gd_id = 0;
    Array<Item::SCItem> awake_items;
    Array<Prize::SCDailyPrize> daily_prizes;
    FIELDS_BEFORE(Response, menus, usr, party, present_num, friend_request_count, mission_count, notifications,
                  is_order, banners, login_bonus, faq, challenge_task, challenge_task_reward_num, igt, offer,
                  stock_offer, growup_offer_id, stock_growup_offer_id, ofr_gch, reccomend_item, tier_reward,
                  rank_reward, is_gd_playing, gd_id, awake_items, daily_prizes)
    NEEDS(usr)
};
struct HomeRequest : Message<HomeRequest, HomeResponse> {
    static constexpr Route route{.url = "Home.do"};
};

struct GrowupOfferResponse : Response {
    std::shared_ptr<Offer::SCGrowupOffer> offer_data;
    FIELDS_BEFORE(Response, offer_data)
    NEEDS(offer_data)
};
struct GrowupOfferRequest : Message<GrowupOfferRequest, GrowupOfferResponse> {
    static constexpr Route route{.url = "GrowupOffer.do"};
    int64_t uniq = 0;
    FIELDS(uniq)
};

}  // namespace Ashgrove::Http::Home
