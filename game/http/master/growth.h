#pragma once

#include <vector>

#include "framework/common/Array.h"

namespace Ashgrove::Http::Magatama {
struct SCMagatamaEffect;
}

// How far players, devils, summoners and magatama can grow, by the server's tables.
namespace Ashgrove::Common::Context {

using ZORNFW::Common::Array;

int GetUserMaxLevel();
int GetSummonerMaxLevel(int smn_id);
int GetDevilMaxLevel(int rarity);

// The level of a devil with this much experience, and the experience at which a level begins.
int GetLevel(int exp);
int findLevel(const Array<int>& floors, int exp);  // by another table than the client's
int GetExpFloor(int level);

int GetMagatamaMaxLevel(int rarity);
// The level that takes luck to reach; 0 when there is none.
int GetMagatamaTrueUpgradeLevel(int rarity);
// Whether the next level takes luck, and how much of it the player has.
bool IsMagatamaTrueUpgrade(int rarity, int level);
int GetMagatamaTrueUpgradeProbability(int rarity, int lv);

// The level at which the option in this slot opens; 0 for the main and the sub effect, which are always there.
int GetMagatamaEffectOpenLevel(int rarity, int slot);
// The levels at which the options and the sub effect get better.
Array<int> GetMatamaEffectOptionUpLevel(int rarity);
Array<int> GetMatamaEffectSubUpLevel(int rarity);

// Adds effects to the totals by their type, which stay in the order of the types.
void CalcMagatamaEffectValue(std::vector<Http::Magatama::SCMagatamaEffect>& totals,
                             const Array<Http::Magatama::SCMagatamaEffect>& effects);

std::vector<int> GetMultiFusionRecipes();

}  // namespace Ashgrove::Common::Context
