#pragma once

#include "game/http/devil/reviews.h"

namespace Ashgrove::Scenes::DevilReview {

using Comment = std::shared_ptr<Http::Devil::SCComment>;

enum class SortType { Latest, Like };

// A board's comments under its two tabs: the best first, and then the others in the server's order.
class Model {
public:
    void Initialize(const Http::Devil::CommentsResponse& reply);

    SortType Sort = SortType::Latest;
    const std::vector<Comment>& Comments() const { return Sort == SortType::Like ? likeComments_ : latestComments_; }

    // A comment can stand in several places, and these reach all of them.
    void LikeIt(int64_t msg_id);
    void Remove(int64_t msg_id);

private:
    std::vector<Comment> likeComments_, latestComments_;
};

}  // namespace Ashgrove::Scenes::DevilReview
