/*
 * Answers the arena's screens around the fights: opponents, rivals, the log of attacks, rankings
 * and the defending party. The row builders turn players, attacks and rivals into replies, and the
 * handlers in addLists and addDefence send them. Most of it rests on the player's Standing, whose
 * drawn opponents stay until the next draw. The home reply also pays for the season that has
 * ended, and the map's reply gets the end of the present one.
 */
#include "game/features/pvp/defence.h"
#include "game/http/define/ResCode.h"
#include "game/http/pvp/messages.h"
#include "server/Server.h"
#include "server/arena.h"
#include "server/home.h"
#include "server/map.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/summoners.h"
#include "server/tutorials.h"

namespace GameServer::Arena {
namespace {

using namespace Http::Pvp;
namespace Lessons = Ashgrove::Server::Define::Tutorial;

// Three are drawn by lot from the seven nearest in points, so the list varies but stays close to
// the player's strength.
constexpr size_t offeredOpponents = 3, nearestOpponents = 7;
constexpr int listedChampions = 10;

// The rows of the lists

void describe(SCAdversary& row, const std::vector<DevilPointer>& devils, int coins) {
    row.devils = Array<Http::Devil::SCDevil>(devils);
    row.battle_speed = Ashgrove::Game::Party::Party{.devils = devils}.speed();
    row.reward_pvp_coin = coins;
    row.use_point = fightCost;
}

// What anybody may know of a player, with the summoner who defends them.
std::shared_ptr<Http::User::SCUser> defenderOf(const Player& player) {
    const auto user = std::make_shared<Http::User::SCUser>();
    user->usr_id = player.id;
    user->name = player.name;
    user->lv = player.level;
    user->smn_id = player.defence.summoner;
    return user;
}

// For rows about real Player records; a Rival has no such record, so rivalRow fills its own. The
// summoner's level keeps its default if the defending summoner isn't found.
template <class Row>
std::shared_ptr<Row> rowOf(const Player& other) {
    const auto row = std::make_shared<Row>();
    describe(*row, membersOf(other, other.defence), coinsForBeating(other));
    row->user = defenderOf(other);
    if (const auto summoner = findSummoner(other, other.defence.summoner)) row->smn_lv = summoner->level;
    return row;
}

// The tier is worked out from the points already in the row, so the two can't disagree.
std::shared_ptr<SCOpponent> opponentRow(const Player& other) {
    const auto row = rowOf<SCOpponent>(other);
    row->ranking_point = pointsOf(other);
    row->tier = tierOf(row->ranking_point);
    return row;
}

// Null when the attacker can't be found. The devils and summoner shown are those who defend the
// attacker now, not those who came with the attack.
std::shared_ptr<SCLog> logRow(const Player& player, const Attack& attack) {
    const Player* attacker = findPlayer(player, attack.attacker);
    if (!attacker) return nullptr;
    const auto row = rowOf<SCLog>(*attacker);
    row->uniq_id = attack.id;
    // Seen from the defender's side: true means that the player's defence has held.
    row->result = attack.hasHeld;
    row->result_time = attack.time;
    row->revenge = attack.revenge;
    // An open revenge keeps the coins for beating the attacker, set by rowOf. Any other row tells
    // what the defence itself has brought, which is nothing if it was broken.
    if (attack.revenge != SCLog::Open) row->reward_pvp_coin = attack.hasHeld ? worldOf(player).coinsForDefending : 0;
    return row;
}

std::shared_ptr<SCRival> rivalRow(Player& player, const Rival& rival) {
    const Standing::Rivalry& rivalry = standingOf(player).rivals[rival.id];
    const auto row = std::make_shared<SCRival>();
    describe(*row, rival.party(), rival.coins);
    row->user = std::make_shared<SCRivalUser>(rival);
    // A rival from level 10 is locked at level 9 and free at 10.
    if (player.level < rival.fromLevel) row->lock_mes = rival.lock;
    row->times = rivalry.victories;
    // The cp is promised only until the first victory.
    row->reward_cp = rivalry.victories == 0 ? rival.cp : 0;
    // Zero once the rest is over, so a time that has passed is never sent.
    row->retry_ts = rivalry.restsUntil > player.game->clock.now() ? rivalry.restsUntil : 0;
    return row;
}

// Takes the season's recorded result, or the present points where there is none. The tier follows
// from the same number.
std::shared_ptr<SCRank> rankRow(const Player& ranked, int place, int season) {
    const int points = resultOf(ranked, season).value_or(pointsOf(ranked));
    return std::make_shared<SCRank>(defenderOf(ranked), findSummoner(ranked, ranked.defence.summoner),
                                    Array<Http::Devil::SCDevil>(membersOf(ranked, ranked.defence)), points,
                                    tierOf(points), place, season);
}

// Everybody who fights in this season, the best first; the player stands before their equals.
std::vector<const Player*> ladderOf(const Player& player) {
    std::vector<const Player*> ladder = otherPlayers(player);
    // Must come before the player is put in: they belong on the ladder even without a result for
    // this season, and PvpRequest relies on finding them there.
    std::erase_if(ladder, [&](const Player* one) { return !resultOf(*one, seasonOf(*player.game)); });
    ladder.insert(ladder.begin(), &player);
    // Being stable, the sort leaves the player, who was put in front, ahead of those with equal
    // points.
    std::ranges::stable_sort(ladder, std::greater(), [](const Player* one) { return pointsOf(*one); });
    return ladder;
}

const Player& championOf(int season, const Player& viewer) {
    std::vector<const Player*> all = otherPlayers(viewer);
    // With the viewer in it the list is never empty, which max needs.
    all.push_back(&viewer);
    // Somebody without a result for the season ranks below anybody with one. Equal results go to
    // the higher id, so the champion is the same whoever looks: of ids 4 and 9 with 300 points
    // each, 9 wins.
    return *std::ranges::max(all, {}, [=](const Player* one) { return std::pair(resultOf(*one, season), one->id); });
}

// Some of those whose points are nearest to the player's, and none of the last list.
void drawOpponents(Player& player, Standing& standing) {
    std::vector<const Player*> others = otherPlayers(player);
    // Reads the last list, so it must run before that is cleared. Players without defending devils
    // are left out too, as there would be nobody to fight.
    std::erase_if(others, [&](const Player* other) {
        return std::ranges::count(standing.opponents, other->id) > 0 || membersOf(*other, other->defence).empty();
    });
    // Sorted by distance in either direction: with 200 points, somebody at 190 comes before
    // somebody at 215.
    std::ranges::stable_sort(others, {}, [&](const Player* one) { return std::abs(pointsOf(*one) - standing.points); });
    others.resize(std::min(others.size(), nearestOpponents));
    standing.opponents.clear();
    // Gives fewer than three when too few are left after the filter.
    while (standing.opponents.size() < offeredOpponents && !others.empty()) {
        const auto drawn = others.begin() + player.game->roll(int(others.size()));
        standing.opponents.push_back((*drawn)->id);
        // Taken out once drawn, so that nobody is offered twice.
        others.erase(drawn);
    }
}

// The lesson on the defence puts the first of the others at its head, which nobody would do with a weaker one.
bool hasBetterDefender(const Player& player) {
    const SummonerPointer defender = findSummoner(player, player.defence.summoner);
    // Only the first of the others is looked at, even if a later one has a higher level, because
    // that is the one the lesson would choose.
    const auto other =
        std::ranges::find_if(player.summoners, [&](const auto& one) { return one.uniq != defender->uniq; });
    return other != player.summoners.end() && (*other).level > defender->level;
}

// Pays twice over where both apply: by the tier reached and by the place among the other players.
// The reply carries what give returns, not the bare content.
void rewardSeason(Player& player, HomeResponse& reply) {
    Standing& standing = standingOf(player);
    // Swapping in -1 marks the season as paid, so the next home reply stops at the check below.
    const int points = std::exchange(standing.lastSeasonsPoints, -1);
    if (points < 0) return;
    const int season = standing.results.empty() ? -1 : standing.results.rbegin()->first;  // older saves don't know
    for (const SCReward& reward : worldOf(player).rewards)
        if (reward.tier == tierOf(points))
            reply.tier_reward = std::make_shared<Http::Home::SCPvpTier>(
                SCReward{reward.tier, give(player, reward.rewards)}, worldOf(player).seasonReward, points);

    // An empty result compares as less than any number, so those who didn't take part never push
    // the player down.
    const auto isBetter = [=](const Player* other) { return resultOf(*other, season) > points; };
    // With two better players the place is 3. Equals share a place.
    const int place = int(std::ranges::count_if(otherPlayers(player), isBetter)) + 1;
    const auto& prizes = worldOf(player).placeRewards;
    // The first line that reaches far enough wins, so the content must list its places in rising
    // order. With lines for 1, 10 and 100, place 3 gets the prize for 10, and place 101 gets none.
    const auto earned = std::ranges::find_if(prizes, [place](const auto& prize) { return place <= prize.place; });
    if (earned != prizes.end())
        reply.rank_reward =
            std::make_shared<Http::Home::SCPvpRank>(place, give(player, earned->rewards), worldOf(player).finalPlace);
}

// One victory short of the next tier, with a rival who rests and attacks that have ended in every way.
void giveHistory(Player& player) {
    Standing& standing = player.state<Standing>();
    const int64_t now = player.game->clock.now();
    standing.points = 190;
    standing.rivals[2] = {.victories = 2, .restsUntil = now + 45 * Clock::minute};
    // Newest first, with the ids falling accordingly. Only the attack that was held off has no
    // revenge to offer.
    standing.attacks = {{4, now - 12 * Clock::minute, 7, false, SCLog::Open},
                        {3, now - 5 * Clock::hour, 3, true, SCLog::Impossible},
                        {2, now - 30 * Clock::hour, 11, false, SCLog::Won},
                        {1, now - 3 * Clock::day, 8, false, SCLog::Lost}};
}

void addLists(Server& server) {
    server.on<PvpRequest>([](Player& player, const auto&, PvpResponse& reply) {
        Standing& standing = enter(player);
        const auto ladder = ladderOf(player);
        reply.user = usr(player);
        reply.ranking_point = standing.points;
        reply.tier = tierOf(standing.points);
        // The player is always on their own ladder, so the search can't run off its end.
        reply.rank = int(std::ranges::find(ladder, &player) - ladder.begin()) + 1;
        reply.daily_victory_bonus = standing.victories;
        reply.reward_list = worldOf(player).rewards;
        // The flag is cleared as it is read, so the news of a season is told once.
        if (std::exchange(standing.hasNews, false)) reply.dialog_mes.entries().push_back(worldOf(player).newSeason);
        reply.igt = igt(player, {Lessons::INGAME_ARENA});
        // Asked only when the first lesson isn't due, as the reply has room for one.
        if (!reply.igt && hasBetterDefender(player)) reply.igt = igt(player, {Lessons::INGAME_ARENA_DEFENSE_PARTY});
    });

    server.on<PvpOpponentGetRequest>(
        [](Player& player, const PvpOpponentGetRequest& request, PvpOpponentGetResponse& reply) {
            Standing& standing = enter(player);
            const World& world = worldOf(player);
            const int64_t now = player.game->clock.now();
            if (request.is_pay_update == 1) {
                // The slack lets through a request that comes a little early, as from a device
                // whose clock runs ahead. With a slack of 5 and a free update at 1000, 994 still
                // pays and 995 is free.
                reply.is_pay_updated = now + clockSlack < standing.freeUpdateTime;
                if (reply.is_pay_updated)
                    take(player, cp(world.updatePrice));
                else
                    standing.freeUpdateTime = now + world.updateMinutes * Clock::minute;
            }
            // An empty list is filled without being asked for, which costs nothing and doesn't
            // start the wait.
            if (request.is_pay_update == 1 || standing.opponents.empty()) drawOpponents(player, standing);
            // Only ids are stored, so the rows show points and defences as they are now, and a
            // player who can't be found drops out.
            for (const int id : standing.opponents)
                if (const Player* other = findPlayer(player, id)) reply.list.entries().push_back(opponentRow(*other));
            reply.free_update_time = standing.freeUpdateTime;
            reply.update_point = world.updatePrice;
            reply.event_bonus = eventBonus(*player.game);
            reply.igt = igt(player, {Lessons::INGAME_ARENA_BATTLE_TAB});
        });

    server.on<PvpRivalGetRequest>([](Player& player, const auto&, PvpRivalGetResponse& reply) {
        for (const Rival& rival : worldOf(player).rivals) reply.list.entries().push_back(rivalRow(player, rival));
        reply.event_bonus = eventBonus(*player.game);
        reply.igt = igt(player, {Lessons::INGAME_ARENA_RIVAL_TAB});
    });

    server.on<PvpLogGetRequest>([](Player& player, const auto&, PvpLogGetResponse& reply) {
        for (const Attack& attack : enter(player).attacks) reply.list.entries().push_back(logRow(player, attack));
        reply.event_bonus = eventBonus(*player.game);
        reply.igt = igt(player, {Lessons::INGAME_ARENA_DEFENSE_LOG_TAB});
    });

    server.on<PvpSeasonRankingGetRequest>(
        [](Player& player, const PvpSeasonRankingGetRequest& request, PvpSeasonRankingGetResponse& reply) {
            const auto ladder = ladderOf(player);
            // Places count from 1 and are cut to the ladder: a request for 0 to 5 on a ladder of
            // three gives 1 to 3. A start beyond the end gives an empty list.
            for (int place = std::max(request.start, 1); place <= std::min(request.end, int(ladder.size())); ++place)
                reply.list.entries().push_back(rankRow(*ladder[size_t(place - 1)], place, seasonOf(*player.game)));
            reply.igt = igt(player, {Lessons::INGAME_ARENA_RANKING_TAB});
        });

    server.on<PvpHistoryRankingGetRequest>([](Player& player, const auto&, PvpHistoryRankingGetResponse& reply) {
        const int now = seasonOf(*player.game);
        // Goes back from the season before this one, ten at most and never below 1. In season 15
        // that is 14 down to 5, in season 4 it is 3 down to 1, and in the first there are none.
        for (int season = now - 1; season > std::max(now - 1 - listedChampions, 0); --season)
            reply.list.entries().push_back(rankRow(championOf(season, player), 1, season));
    });

    server.on<PvpBriefingRequest>([](Player& player, const PvpBriefingRequest& request, PvpBriefingResponse& reply) {
        enter(player);
        if (request.rival_id != 0)
            reply.rival = rivalRow(player, rivalOf(player, request.rival_id));
        else if (const Player& opponent = opponentOf(player, request.user_id); request.log_id == 0)
            reply.opponent = opponentRow(opponent);
        else
            reply.log = logRow(player, attackToAvenge(player, request.log_id));
    });
}

void addDefence(Server& server) {
    server.on<PvpDefensePartyRequest>([](Player& player, const auto&, PvpDefensePartyResponse& reply) {
        reply.devil_max = player.devilRoom;
        reply.devils = player.devils;
        reply.summoners = player.summoners;
        reply.party = std::make_shared<Http::Party::SCParty>(player.defence);
    });

    // Nothing is written until the checks on the devils have passed, so a refused party leaves the
    // old defence standing.
    server.on<PvpDefensePartySetRequest>([](Player& player, const PvpDefensePartySetRequest& request, Http::Response&) {
        const std::vector<DevilPointer> members = ownDevils(player, request.devil);
        if (request.devil.size() > Ashgrove::Game::Party::slotCount)
            throw Refusal{Code::PARTY_EDIT_ERROR, "There aren't so many slots."};
        if (members.empty()) throw Refusal{Code::PVP_DECK_CANNOT_EMPTY, "Somebody must defend."};
        if (Ashgrove::Game::Pvp::hasTwins(members)) throw Refusal{Code::PARTY_SAME_DEVIL, "Two are of one kind."};
        // Looked up among the player's own before the first write; the defence keeps the
        // summoner's id, while the request names them in its own way.
        player.defence.summoner = ownSummoner(player, request.summoner)->id;
        // The list is stored as it was sent, not as the members found, so each devil keeps its
        // slot.
        player.defence.devils = request.devil;
        // Fills a short list up to the full number of slots. It can't cut anything off, as longer
        // ones were refused above.
        player.defence.devils.entries().resize(Ashgrove::Game::Party::slotCount);
    });
}

}  // namespace
}  // namespace GameServer::Arena

namespace GameServer {

void addArenaLobby(Server& server, Game& game) {
    game.onSeasonedPlayer.push_back(Arena::giveHistory);
    onHome(game, Arena::rewardSeason);
    onMap(game, [](Player& player, MapResponse& reply) { reply.pvp_season_end_ts = Arena::seasonEnd(*player.game); });
    Arena::addLists(server);
    Arena::addDefence(server);
}

}  // namespace GameServer
