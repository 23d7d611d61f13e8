/*
 * Lists the presents that wait for the player, in two separate lists, and receives chosen ones. A
 * receive request names its presents and their tab, and its reply brings back both the prizes and
 * the rest of that tab, so the list can be redrawn without another request.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/present/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Http::Present {

struct PresentListResponse : Response {
    Array<SCPresent> present_list;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, present_list, igt)
};
struct PresentListRequest : Message<PresentListRequest, PresentListResponse> {
    static constexpr Route route{.url = "PresentList.do"};
};

struct PresentSocialListResponse : Response {
    Array<SCPresent> present_social_list;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, present_social_list, igt)
};
struct PresentSocialListRequest : Message<PresentSocialListRequest, PresentSocialListResponse> {
    static constexpr Route route{.url = "PresentSocialList.do"};
};

struct PresentRecvResponse : Response {
    Array<SCPresent> present_list;  // what is left in the tab
    Array<Prize::SCPrize> rec_list;
    bool is_receive_failed = false;  // for some of them, or for all
    FIELDS_BEFORE(Response, present_list, rec_list, is_receive_failed)
    template <class Check>
    bool hasWhatItNeeds(Check check) const {
        // A reply that reports failure passes even without rec_list; otherwise rec_list must pass
        // the check. Code that reads rec_list must therefore cope with its absence when
        // is_receive_failed is set.
        return is_receive_failed || check(rec_list);
    }
};
struct PresentRecvRequest : Message<PresentRecvRequest, PresentRecvResponse> {
    static constexpr Route route{.url = "PresentRecv.do"};
    Array<int64_t> uniq_id;
    int type = 0;  // PRESENT_BOX_TAB_...
    FIELDS(uniq_id, type)
};

}  // namespace Ashgrove::Http::Present
