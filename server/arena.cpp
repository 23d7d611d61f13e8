#include "server/arena.h"

#include "game/features/pvp/tiers.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Refusal.h"
#include "server/people.h"

namespace GameServer::Arena {
namespace {

constexpr int mondayOfSeasonZero = 20'436;  // by Clock::today
constexpr size_t mostAttacks = 20;

int daysLeftInSeason(const Game& game) { return 6 - (game.clock.today() - mondayOfSeasonZero) % 7; }

}  // namespace

std::vector<DevilPointer> Rival::party() const {
    std::vector<DevilPointer> members;
    for (const auto& devil : devils) members.push_back(makeDevil(devil.id, devil.lv));
    return members;
}

const World& worldOf(const Player& player) { return player.game->world<World>("arena", player.language); }

int seasonOf(const Game& game) { return (game.clock.today() - mondayOfSeasonZero) / 7; }
int64_t seasonEnd(const Game& game) { return game.clock.tomorrow() + daysLeftInSeason(game) * Clock::day; }
int eventBonus(const Game& game) { return daysLeftInSeason(game) == 0 ? 2 : 0; }

Standing& standingOf(Player& player) {
    Standing& standing = player.state<Standing>();
    const int today = player.game->clock.today();
    if (std::exchange(standing.day, today) != today) standing.victories = 0;
    if (standing.season != 0 && standing.season != seasonOf(*player.game)) {
        standing.season = 0;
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
    return standingOf(player);
}

int pointsOf(const Player& player) {
    if (findRealPlayer(*player.game, player.id)) return player.state<Standing>().points;
    const std::vector<int>& points = worldOf(player).points;
    return size_t(player.id - 1) < points.size() ? points[size_t(player.id - 1)] : firstPoints;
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
    attacks.insert(attacks.begin(), {.id = attacks.empty() ? 1 : attacks.front().id + 1,
                                     .time = defender.game->clock.now(),
                                     .attacker = attacker,
                                     .hasHeld = hasHeld,
                                     .revenge = hasHeld ? SCLog::Impossible : SCLog::Open});
    if (attacks.size() > mostAttacks) attacks.pop_back();
    if (hasHeld) defender.arenaCoins += worldOf(defender).coinsForDefending * std::max(eventBonus(*defender.game), 1);
}

}  // namespace GameServer::Arena
