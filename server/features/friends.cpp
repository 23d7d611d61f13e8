/*
 * Keeps friendships and the requests that lead to them, between real players and with made-up
 * ones. A request to a real player lands in that player's own list and waits for their decision;
 * one to a made-up player gets a time at which it is answered. Nothing runs in the background: due
 * answers are taken in when the home screen or the friend list is asked for, and the home screen
 * also brings the daily present or request. Where both sides are real, the handlers change both
 * players' records.
 */
#include "server/friends.h"

#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/friend/messages.h"
#include "server/Server.h"
#include "server/devils.h"
#include "server/home.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/summoners.h"
#include "server/tutorials.h"

namespace GameServer {

using namespace Http::Friend;

namespace {

// content/world/friends.json
struct FriendWorld {
    // The states a new and a seasoned player start with, copied whole into the player's own
    // requests.
    FriendRequests new_, seasoned;  // with made-up players
    int recommended = 0, mostRequests = 0, minutesToAnswer = 0;
    SCPrize arenaPresent;  // of a friend, every third day
    FIELDS(new_, seasoned, recommended, mostRequests, minutesToAnswer, arenaPresent)
};

const FriendWorld& friendWorld(const Player& player) { return player.game->world<FriendWorld>("friends"); }
// Gives a changeable state even for a const player, which is how requests are written into the
// records of players found by lookup.
FriendRequests& requestsOf(const Player& player) { return player.state<FriendRequests>(); }

const Player& playerInQuestion(const Player& viewer, int id) {
    const Player* other = findPlayer(viewer, id);
    if (!other) throw Refusal{Code::FRIEND_NOT_DATA_OPPONENT, "There is no such player."};
    return *other;
}

// Ids that no longer lead to a player are skipped, so there may be fewer cards than ids.
Array<SCFriend> cardsOf(const std::set<int>& ids, const Player& viewer) {
    Array<SCFriend> cards;
    auto& entries = cards.entries();
    for (const int id : ids)
        if (const Player* other = findPlayer(viewer, id)) entries.push_back(cardOf(*other, viewer));
    return cards;
}

bool hasRoom(const Player& player) { return int(player.friends.size()) < roomForFriends(player); }

void hearAnswers(Player& player) {
    FriendRequests& requests = requestsOf(player);
    // An answer stays when its time hasn't come or there is no room, and is looked at again next
    // time. Room is tested anew for each: with one place left and two answers due, the first
    // becomes a friend and the second waits.
    std::erase_if(requests.answers, [&](const auto& answer) {
        const auto [id, time] = answer;
        if (time > player.game->clock.now() || !hasRoom(player)) return false;
        // An answer whose request is no longer among those sent is dropped without making a
        // friend.
        if (requests.sent.erase(id) > 0) {
            player.friends.insert(id);
            requests.accepted.insert(id);
        }
        return true;
    });
}

// From the second day on, others think of the player once a day.
void hearFromOthers(Player& player) {
    namespace LockMenu = Ashgrove::Server::Define::LockMenu;
    Game& game = *player.game;
    FriendRequests& requests = requestsOf(player);
    const int today = game.clock.today();
    // The lock is tested first, so days on which friends are still locked neither stamp the day
    // nor count in daysHere. The exchange stamps today and lets later calls of the same day end
    // here.
    if (player.locks.contains(LockMenu::FRIEND) || std::exchange(requests.day, today) == today) return;
    const int daysBefore = requests.daysHere++;
    // The first day brings nothing new. It just remembers who had asked from the start, so that
    // they aren't picked as strangers later.
    if (daysBefore == 0) return void(requests.askers = friendWorld(player).new_.received);

    std::vector<const Player*> friends, strangers;
    for (const Player* other : madeUpPlayers(game, player.language)) {
        if (player.friends.contains(other->id))
            friends.push_back(other);
        else if (!requests.sent.contains(other->id) && !requests.askers.contains(other->id))
            strangers.push_back(other);
    }
    // Counting from the first day as 0, days 3, 6 and 9 bring the arena present if the arena is
    // open. On other days, or with it locked, one activity prize comes instead.
    if (!friends.empty()) {
        const bool isForArena = daysBefore % 3 == 0 && !player.locks.contains(LockMenu::PVP);
        const SCPrize present =
            isForArena ? friendWorld(player).arenaPresent : SCPrize{Numbers::PRIZE_TYPE_ACTIVITY, 0, 1, {}};
        sendPresent(player, present, friends[size_t(game.roll(int(friends.size())))]->name, true);
    }
    // A new request comes every second day at most, and not while another is waiting or the player
    // has no room. Remembering the asker keeps the same one from asking again, even after a
    // refusal.
    if (daysBefore % 2 == 0 && requests.received.empty() && hasRoom(player) && !strangers.empty()) {
        requests.received.insert(strangers.front()->id);
        requests.askers.insert(strangers.front()->id);
    }
}

void listFriends(Player& player, const FriendRequest&, FriendResponse& reply) {
    // Must come before the lists are built, so that friends won just now appear among the friends
    // and not among the open requests.
    hearAnswers(player);
    FriendRequests& requests = requestsOf(player);
    reply.friend_list = cardsOf(player.friends, player);
    // Friends accepted since the last look are marked as new once; clearing the set afterwards
    // ends that.
    for (const auto& card : reply.friend_list.entries()) card->is_new = requests.accepted.contains(card->user_id);
    requests.accepted.clear();
    reply.requested_list = cardsOf(requests.received, player);
    reply.requesting_list = cardsOf(requests.sent, player);
    reply.my_fid = friendCode(player);
    reply.igt = igt(player, {Ashgrove::Server::Define::Tutorial::INGAME_FRIEND_LIST});
}

// Without a code: strangers, those first who were here last.
void searchPlayers(Player& player, const FriendSearchRequest& request, FriendSearchResponse& reply) {
    if (request.fcode == friendCode(player)) throw Refusal{Code::FRIEND_SEARCH_MINE, "That is your own code."};
    auto& found = reply.search_list.entries();
    for (const Player* other : otherPlayers(player)) {
        // Matters for a search without a code. With one, friends and those who have asked can be
        // found too.
        const bool isStranger = !player.friends.contains(other->id) && !requestsOf(player).received.contains(other->id);
        if (request.fcode.empty() ? isStranger : request.fcode == friendCode(*other))
            found.push_back(cardOf(*other, player));
    }
    if (found.empty() && !request.fcode.empty()) throw Refusal{Code::FRIEND_SEARCH_NOT_EXIST, "Nobody has this code."};
    // Stable, so players with equal login times keep the order in which they were found.
    std::ranges::stable_sort(found, std::greater(), &SCFriend::login_ts);
    // The smaller size is taken because resize would otherwise fill the list up with empty
    // entries: 3 found with 10 recommended stay 3.
    found.resize(std::min(found.size(), size_t(friendWorld(player).recommended)));
}

// Asking again does no harm.
void offerFriendship(Player& player, int id) {
    FriendRequests& requests = requestsOf(player);
    if (&playerInQuestion(player, id) == &player) throw Refusal{Code::FRIEND_OFFER_CANNOT_OWN, "That is you."};
    if (id == guestHelper) throw Refusal{Code::FRIEND_NOT_DATA_OPPONENT, "The society's helper takes no friends."};
    if (player.friends.contains(id)) throw Refusal{Code::FRIEND_OFFER_CANNOT_FRIEND, "You are friends already."};
    if (requests.received.contains(id)) throw Refusal{Code::FRIEND_HAS_ALREADY_BEEN_RECEIVED, "They have asked you."};
    requests.sent.insert(id);
    if (int(requests.sent.size()) > friendWorld(player).mostRequests)
        throw Refusal{Code::FRIEND_OFFFER_CANNOT_LIMIT, "Too many requests are waiting."};
    // A real player must decide for themselves. For a made-up one the answer is timed, and emplace
    // keeps the first time, so asking again doesn't put it off.
    if (const Player* other = findRealPlayer(*player.game, id))
        requestsOf(*other).received.insert(player.id);
    else
        requests.answers.emplace(id, player.game->clock.now() + friendWorld(player).minutesToAnswer * Clock::minute);
}

// Takes it off the player's list, and off the other one's.
void dropRequest(Player& player, int id, std::set<int> FriendRequests::*own, std::set<int> FriendRequests::*theirs) {
    // The two member pointers say which side the player is on: withdrawing passes sent and
    // received, refusing or accepting passes them the other way round. A request missing from the
    // player's own list is refused before the other side is touched.
    if ((requestsOf(player).*own).erase(id) == 0) throw Refusal{Code::FRIEND_OFFER_NOT_EXIST, "No such request."};
    // Without this, the timed answer of a made-up player would outlive the withdrawn request.
    requestsOf(player).answers.erase(id);
    if (const Player* other = findRealPlayer(*player.game, id)) (requestsOf(*other).*theirs).erase(player.id);
}

void acceptFriend(Player& player, int id) {
    // Also serves as the check that this player was asked at all.
    dropRequest(player, id, &FriendRequests::received, &FriendRequests::sent);
    if (!hasRoom(player)) throw Refusal{Code::FRIEND_ACCEPT_CANNOT_FULL, "You have no room for another friend."};
    player.friends.insert(id);
    Player* other = findRealPlayer(*player.game, id);
    // Made-up players keep no friends of their own, so the player's side is enough.
    if (!other) return;
    if (!hasRoom(*other)) throw Refusal{Code::FRIEND_ACCEPT_CANNOT, "They have no room for another friend."};
    other->friends.insert(player.id);
    // Lets the one who asked see the new friend marked in their list. The accepting player gets no
    // such mark.
    requestsOf(*other).accepted.insert(player.id);
}

}  // namespace

void addFriends(Server& server, Game& game) {
    game.onNewPlayer.push_back([](Player& player) { requestsOf(player) = friendWorld(player).new_; });
    game.onSeasonedPlayer.push_back([](Player& player) { requestsOf(player) = friendWorld(player).seasoned; });
    onHome(game, [](Player& player, HomeResponse& reply) {
        // Answers go first, because the friends they bring count when the day's present and
        // request are chosen.
        hearAnswers(player);
        hearFromOthers(player);
        if (!player.locks.contains(Ashgrove::Server::Define::LockMenu::FRIEND))
            reply.friend_request_count = int(requestsOf(player).received.size());
    });

    server.on<FriendRequest>(listFriends);
    server.on<FriendSearchRequest>(searchPlayers);
    server.on<FriendOfferRequest>([](Player& player, const auto& request, Http::Response&) {
        offerFriendship(player, request.user_id);
        endTutorial(player, Ashgrove::Server::Define::Tutorial::INGAME_FRIEND_OFFER);
    });
    server.on<FriendOfferDeleteRequest>([](Player& player, const auto& request, Http::Response&) {
        dropRequest(player, request.user_id, &FriendRequests::sent, &FriendRequests::received);
    });
    server.on<FriendAcceptRequest>(
        [](Player& player, const auto& request, Http::Response&) { acceptFriend(player, request.user_id); });
    server.on<FriendRefuseRequest>([](Player& player, const auto& request, Http::Response&) {
        dropRequest(player, request.user_id, &FriendRequests::received, &FriendRequests::sent);
    });
    server.on<FriendDeleteRequest>([](Player& player, const auto& request, Http::Response&) {
        if (player.friends.erase(request.user_id) == 0) throw Refusal{Code::FRIEND_NOT_FRIEND, "You aren't friends."};
        // Friendship between real players is stored on both sides, so it has to end on both.
        if (Player* other = findRealPlayer(*player.game, request.user_id)) other->friends.erase(player.id);
    });
    server.on<FriendPartyRequest>([](Player& player, const auto& request, FriendPartyResponse& reply) {
        // The party of any player who can be found is shown, friend or not.
        const Player& other = playerInQuestion(player, request.user_id);
        const auto& party = leaderParty(other);
        reply.summoner = findSummoner(other, party.summoner);
        for (const int64_t uniq : party.devils) reply.devils.entries().push_back(findDevil(other, uniq));
    });
}

}  // namespace GameServer
