#pragma once

#include "game/http/Message.h"
#include "game/http/devil/records.h"
#include "game/http/tutorial/records.h"

// The boards on which players say what they think of a kind of devil.
namespace Ashgrove::Http::Devil {

struct SCComment {
    int user_id = 0;
    std::string user_name;
    int user_lv = 0;
    int smn_id = 0;
    int64_t msg_id = 0;
    std::string msg;
    int64_t msg_ts = 0;
    int like = 0;
    bool is_open = false;   // the poster shows their own devil with it
    bool is_liked = false;  // by the player
    FIELDS(user_id, user_name, user_lv, smn_id, msg_id, msg, msg_ts, like, is_open, is_liked)

    // The client's own
    bool is_best = false;
    float height = 0;  // of its row; 0 until it is measured
};

// How many in a hundred of a kind have a skill, or wear stones of a series.
struct SCSkillRank {
    int rank = 0, id = 0, percent = 0;
    FIELDS(rank, id, percent)
};
struct SCMagatamaRank {
    int rank = 0, series_id = 0, percent = 0;
    FIELDS(rank, series_id, percent)
};

struct CommentsResponse : Response {
    Array<SCComment> best_comments, latest_comments, like_comments;
    FIELDS_BEFORE(Response, best_comments, latest_comments, like_comments)
};

struct DevilReviewResponse : CommentsResponse {
    Array<SCSkillRank> skills;
    Array<SCMagatamaRank> mgtms;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(CommentsResponse, skills, mgtms, igt)
};
struct DevilReviewRequest : Message<DevilReviewRequest, DevilReviewResponse> {
    static constexpr Route route{.url = "DevilReview.do", .key = Key::None};
    int devil_id = 0;
    FIELDS(devil_id)
};

struct DevilReviewSendResponse : CommentsResponse {
    bool is_unhas = false;  // the player has no such devil to show
    FIELDS_BEFORE(CommentsResponse, is_unhas)
    NEEDS(latest_comments)
};
struct DevilReviewSendRequest : Message<DevilReviewSendRequest, DevilReviewSendResponse> {
    static constexpr Route route{.url = "DevilReviewSend.do", .key = Key::None};
    static constexpr int longestMessage = 128;
    int devil_id = 0;
    std::string msg;
    int is_open = 0;
    FIELDS(devil_id, msg, is_open)
};

struct DevilReviewLikeRequest : Message<DevilReviewLikeRequest, Response> {
    static constexpr Route route{.url = "DevilReviewLike.do", .key = Key::None};
    int64_t msg_id = 0;
    FIELDS(msg_id)
};

struct DevilReviewDeleteRequest : Message<DevilReviewDeleteRequest, Response> {
    static constexpr Route route{.url = "DevilReviewDelete.do", .key = Key::None};
    int64_t msg_id = 0;
    FIELDS(msg_id)
};

// The devil that a poster shows.
struct DevilReviewInfoResponse : Response {
    std::shared_ptr<SCDevil> devil;
    FIELDS_BEFORE(Response, devil)
};
struct DevilReviewInfoRequest : Message<DevilReviewInfoRequest, DevilReviewInfoResponse> {
    static constexpr Route route{.url = "DevilReviewInfo.do", .key = Key::None};
    int64_t msg_id = 0;
    FIELDS(msg_id)
};

}  // namespace Ashgrove::Http::Devil
