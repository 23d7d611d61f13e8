// The boards on which players comment on a kind of devil, and what they all give to that kind.
#include "game/http/define/ResCode.h"
#include "game/http/devil/reviews.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/names.h"
#include "server/people.h"
#include "server/tutorials.h"

namespace GameServer {
namespace Reviewing {
namespace {

using namespace Ashgrove::Http::Devil;

constexpr size_t commentsListed = 50, sharesListed = 10;
constexpr int likesOfABest = 10;  // at least; a board has one best comment

// content/world/reviews.json: what made-up players have written on every board.
struct World {
    struct Remark {
        int user_id = 0, days = 0, like = 0;
        int level = 0;    // of the devil that they show, if they do
        std::string msg;  // "{0}" is the devil's name
        FIELDS(user_id, days, like, level, msg)
    };
    std::vector<Remark> remarks;
    FIELDS(remarks)
};

struct Post {
    int kind = 0, user_id = 0;
    int64_t msg_id = 0, msg_ts = 0;
    std::string msg;
    DevilPointer devil;  // as it was then
    int like = 0;        // by made-up players
    FIELDS(kind, user_id, msg_id, msg_ts, msg, devil)
};

// The ids of made-up posts tell their kind, and lie below those of real ones.
constexpr int64_t remarksInId = 100, firstRealId = 10'000'000'000;

struct Boards {
    static constexpr const char* savedAs = "reviews";
    std::vector<Post> posts;
    std::map<int64_t, std::set<int>> likes;  // who likes a post, by its id
    int64_t nextId = firstRealId;
    FIELDS(posts, likes, nextId)
};

const SCBD& kindOf(int id) {
    const auto& kind = Context::FindDevil(id);
    if (!kind) throw Refusal{Code::CARD_REVIEW_DEVIL_NOT_EXIST, "There is no such devil."};
    return *kind;
}

std::vector<Post> boardOf(const Player& viewer, const SCBD& kind) {
    Game& game = *viewer.game;
    std::vector<Post> posts;
    for (const auto& remark : game.world<World>("reviews", viewer.language).remarks) {
        std::string msg = remark.msg;
        if (const size_t name = msg.find("{0}"); name != std::string::npos) msg.replace(name, 3, kind.name);
        const int64_t hour = game.clock.now() / Clock::hour * Clock::hour;
        posts.push_back({.kind = kind.id,
                         .user_id = remark.user_id,
                         .msg_id = kind.id * remarksInId + std::ssize(posts),
                         .msg_ts = hour - remark.days * Clock::day,
                         .msg = msg,
                         .devil = remark.level > 0 ? makeDevil(kind.id, remark.level) : nullptr,
                         .like = remark.like});
    }
    for (const Post& post : game.state<Boards>().posts)
        if (post.kind == kind.id) posts.push_back(post);
    return posts;
}

Post findPost(const Player& viewer, int64_t id) {
    const auto& kind = Context::FindDevil(int(id / remarksInId));
    const auto posts = id < firstRealId && kind ? boardOf(viewer, *kind) : viewer.game->state<Boards>().posts;
    const auto post = std::ranges::find(posts, id, &Post::msg_id);
    if (post == posts.end()) throw Refusal{Code::DATA_NOT_EXIST, "There is no such comment."};
    return *post;
}

std::shared_ptr<SCComment> commentOf(const Player& viewer, const Player& poster, const Post& post) {
    const auto& likes = viewer.game->state<Boards>().likes;
    const std::set<int> likers = likes.contains(post.msg_id) ? likes.at(post.msg_id) : std::set<int>();
    return std::make_shared<SCComment>(SCComment{.user_id = poster.id,
                                                 .user_name = poster.name,
                                                 .user_lv = poster.level,
                                                 .smn_id = leaderParty(poster).summoner,
                                                 .msg_id = post.msg_id,
                                                 .msg = post.msg,
                                                 .msg_ts = post.msg_ts,
                                                 .like = post.like + int(likers.size()),
                                                 .is_open = post.devil != nullptr,
                                                 .is_liked = likers.contains(viewer.id)});
}

void fillComments(const Player& viewer, const SCBD& kind, CommentsResponse& reply) {
    std::vector<std::shared_ptr<SCComment>> comments;
    for (const Post& post : boardOf(viewer, kind))
        if (const Player* poster = findPlayer(viewer, post.user_id))
            comments.push_back(commentOf(viewer, *poster, post));
    const auto listBy = [&](auto key) {
        std::ranges::stable_sort(comments, std::greater(), key);
        return Array<SCComment>(
            std::vector(comments.begin(), comments.begin() + std::min(comments.size(), commentsListed)));
    };

    auto& best = reply.best_comments.entries();
    const auto top = std::ranges::max_element(comments, {}, &SCComment::like);
    if (top != comments.end() && (*top)->like >= likesOfABest) {
        best.push_back(*top);
        comments.erase(top);
    }
    reply.latest_comments = listBy([](const auto& comment) { return std::pair(comment->msg_ts, comment->msg_id); });
    reply.like_comments = listBy(&SCComment::like);
}

// Of how many in a hundred each id is said, the most frequent first.
template <class Rank>
Array<Rank> sharesOf(const std::vector<DevilPointer>& devils, std::set<int> (*idsOf)(const SCDevil&)) {
    std::map<int, int> counts;
    for (const DevilPointer& devil : devils)
        for (const int id : idsOf(*devil)) ++counts[id];
    std::vector<std::pair<int, int>> ranked(counts.begin(), counts.end());
    std::ranges::stable_sort(ranked, std::greater(), &std::pair<int, int>::second);
    ranked.resize(std::min(ranked.size(), sharesListed));

    Array<Rank> shares;
    for (int rank = 0; const auto& [id, count] : ranked)
        shares.entries().push_back(std::make_shared<Rank>(++rank, id, count * 100 / int(devils.size())));
    return shares;
}

std::set<int> skillsOf(const SCDevil& devil) {
    std::set<int> ids;
    for (const auto& skill : devil.skl)
        if (skill.id != 0) ids.insert(skill.id);
    return ids;
}

std::set<int> seriesOf(const SCDevil& devil) {
    std::set<int> ids;
    for (const auto& stone : devil.mgtms)
        if (stone.BD()) ids.insert(stone.BD()->series);
    return ids;
}

std::vector<DevilPointer> devilsOfKind(const Player& owner, int kind) {
    std::vector<DevilPointer> devils;
    for (size_t i = 0; i < owner.devils.size(); ++i)
        if (owner.devils[i]->id == kind) devils.push_back(owner.devils[i]);
    return devils;
}

void open(Player& player, const DevilReviewRequest& request, DevilReviewResponse& reply) {
    const SCBD& kind = kindOf(request.devil_id);
    fillComments(player, kind, reply);

    auto devils = devilsOfKind(player, kind.id);
    for (const Player* other : otherPlayers(player))
        std::ranges::copy(devilsOfKind(*other, kind.id), std::back_inserter(devils));
    if (devils.empty()) devils.push_back(makeDevil(kind.id));
    reply.skills = sharesOf<SCSkillRank>(devils, skillsOf);
    reply.mgtms = sharesOf<SCMagatamaRank>(devils, seriesOf);
    reply.igt = igt(player, {Ashgrove::Server::Define::Tutorial::INGAME_DEVIL_REVIEW});
}

// The devil that goes with it is the player's highest of the kind.
void send(Player& player, const DevilReviewSendRequest& request, DevilReviewSendResponse& reply) {
    const SCBD& kind = kindOf(request.devil_id);
    if (request.msg.empty()) throw Refusal{Code::CARD_REVIEW_CANNOT_SPEAK, "The comment is empty."};
    checkLength(request.msg, DevilReviewSendRequest::longestMessage, Code::CARD_REVIEW_CANNOT_SPEAK);

    const auto devils = devilsOfKind(player, kind.id);
    const bool showsDevil = request.is_open != 0 && !devils.empty();
    Boards& boards = player.game->state<Boards>();
    boards.posts.push_back({.kind = kind.id,
                            .user_id = player.id,
                            .msg_id = boards.nextId++,
                            .msg_ts = player.game->clock.now(),
                            .msg = request.msg,
                            .devil = showsDevil ? copyOf(*std::ranges::max(devils, {}, &SCDevil::lv)) : nullptr});
    note(player, Deed::reviewed, kind.id);
    reply.is_unhas = devils.empty();
    fillComments(player, kind, reply);
}

void like(Player& player, const DevilReviewLikeRequest& request, Http::Response&) {
    const bool isOwn = findPost(player, request.msg_id).user_id == player.id;
    if (isOwn || !player.game->state<Boards>().likes[request.msg_id].insert(player.id).second)
        throw Refusal{Code::CARD_REVIEW_ALREADY_BEEN_ASKED, "The player can't like it, or not again."};
}

void remove(Player& player, const DevilReviewDeleteRequest& request, Http::Response&) {
    if (findPost(player, request.msg_id).user_id != player.id)
        throw Refusal{Code::DATA_NOT_EXIST, "The comment is another player's."};
    Boards& boards = player.game->state<Boards>();
    std::erase_if(boards.posts, [&](const Post& post) { return post.msg_id == request.msg_id; });
    boards.likes.erase(request.msg_id);
}

void showDevil(Player& player, const DevilReviewInfoRequest& request, DevilReviewInfoResponse& reply) {
    reply.devil = findPost(player, request.msg_id).devil;
    if (!reply.devil) throw Refusal{Code::CARD_REVIEW_NOT_PUBLISH_CARDS, "The poster shows no devil."};
}

}  // namespace
}  // namespace Reviewing

void addDevilReview(Server& server, Game&) {
    using namespace Http::Devil;
    server.on<DevilReviewRequest>(Reviewing::open);
    server.on<DevilReviewSendRequest>(Reviewing::send);
    server.on<DevilReviewLikeRequest>(Reviewing::like);
    server.on<DevilReviewDeleteRequest>(Reviewing::remove);
    server.on<DevilReviewInfoRequest>(Reviewing::showDevil);
}

}  // namespace GameServer
