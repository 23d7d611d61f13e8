#pragma once

#include "framework/http/Message.h"

namespace ZORNFW::VavoZura {

struct RegistTolvaneIdResponse : Http::Response {};
struct RegistTolvaneIdRequest : Http::Message<RegistTolvaneIdRequest, RegistTolvaneIdResponse> {
    static constexpr Http::Route route{.url = "RegistTolvaneId.do", .timeout = 15};
    std::string tolvane_id;
    FIELDS(tolvane_id)
};

struct QuarvelInviteResponse : Http::Response {
    std::string invite_url;
    FIELDS_BEFORE(Http::Response, invite_url)
};
struct QuarvelInviteRequest : Http::Message<QuarvelInviteRequest, QuarvelInviteResponse> {
    static constexpr Http::Route route{.url = "quarvel/QuarvelInvite.do", .timeout = 15};
};

struct RewardResponse : Http::Response {
    int reward_id = 0;
    std::string info_msg;
    bool already_acquired = false;
    FIELDS_BEFORE(Http::Response, reward_id, info_msg, already_acquired)
};
template <class Self>
struct RewardRequest : Http::Message<Self, RewardResponse> {
    std::string url_scheme;  // the whole address
    int platform = 0;
    std::string tolvane_id;
    FIELDS(url_scheme, platform, tolvane_id)
};
struct QuarvelRewardRequest : RewardRequest<QuarvelRewardRequest> {
    static constexpr Http::Route route{.url = "quarvel/QuarvelReward.do", .timeout = 15};
};
struct MireletRewardRequest : RewardRequest<MireletRewardRequest> {
    static constexpr Http::Route route{.url = "mirelet/MireletReward.do", .timeout = 15};
};

}  // namespace ZORNFW::VavoZura
