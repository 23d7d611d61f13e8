/*
 * Keeps each player's standing in the weekly arena and decides who may be fought. Whatever needs a
 * real player's standing gets it through standingOf(), which first brings it up to date with the
 * clock, so nobody has to close seasons on a timer. Made-up players have no such standing: their
 * points are computed from the world's lists, the season and the weekday. enter() also makes up
 * for the time away with an attack, which goes through sufferAttack() into the log.
 */
#include "server/arena.h"

#include <numeric>

#include "game/features/pvp/tiers.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Refusal.h"
#include "server/people.h"

namespace GameServer::Arena {
namespace {

// Weeks are counted from this day, so it has to be a Monday in the clock's numbering of days.
constexpr int mondayOfSeasonZero = 20'436;  // by Clock::today
constexpr size_t mostAttacks = 20;
constexpr int nearestAttackers = 3;

// 6 on Monday and 0 on Sunday: day 20,439 is three days after the first Monday, which leaves 3.
int daysLeftInSeason(const Game& game) { return 6 - (game.clock.today() - mondayOfSeasonZero) % 7; }

// One of those whose points are nearest to the player's.
const Player& drawAttacker(const Player& player) {
    auto others = madeUpPlayers(*player.game, player.language);
    // The sort is stable, so players equally far away keep their order. The list holds pointers,
    // so the player returned outlives it.
    std::ranges::stable_sort(others, {},
                             [&](const Player* one) { return std::abs(pointsOf(*one) - pointsOf(player)); });
    return *others[size_t(player.game->roll(nearestAttackers))];
}

}  // namespace

std::vector<DevilPointer> Rival::party() const {
    std::vector<DevilPointer> members;
    for (const auto& devil : devils) members.push_back(makeDevil(devil.id, devil.lv));
    return members;
}

const World& worldOf(const Player& player) { return player.game->world<World>("arena", player.language); }

int seasonOf(const Game& game) { return (game.clock.today() - mondayOfSeasonZero) / 7; }
// On the last day no days are left, and the season ends when tomorrow begins.
int64_t seasonEnd(const Game& game) { return game.clock.tomorrow() + daysLeftInSeason(game) * Clock::day; }
int eventBonus(const Game& game) { return daysLeftInSeason(game) == 0 ? 2 : 0; }

Standing& standingOf(Player& player) {
    Standing& standing = player.state<Standing>();
    const int today = player.game->clock.today();
    // The exchange stores today and compares the day that was there before, so the victories are
    // cleared once a day.
    if (std::exchange(standing.day, today) != today) standing.victories = 0;
    // One season ends after the other has been rewarded.
    if (standing.season != 0 && standing.season != seasonOf(*player.game) && standing.lastSeasonsPoints < 0) {
        // Setting the season to 0 keeps it from being closed twice. With 300 points, 300 go into
        // the results and wait for their reward, and the next season starts with (300 + 100) / 2 =
        // 200.
        standing.results[std::exchange(standing.season, 0)] = standing.points;
        standing.hasNews = true;
        standing.lastSeasonsPoints = std::exchange(standing.points, (standing.points + firstPoints) / 2);
    }
    return standing;
}

Standing& enter(Player& player) {
    if (player.locks.contains(Ashgrove::Server::Define::LockMenu::PVP))
        throw Refusal{Code::PVP_CANNOT_FIGHT, "The arena is closed."};
    // The defenders may all have been given up before it opened.
    if (membersOf(player, player.defence).empty()) player.defence.devils = player.parties[0]->devils;
    Standing& standing = standingOf(player);
    const Clock& clock = player.game->clock;
    // The day is 0 on the first visit, which therefore brings no attack. Later there is one on the
    // first visit of a day, however many days were missed.
    const int lastDay = std::exchange(standing.dayOfAttack, clock.today());
    if (lastDay != 0 && lastDay != clock.today()) {
        sufferAttack(player, drawAttacker(player));
        // Earlier today, while the player was away
        standing.attacks.front().time = std::midpoint(clock.tomorrow() - Clock::day, clock.now());
    }
    return standing;
}

int pointsOf(const Player& player) {
    // The real player is looked up again because standingOf() may change the standing and this one
    // is const. For made-up players resultOf() always has a value.
    Player* real = findRealPlayer(*player.game, player.id);
    return real ? standingOf(*real).points : resultOf(player, seasonOf(*player.game)).value();
}

// Made-up players win a little every day, up to half as much again.
std::optional<int> resultOf(const Player& player, int season) {
    if (Player* real = findRealPlayer(*player.game, player.id)) {
        const Standing& standing = standingOf(*real);
        if (standing.season == season) return standing.points;
        const auto result = standing.results.find(season);
        return result == standing.results.end() ? std::nullopt : std::optional(result->second);
    }
    const World& world = worldOf(player);
    const bool leads = world.champions[size_t(season) % world.champions.size()] == player.id;
    const size_t place = size_t(player.id - 1);
    const int points = leads ? world.championsPoints : place < world.points.size() ? world.points[place] : firstPoints;
    // A past season counts as complete. With 200 points at the start, a made-up player has 200 +
    // 200 * 3 / 12 = 250 on Thursday and 300 at the end.
    const int daysLeft = season == seasonOf(*player.game) ? daysLeftInSeason(*player.game) : 0;
    return points + points * (6 - daysLeft) / 12;
}

int tierOf(int points) { return Ashgrove::Game::Pvp::tierAt(points); }

int coinsForBeating(const Player& other) { return worldOf(other).coinsByTier * tierOf(pointsOf(other)); }

const Player& opponentOf(const Player& player, int id) {
    const Player* opponent = id > 0 ? findPlayer(player, id) : nullptr;
    if (!opponent || opponent == &player) throw Refusal{Code::PVP_NO_OPPONENT, "There is no such opponent."};
    if (membersOf(*opponent, opponent->defence).empty())
        throw Refusal{Code::PVP_NOT_FIND_ENEMY_PARTY, "Nobody defends them."};
    return *opponent;
}

const Rival& rivalOf(Player& player, int id) {
    const auto& rivals = worldOf(player).rivals;
    const auto rival = std::ranges::find(rivals, id, &Rival::id);
    if (rival == rivals.end()) throw Refusal{Code::PVP_NO_OPPONENT, "There is no such rival."};
    if (player.level < rival->fromLevel) throw Refusal{Code::PVP_CANNOT_FIGHT_THIS_ENEMY_YET, "Not on this level."};
    // The id is known to be a rival's by now, so the entry that the brackets may create is a valid
    // one. A new entry rests until 0, which means not at all.
    if (standingOf(player).rivals[id].restsUntil > player.game->clock.now() + clockSlack)
        throw Refusal{Code::PVP_CANNOT_FIGHT_WITHOUT_LONG_TIME, "This rival is resting."};
    return *rival;
}

Attack& attackToAvenge(Player& player, int64_t id) {
    auto& attacks = standingOf(player).attacks;
    const auto attack = std::ranges::find(attacks, id, &Attack::id);
    if (attack == attacks.end() || attack->revenge != Http::Pvp::SCLog::Open)
        throw Refusal{Code::PVP_NO_ATTACKED_LOGS, "There is nothing to avenge."};
    return *attack;
}

void logAttack(Player& defender, int attacker, bool hasHeld) {
    using Http::Pvp::SCLog;
    auto& attacks = standingOf(defender).attacks;
    // The newest attack is in front and has the highest id, so ids keep rising even after the
    // oldest entries are dropped.
    attacks.insert(attacks.begin(), {.id = attacks.empty() ? 1 : attacks.front().id + 1,
                                     .time = defender.game->clock.now(),
                                     .attacker = attacker,
                                     .hasHeld = hasHeld,
                                     .revenge = hasHeld ? SCLog::Impossible : SCLog::Open});
    if (attacks.size() > mostAttacks) attacks.pop_back();
    // The bonus is 0 on ordinary days, which must still pay the coins once.
    if (hasHeld) defender.arenaCoins += worldOf(defender).coinsForDefending * std::max(eventBonus(*defender.game), 1);
}

void sufferAttack(Player& defender, const Player& attacker) {
    const auto strength = [](const Player& one) {
        int levels = 0;
        for (const DevilPointer& devil : membersOf(one, one.defence)) levels += devil->lv;
        return levels;
    };
    // On equal levels the defender holds.
    logAttack(defender, attacker.id, strength(defender) >= strength(attacker));
}

}  // namespace GameServer::Arena
