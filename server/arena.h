#pragma once

#include "game/http/pvp/lists.h"
#include "game/http/pvp/records.h"
#include "game/http/shop/records.h"
#include "server/devils.h"

// The arena, by content/world/arena.json. A season is a week from Monday, on whose last day victories bring double.
namespace GameServer::Arena {

constexpr int fightCost = 1;  // PP
constexpr int firstPoints = 100;
constexpr int64_t clockSlack = 2000;  // milliseconds by which the client may believe that a time has come

struct Rival : Http::Pvp::SCRivalUser {
    Array<Http::Devil::SCDevilSimple> devils;
    int coins = 0, cp = 0;  // the CP for the first victory only
    int restMinutes = 0;    // after a defeat
    int fromLevel = 0;
    std::string lock;
    FIELDS_BEFORE(SCRivalUser, devils, coins, cp, restMinutes, fromLevel, lock)

    std::vector<DevilPointer> party() const;
};

// For ending a season on this place or a better one.
struct PlaceReward {
    int place = 0;
    Array<Http::Prize::SCPrize> rewards;
    FIELDS(place, rewards)
};

struct World {
    int updatePrice = 0, updateMinutes = 0;
    int coinsByTier = 0, coinsForDefending = 0;
    std::vector<int> points;     // of the made-up players, on a season's first day
    std::vector<int> champions;  // those of them who lead the seasons, in turn
    int championsPoints = 0;
    std::vector<Rival> rivals;
    std::map<int, Http::Prize::SCPrize> dailyGifts;  // by the number of the victory
    Array<Http::Pvp::SCReward> rewards;              // by tier
    std::vector<PlaceReward> placeRewards;           // the best place first
    Array<Http::Shop::SCProductItem> exchange;
    std::string newSeason, seasonReward, finalPlace;
    FIELDS(updatePrice, updateMinutes, coinsByTier, coinsForDefending, points, champions, championsPoints, rivals,
           dailyGifts, rewards, placeRewards, exchange, newSeason, seasonReward, finalPlace)
};
const World& worldOf(const Player& player);

// Somebody has fought the player's defence.
struct Attack {
    int64_t id = 0, time = 0;
    int attacker = 0;
    bool hasHeld = false;
    int revenge = Http::Pvp::SCLog::Open;
    FIELDS(id, time, attacker, hasHeld, revenge)
};

struct Standing {
    static constexpr const char* savedAs = "arena standing";
    struct Rivalry {
        int victories = 0;
        int64_t restsUntil = 0;
        FIELDS(victories, restsUntil)
    };

    int points = firstPoints;
    int season = 0;  // in which the player has last fought; 0 once it has been settled
    int day = 0, victories = 0;
    std::vector<int> opponents;
    int64_t freeUpdateTime = 0;
    std::map<int, Rivalry> rivals;
    std::vector<Attack> attacks;  // the newest first
    bool hasFreeFight = false;    // the tutorial's
    bool hasNews = false;
    int lastSeasonsPoints = -1;  // until they have been rewarded
    std::map<int, int> results;  // the points at the end of each season in which the player had fought
    int dayOfAttack = 0;         // unprovoked, or of the first visit
    FIELDS(points, season, day, victories, opponents, freeUpdateTime, rivals, attacks, hasFreeFight, hasNews,
           lastSeasonsPoints, results, dayOfAttack)
};
// As it is today: a past season has been closed, and yesterday's victories are forgotten.
Standing& standingOf(Player& player);
// The same, unless the arena isn't open to the player yet.
Standing& enter(Player& player);

int seasonOf(const Game& game);
int64_t seasonEnd(const Game& game);
int eventBonus(const Game& game);  // so many times the coins, or 0

int pointsOf(const Player& player);
// What they had when the season ended, or have by now. None for a real player who hasn't fought in it.
std::optional<int> resultOf(const Player& player, int season);
int tierOf(int points);
int coinsForBeating(const Player& other);

// These refuse one who can't be fought now.
const Player& opponentOf(const Player& player, int id);
const Rival& rivalOf(Player& player, int id);
Attack& attackToAvenge(Player& player, int64_t id);

void logAttack(Player& defender, int attacker, bool hasHeld);
// By a made-up player: the party with the higher levels wins.
void sufferAttack(Player& defender, const Player& attacker);

}  // namespace GameServer::Arena
