/*
 * Shows what made-up players say on the map and pays the player for reacting to them. addPeople
 * fills the map's reply, while a like and a reward for a saying both end in reactTo, which checks
 * the day's limits, sends the favour and gives the prize. They share the player's Reactions,
 * reached through reactedToToday so that yesterday's never count.
 */
#include "game/http/activity/messages.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/playersimple/messages.h"
#include "server/Server.h"
#include "server/map.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/tutorials.h"

namespace GameServer {

namespace {

// content/world/activities.json: what made-up players say on the map, every third on the same day.
struct Activities {
    // The speaker's id is the content's own addition. addPeople copies only the SCActivity part
    // into the reply and sends the speaker's card instead.
    struct Saying : Http::Map::SCActivity {
        int player = 0;
        FIELDS_BEFORE(SCActivity, player)
    };
    std::vector<Saying> sayings;
    int reactionsPerDay = 0;
    SCPrize reward;
    FIELDS(sayings, reactionsPerDay, reward)
};

// The players are good only together with the day, so go through reactedToToday rather than
// reading them directly.
struct Reactions {
    static constexpr const char* savedAs = "reactions";
    int day = 0;
    std::set<int> players;
    FIELDS(day, players)
};

const Activities& activitiesOf(const Player& player) {
    return player.game->world<Activities>("activities", player.language);
}

// Empties the set on the first call of a new day. The reference leads into the saved state, so an
// insert through it is kept.
std::set<int>& reactedToToday(Player& player) {
    Reactions& reactions = player.state<Reactions>();
    if (reactions.day != player.game->clock.today()) reactions = {player.game->clock.today(), {}};
    return reactions.players;
}

int reactionsLeft(Player& player) { return activitiesOf(player).reactionsPerDay - int(reactedToToday(player).size()); }

const Player& somebodyElse(const Player& viewer, int id) {
    const Player* other = findPlayer(viewer, id);
    if (!other) throw Refusal{Code::DATA_NOT_EXIST, "There is no such player."};
    return *other;
}

std::shared_ptr<SCPrize> reactTo(Player& player, int id) {
    if (reactionsLeft(player) < 1) throw Refusal{Code::MAP_ACTIVITY_CANNOT_SEND_TODAY, "That is all for today."};
    // The insert both tests and records, so it stands last: a player who picks themselves uses up
    // nothing.
    if (&somebodyElse(player, id) == &player || !reactedToToday(player).insert(id).second)
        throw Refusal{Code::MAP_ACTIVITY_CANNOT_SEND_PERSON, "Once a day is enough."};
    sendFavour(player, id, {Numbers::PRIZE_TYPE_ACTIVITY, 0, 1, {}});
    return std::make_shared<SCPrize>(give(player, activitiesOf(player).reward));
}

void addPeople(Player& player, MapResponse& reply) {
    const auto& sayings = activitiesOf(player).sayings;
    // Day 100 begins at 100 % 3 = 1 and shows the places 1, 4, 7 and so on.
    for (size_t i = size_t(player.game->clock.today() % 3); i < sayings.size(); i += 3) {
        const auto& saying = sayings[i];
        const auto activity = reply.acts.entries().emplace_back(std::make_shared<Http::Map::SCActivity>(saying));
        activity->usr = cardOf(somebodyElse(player, saying.player), player);
        // True while a reaction is still possible. It goes by speaker, so one reaction closes
        // whatever else they say that day.
        activity->is_rctn = !reactedToToday(player).contains(saying.player);
    }
    reply.like_cnt = reactionsLeft(player);
    if (!player.locks.contains(Ashgrove::Server::Define::LockMenu::FRIEND))
        reply.igt_act = igt(player, {Ashgrove::Server::Define::Tutorial::INGAME_ACTIVITY});
}

}  // namespace

void addActivities(Server& server, Game& game) {
    onMap(game, addPeople);

    server.on<Http::PlayerSimple::PlayerSimpleRequest>([](Player& player, const auto& request, auto& reply) {
        reply.user_data = cardOf(somebodyElse(player, request.user_id), player);
    });
    server.on<Http::PlayerSimple::LikeItRequest>(
        [](Player& player, const auto& request, auto& reply) { reply.reward = reactTo(player, request.user_id); });
    server.on<Http::Activity::ActivitySocialRewardSendRequest>([](Player& player, const auto& request, auto& reply) {
        // Speaker and saying must belong together. The whole list is searched, so a saying from a
        // map opened before midnight still counts.
        const auto isMeant = [&](const auto& saying) {
            return saying.player == request.tgt && saying.uniq == request.uniq;
        };
        if (std::ranges::none_of(activitiesOf(player).sayings, isMeant))
            throw Refusal{Code::MAP_ACTIVITY_NO_ORIGINAL_REMARKS, "They have said no such thing."};
        reply.reward = reactTo(player, request.tgt);
        reply.resource = resource(player);
    });
}

}  // namespace GameServer
