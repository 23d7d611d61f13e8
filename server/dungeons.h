#pragma once

#include "game/features/dungeon/plan.h"
#include "game/features/dungeon/rules.h"
#include "game/http/dungeon/messages.h"
#include "game/http/map/records.h"
#include "server/battles.h"

// The gate dungeon: its world, and a player's run through it.
namespace GameServer {

// For the home screen and the map. It also ends a run whose time is up.
std::shared_ptr<Http::Map::SCGateDungeon> gateDungeon(Player& player);

namespace Gate {

namespace Rules = Ashgrove::Game::Dungeon;
namespace Flag = Rules::MapUnitFlag;
using namespace Http::Dungeon;
using Http::Prize::SCPrize;

// content/world/dungeon.json
struct World {
    struct Story {
        int x = 0, y = 0;
        std::string path;
        FIELDS(x, y, path)
    };
    struct Floor {
        int num = 0;  // 0 is the tutorial dungeon's
        std::vector<std::string> plan;
        int dir = 0;  // at the start
        std::vector<Story> stories;
        std::vector<SCPrize> drops;  // in turn
        std::vector<int> battles;    // among the encounters, of which each battle is one
        int boss = 0;
        std::vector<std::string> news;
        FIELDS(num, plan, dir, stories, drops, battles, boss, news)
    };
    struct Rival {
        int player = 0;  // a made-up one
        int64_t damage = 0;
        FIELDS(player, damage)
    };

    SCFloorContext rules;  // what all runs have in common
    SCDungeon dungeon, tutorial;
    Array<SCMoonAge> moon;
    std::vector<Floor> floors;
    std::vector<Encounter> encounters;
    int gatekeeper = 0, soul = 0;  // among these; a soul's enemies are its player's
    std::vector<Rival> rivals;     // against the gatekeeper; the souls are the first one's
    SCGDRanking ranking;           // its rewards
    SCSocialBoxInfo box;           // when nobody has tried it
    int boxGrowth = 0, boxMiss = 0, poison = 0;
    int eventPoints = 0;  // that a party has at most while there is an event for it
    Http::Battle::GateKeeperSupportDamageResponse supporters;
    FIELDS(rules, dungeon, tutorial, moon, floors, encounters, gatekeeper, soul, rivals, ranking, box, boxGrowth,
           boxMiss, poison, eventPoints, supporters)
};
const World& worldOf(const Player& player);

struct Progress {
    static constexpr const char* savedAs = "dungeon progress";
    int reached = 1;
    std::set<int> cleared;
    FIELDS(reached, cleared)
};

struct Run {
    static constexpr const char* savedAs = "dungeon run";
    int64_t end = 0;  // of the opening in which it began, or `never`; 0 when there is no run
    bool isTutorial = false;
    int main = 0, sub = 0;
    int floor = 0, pos = 0, dir = 0, dp = 0;
    int dpAtFirst = 0;  // which is also the most that it can have again, whatever day begins meanwhile
    std::vector<int64_t> words;
    int telling = -1;  // the cell whose story the player is hearing; told again if the client was closed meanwhile
    bool healUsed = false, wasHelped = false;
    int drops = 0, newsTold = 0;  // on this floor
    bool toldOfFall = false;      // of its gatekeeper's
    std::map<int64_t, int> hp;    // a devil that isn't listed has all
    float damageCut = 0;          // percent, by the skills of who was alive when the client was last sent the run
    Encounter cutOff;             // the fight in which the client was closed; without waves there is none
    int gatekeeper = 0;           // that the party has fought last, by how many fell before it
    bool hadHurtIt = false;       // the player, before that fight
    FIELDS(end, isTutorial, main, sub, floor, pos, dir, dp, dpAtFirst, words, telling, healUsed, wasHelped, drops,
           newsTold, toldOfFall, hp, damageCut, cutOff, gatekeeper, hadHurtIt)

    bool has(int64_t bits) const { return (words[size_t(pos)] & bits) != 0; }
};

// What has been done to the gatekeeper: by one player, and in the game's state by all.
struct GatekeeperDamage {
    static constexpr const char* savedAs = "gatekeeper damage";
    int64_t sum = 0;
    int fallen = 0;         // how many there were before this one
    bool isRanked = false;  // the player has had what their rank brings
    int rankedOn = 0;       // the day on which they had it last, from this gatekeeper or one before
    FIELDS(sum, fallen, isRanked, rankedOn)
};
int64_t ownGatekeeperDamage(const Player& player);
int gatekeeperStrength(const Player& player);  // all that it has to lose
bool hasGatekeeperFallen(const Player& player);
// That the player fights, or has fought last. Others may have felled it meanwhile, and the next may have come.
bool isGatekeeperThere(const Player& player);
// Sends what the ranking promises: for the player's first damage, and to everybody once it has fallen. What is done to
// one that is no longer there isn't counted.
void hurtGatekeeper(Player& player, int64_t damage);
// Everybody who has hurt it, made-up players too, the strongest first.
std::vector<std::pair<int64_t, const Player*>> gatekeeperRanking(const Player& player);

constexpr int64_t never = INT64_MAX;
// Whether the tutorial dungeon is still to come. The gate never closes for its pupils.
bool isPupil(const Player& player);
// These refuse when the dungeon is closed, and when the player has no run.
int64_t closingTime(const Player& player);
Run& runOf(const Player& player);
void beginRun(Player& player, int floor, int main, int sub);
void enterFloor(Player& player, int floor);
void endRun(Player& player);
// What the first time brings, which is still to be given; none after that.
std::shared_ptr<SCPrize> clearFloor(Player& player);

const World::Floor& floorOf(const Player& player);
std::shared_ptr<SCMoon> moonOf(const Player& player);
std::shared_ptr<SCDungeon> dungeonOf(const Player& player, bool isTutorial, int64_t end);
// The run as the client and the rules know it; and what the rules have made of that.
std::shared_ptr<SCFloorContext> contextOf(const Player& player);
void keep(Run& run, const SCFloorContext& context);
// For the client, which goes by the party's skills of this moment until it is sent the next one.
std::shared_ptr<SCFloorContext> contextToSend(Player& player);

// The player whose souls lie about, and who sets the player's own free.
const Player& strangerOf(const Player& player);
Array<SCSocialBattleSymbol> soulsOf(const Player& player);
// The kind of devil, of their party, whose soul lies there; and the fight for the one where the player's party stands.
int soulAt(const Player& player, int pos);
Encounter soulFight(const Player& player);

}  // namespace Gate
}  // namespace GameServer
