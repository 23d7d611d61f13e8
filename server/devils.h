#pragma once

#include "server/Player.h"

// The box of devils, and the stones that they wear.
namespace GameServer {

using DevilPointer = std::shared_ptr<Http::Devil::SCDevil>;
using StonePointer = std::shared_ptr<Http::Magatama::SCMagatama>;

struct StoneLesson {
    static constexpr const char* savedAs = "stone_lesson";
    int64_t stone = 0;
    FIELDS(stone)
};

constexpr float awakenBonus = 1.1f;  // times an awakened devil's values

// Nobody's yet, so without a uniq. Refuses a kind that there isn't.
DevilPointer makeDevil(int kind, int level = 1, int archetype = 0);
// Works out its values anew, after a change of its level, rarity, awakening or stones.
void refresh(Http::Devil::SCDevil& devil);
// One of an older save gets the skills and values that it would have if it were made now.
void renewAwakening(Http::Devil::SCDevil& devil);
// Up to the top level of its rarity.
void gainExp(Http::Devil::SCDevil& devil, int exp);
// A copy that shares nothing with it.
DevilPointer copyOf(const Http::Devil::SCDevil& devil);
std::shared_ptr<Http::Devil::SCDevilSimple> inShort(const Http::Devil::SCDevil& devil);

bool isBoxFull(const Player& player);
// Into the box, full or not, and into the compendium.
DevilPointer addDevil(Player& player, DevilPointer devil);
// Out of the box, the parties, the defence and the dispatch; its stones go back to the stock.
void removeDevil(Player& player, int64_t uniq);
DevilPointer findDevil(const Player& player, int64_t uniq);  // none when it isn't the player's, nor lent to them
DevilPointer heldDevil(const Player& player, int64_t uniq);  // refuses such a one
// For what a message works with. These refuse what isn't the player's, and a devil that is named twice. One that was
// lent is the player's from then on. Zeros in a list are passed over.
DevilPointer ownDevil(Player& player, int64_t uniq);
std::vector<DevilPointer> ownDevils(Player& player, const Array<int64_t>& uniqs);
std::shared_ptr<Http::Devil::SCCapacityUp> nextCapacity(const Player& player);

// Refuses a number that no party has.
Http::Party::SCParty& ownParty(const Player& player, int number);
Http::Party::SCParty& leaderParty(const Player& player);
std::vector<DevilPointer> membersOf(const Player& player, const Http::Party::SCParty& party);
// That the best party of all their devils would have reached: the level of the fourth.
int partyLevelOf(const Player& player);
// The devils that stand in any party, or in one that is in the gate dungeon.
Array<int64_t> devilsInParties(const Player& player);
Array<int64_t> devilsInDungeon(const Player& player);

// Into the stock, full or not, marked as new.
StonePointer addStone(Player& player, int kind, int level = 1);
// Says whether it was there.
bool takeFromStock(Player& player, const StonePointer& stone);
// Works out its effects and its price anew, after a change of its level.
void refresh(Http::Magatama::SCMagatama& stone);
// The one that the lesson on stones has lent, which takes no room until that is through; 0 when there is none.
int64_t lentStone(const Player& player);
int roomForStones(const Player& player);
bool isStoneStockFull(const Player& player);
// In the stock or on a devil; refuses one that isn't the player's.
StonePointer ownStone(const Player& player, int64_t uniq);

}  // namespace GameServer
