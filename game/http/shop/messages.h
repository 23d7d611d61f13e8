/*
 * Loads the whole shop in one reply and buys a single product by its uniq. Both replies must
 * contain the player's record, so what the caller shows of the player can be renewed after loading
 * and after buying.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/offer/records.h"
#include "game/http/shop/records.h"
#include "game/http/tutorial/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Shop {

struct ShopResponse : Response {
    int recommend_id = 0;  // the product that opens by itself
    Array<SCBanner> banners;
    // Sort these into tabs by each item's list_type; a banner's id refers to a product's uniq, not
    // to a position here.
    Array<SCProductItem> product_items;  // of all tabs
    std::shared_ptr<User::SCUser> usr;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    // Like igt, not under NEEDS: test for null before use.
    std::shared_ptr<Offer::SCOfferGacha> ofr_gch;
    FIELDS_BEFORE(Response, recommend_id, banners, product_items, usr, igt, ofr_gch)
    NEEDS(usr)
};
struct ShopRequest : Message<ShopRequest, ShopResponse> {
    static constexpr Route route{.url = "Shop.do"};
};

struct ShopBuyResponse : Response {
    std::shared_ptr<User::SCUser> usr;
    FIELDS_BEFORE(Response, usr)
    NEEDS(usr)
};
struct ShopBuyRequest : Message<ShopBuyRequest, ShopBuyResponse> {
    static constexpr Route route{.url = "ShopBuy.do"};
    int64_t uniq = 0;
    int offer_flag = 0;  // 1: a pack of a limited offer
    FIELDS(uniq, offer_flag)
};

}  // namespace Ashgrove::Http::Shop
