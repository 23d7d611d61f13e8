/*
 * Looks up limits and levels in the master data that the current thread uses, by way of master()
 * and consts(). An index out of range is clamped to the list, and an empty list gives 0, so these
 * lookups also work before the data arrives. Summing up magatama effects needs no tables and works
 * on its arguments alone.
 */
#include "game/http/master/growth.h"

#include "game/http/const/records.h"
#include "game/http/define/Game.h"
#include "game/http/fusion/records.h"
#include "game/http/magatama/records.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Common::Context {

using Http::Magatama::SCBDMagatamaParam;
using Http::Magatama::SCMagatamaEffect;

namespace {

// The entry nearest to the index; 0 in an empty list.
int clamped(const Array<int>& list, int index) {
    return list.empty() ? 0 : list[size_t(std::clamp(index, 0, int(list.size()) - 1))];
}

// Empty before master data arrives.
const SCBDMagatamaParam& magatamaParam() {
    // Static, because callers get a reference that must outlive the call.
    static const SCBDMagatamaParam none;
    return master().magatamaParam ? *master().magatamaParam : none;
}

// Rarities 1 to 6 take lists 0 to 5, and higher ones share the last. A rarity under 1 gets the
// fallback.
Array<int> find(const SCBDMagatamaParam::ByRarity& lists, int rarity, const Array<int>& below = {}) {
    return rarity < 1 ? below : lists[size_t(std::min(rarity, 6) - 1)];
}

const Array<int> usualOpenLevels{3, 6, 9}, usualUpLevels{3, 6, 9, 12, 15};

}  // namespace

int GetUserMaxLevel() { return consts().user_max_lv; }

int GetSummonerMaxLevel(int smn_id) {
    const auto& summoner = FindSummoner(smn_id);
    return summoner ? summoner->max_lv : 0;
}

int GetDevilMaxLevel(int rarity) {
    const Array<int>& levels = consts().devil_max_lv;
    // A rarity beyond the list gets the first entry, not the last: with 5 entries, rarity 5 reads
    // index 4 but 6 reads index 0.
    return clamped(levels, rarity > int(levels.size()) ? 0 : rarity - 1);
}

int GetLevel(int exp) { return findLevel(master().devil_level, exp); }
// Counts the floors that exp has reached, which must ascend. With floors 0, 0, 100, 250 and exp
// 120 it passes three and returns 2, whose floor is 100. An empty list gives -1.
int findLevel(const Array<int>& floors, int exp) {
    int level = 0;
    while (level < int(floors.size()) && floors[size_t(level)] <= exp) ++level;
    return level - 1;
}

int GetExpFloor(int level) { return clamped(master().devil_level, level); }

int GetMagatamaMaxLevel(int rarity) { return clamped(magatamaParam().max_lv, rarity); }
int GetMagatamaTrueUpgradeLevel(int rarity) { return clamped(magatamaParam().true_enhance_lv, rarity); }

bool IsMagatamaTrueUpgrade(int rarity, int level) {
    const int luckyLevel = GetMagatamaTrueUpgradeLevel(rarity);
    // With a lucky level of 10 this holds from level 9 on.
    return luckyLevel != 0 && level + 1 >= luckyLevel;
}

int GetMagatamaTrueUpgradeProbability(int rarity, int lv) {
    return clamped(find(magatamaParam().true_upgrade_prob, rarity), lv);
}

int GetMagatamaEffectOpenLevel(int rarity, int slot) {
    const Array<int> levels = find(magatamaParam().option_open_lv, rarity, usualOpenLevels);
    const int option = slot - Server::Define::Game::MAGATAMA_EFFECT_SLOT_OPT1;
    return option >= 0 && option < std::min(3, int(levels.size())) ? levels[size_t(option)] : 0;
}

Array<int> GetMatamaEffectOptionUpLevel(int rarity) {
    return find(magatamaParam().option_up_lv, rarity, usualUpLevels);
}

Array<int> GetMatamaEffectSubUpLevel(int rarity) { return find(magatamaParam().subparam_up_lv, rarity, usualUpLevels); }

// The first effect of a type is copied whole; later ones add only their val.
void CalcMagatamaEffectValue(std::vector<SCMagatamaEffect>& totals, const Array<SCMagatamaEffect>& effects) {
    for (const SCMagatamaEffect& effect : effects) {
        const auto total = std::ranges::find(totals, effect.type, &SCMagatamaEffect::type);
        if (total != totals.end())
            total->val += effect.val;
        else
            totals.push_back(effect);
    }
    std::ranges::stable_sort(totals, {}, &SCMagatamaEffect::type);
}

std::vector<int> GetMultiFusionRecipes() {
    std::vector<int> ids;
    for (const Http::Fusion::SCBDRecipe& recipe : master().fusion_recipe) ids.push_back(recipe.id);
    return ids;
}

}  // namespace Ashgrove::Common::Context
