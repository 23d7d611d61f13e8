/*
 * Sends the messages about friends as one of two players and then looks at what the server keeps
 * for both. `playAs` decides who is asking, so a test that needs both sides sends an offer as
 * `one`, logs in as `other` and answers it there. An offer lies in `sent` on one side and in
 * `received` on the other, and the tests check that neither half is left behind. Time passes only
 * when a test moves the clock.
 */
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/friend/messages.h"
#include "game/http/home/messages.h"
#include "game/http/playersimple/messages.h"
#include "game/http/result/records.h"
#include "server/battles.h"
#include "server/friends.h"
#include "server/people.h"
#include "server/profile.h"
#include "tests/game/Client.h"

namespace {

using namespace Ashgrove::Http;
using namespace Ashgrove::Http::Friend;
namespace Code = Ashgrove::Server::Define::ResCode;
using GameServer::FriendRequests;

class Friendships : public Client {
protected:
    // The account has to be saved before `logIn`, and from then on each request comes from this
    // player until the next call.
    void playAs(const GameServer::Player& player) {
        Static::ServerID = "local";
        Static::SaveAccount(player.account, player.uuid, player.transferId);
        logIn();
    }
    template <class Message, class... Values>
    bool isRefused(int code, const Values&... values) {
        // Holds only if the request gives no reply and the code is the expected one; a success or
        // another refusal makes it false.
        expectedCode = code;
        return !ask<Message>(values...) && lastCode == code;
    }

    const std::shared_ptr<GameServer::Player> one = game.addSeasonedPlayer(), other = game.addSeasonedPlayer();
};

TEST_F(Friendships, WithMadeUpPlayersBeginAfterAWhile) {
    playAs(*one);
    one->pendingTutorials = {Ashgrove::Server::Define::Tutorial::INGAME_FRIEND_OFFER};
    for (const int id : {4, 9}) ask<FriendOfferRequest>(id, 1);
    EXPECT_THAT(one->pendingTutorials, testing::IsEmpty()) << "who has asked knows how";
    ask<FriendOfferDeleteRequest>(9);
    const auto isFriend = [&](int id) {
        // Exactly one entry is wanted, so a friend who is listed twice doesn't pass either.
        return std::ranges::count(ask<FriendRequest>()->friend_list, id, &SCFriend::user_id) == 1;
    };
    EXPECT_FALSE(isFriend(4));
    game.clock.pass(600);
    EXPECT_TRUE(isFriend(4));
    EXPECT_FALSE(isFriend(9)) << "the request was withdrawn";
    EXPECT_FALSE(one->state<FriendRequests>().sent.contains(4));
}

TEST_F(Friendships, AreAskedForAndKeptUpByOthers) {
    playAs(*one);
    auto& received = one->state<FriendRequests>().received;
    received.clear();
    std::vector<int> asked, presents;
    for (int day = 0; day < 7; ++day) {
        for (int visit = 0; visit < 2; ++visit) ask<Home::HomeRequest>();
        // Goes through a copy, because refusing takes the request out of `received` while the loop
        // runs.
        for (const int id : std::set(received)) {
            asked.push_back(10 * day + id);
            ask<FriendRefuseRequest>(id);
        }
        game.clock.pass(86'400);
    }
    for (const auto& present : one->socialPresents) presents.push_back(present.type);
    // Each number is ten times the day plus the player's id: 24 is player 4 on day 2, 45 player 5
    // on day 4, 66 player 6 on day 6. The second visit of a day brings no further request.
    EXPECT_THAT(asked, testing::ElementsAre(24, 45, 66)) << "the first three are friends";
    EXPECT_THAT(presents, testing::ElementsAre(12, 12, 11, 12, 12, 11));
}

TEST_F(Friendships, NeedTheWishOfBoth) {
    playAs(*one);
    EXPECT_TRUE(isRefused<FriendAcceptRequest>(Code::FRIEND_OFFER_NOT_EXIST, other->id));
    EXPECT_TRUE(isRefused<FriendDeleteRequest>(Code::FRIEND_NOT_FRIEND, other->id));
    EXPECT_TRUE(isRefused<FriendOfferRequest>(Code::FRIEND_OFFER_CANNOT_OWN, one->id, 1));
    EXPECT_TRUE(isRefused<FriendOfferRequest>(Code::FRIEND_OFFER_CANNOT_FRIEND, 1, 1));
    EXPECT_TRUE(isRefused<FriendOfferRequest>(Code::FRIEND_NOT_DATA_OPPONENT, 4711, 1));
    EXPECT_TRUE(isRefused<FriendSearchRequest>(Code::FRIEND_SEARCH_NOT_EXIST, "0"));

    ask<FriendOfferRequest>(other->id, 1);
    EXPECT_TRUE(ask<FriendSearchRequest>(friendCode(*other))->search_list[0]->is_offer);
    EXPECT_TRUE(GameServer::helperInResult(*one, *other)->is_friend) << "a battle's result offers to ask them again";
    ask<FriendOfferDeleteRequest>(other->id);
    EXPECT_FALSE(other->state<FriendRequests>().received.contains(one->id));
    ask<FriendOfferRequest>(other->id, 1);

    playAs(*other);
    EXPECT_TRUE(isRefused<FriendOfferRequest>(Code::FRIEND_HAS_ALREADY_BEEN_RECEIVED, one->id, 1));
    // Fills the list of the player who asked, with made-up ids. The one who accepts still has to
    // be refused, and must not be left with half a friendship. The offer outlives this refusal, so
    // it can be accepted once there is room.
    for (int id = 5000; int(one->friends.size()) < roomForFriends(*one); ++id) one->friends.insert(id);
    EXPECT_TRUE(isRefused<FriendAcceptRequest>(Code::FRIEND_ACCEPT_CANNOT, one->id));
    EXPECT_FALSE(other->friends.contains(one->id));
    one->friends.clear();
    ask<FriendAcceptRequest>(one->id);
    EXPECT_FALSE(one->state<FriendRequests>().sent.contains(other->id));

    playAs(*one);
    // Reading the list is what makes a friend no longer new, so the same request gives another
    // answer the second time.
    EXPECT_TRUE(ask<FriendRequest>()->friend_list[0]->is_new);
    EXPECT_FALSE(ask<FriendRequest>()->friend_list[0]->is_new);
    ask<FriendDeleteRequest>(other->id);
    EXPECT_FALSE(other->friends.contains(one->id));
}

TEST_F(Friendships, FillTheSocialPresentBox) {
    playAs(*one);
    const auto sender = [](GameServer::Player& player) {
        auto& presents = player.socialPresents.entries();
        return presents.empty() ? "" : presents.back()->message;
    };
    ask<PlayerSimple::LikeItRequest>(other->id);
    // Liking somebody puts a present into their box, not into one's own.
    EXPECT_EQ(sender(*one), "");
    EXPECT_EQ(sender(*other), one->name);
    ask<PlayerSimple::LikeItRequest>(4);
    EXPECT_EQ(sender(*one), "凛") << "who returns it";

    const auto fightBeside = [&](int helper) {
        ask<Battle::BattleEntryRequest>(3, 1, 0, helper);
        ask<Battle::BattleResultRequest>(3, 1, Array<int64_t>(), "[]", "", "[]", 0, 3, 1, 300);
    };
    fightBeside(1);
    EXPECT_EQ(sender(*one), "トモ");
    fightBeside(GameServer::guestHelper);
    // One present came from player 4 and one from helper 1, who is a friend; the guest adds none.
    EXPECT_EQ(one->socialPresents.size(), 2u) << "only friends";
}

}  // namespace
