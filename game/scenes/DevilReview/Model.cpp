/*
 * Keeps the two orders of a board's comments. Both lists hold pointers, and the best comments at
 * their head are the same records in both, so a change to one of them shows under either tab.
 */
#include "game/scenes/DevilReview/Model.h"

namespace Ashgrove::Scenes::DevilReview {

void Model::Initialize(const Http::Devil::CommentsResponse& reply) {
    const auto append = [](std::vector<Comment>& list, const Http::Array<Http::Devil::SCComment>& comments) {
        std::ranges::copy(comments.present(), std::back_inserter(list));
    };
    std::vector<Comment> best;
    append(best, reply.best_comments);
    for (const Comment& comment : best) comment->is_best = true;
    // Assigning drops what an earlier reply left. With best A, liked B and latest C, the lists
    // become A, B and A, C.
    likeComments_ = latestComments_ = best;
    append(likeComments_, reply.like_comments);
    append(latestComments_, reply.latest_comments);
}

void Model::LikeIt(int64_t msg_id) {
    for (const auto* list : {&likeComments_, &latestComments_})
        for (const Comment& comment : *list)
            if (comment->msg_id == msg_id && !std::exchange(comment->is_liked, true)) ++comment->like;
}

void Model::Remove(int64_t msg_id) {
    for (auto* list : {&likeComments_, &latestComments_})
        std::erase_if(*list, [&](const Comment& comment) { return comment->msg_id == msg_id; });
}

}  // namespace Ashgrove::Scenes::DevilReview
