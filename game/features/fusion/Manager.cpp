/*
 * Answers a visit's questions about fusion from one server reply and the master data. The
 * constructor copies the stock, then Search() lists the pairs it can form and InitRecipe() fills
 * the recipes' slots. Screens turn a pair, a recipe or two devils into a Plan, and refusal() and
 * limits() tell what stands against it. After a fusion OnFusionExec() changes the stock and runs
 * both steps again, since pairs_ and the slots are derived from it.
 */
#include "game/features/fusion/Manager.h"

#include <algorithm>
#include <cmath>

#include "game/common/numbers/Number.h"

namespace Ashgrove::Game::Fusion {

using Devil::Duty;

namespace {

bool lists(const Array<int>& ids, int id) { return std::ranges::count(ids, id) > 0; }

}  // namespace

Manager::Manager(const Http::Fusion::FusionResponse& reply, const Common::Context::Master& master)
    : terms_(reply),
      kinds_(master.devil),
      chart_(master, reply.limit_invalid),
      duties_(Devil::Duties::of(reply)),
      stock_(reply.stock.present()) {
    // Takes the first recipe with this id that has three or four ingredients; an id without one is
    // passed over.
    const auto offer = [&](int id) {
        for (size_t i = 0; i < master.fusion_recipe.size(); ++i) {
            const auto& recipe = master.fusion_recipe[i];
            if (recipe && recipe->id == id && (recipe->ingr_id.size() == 3 || recipe->ingr_id.size() == 4))
                return recipes_.push_back({recipe, {}});
        }
    };
    for (const int id : reply.recipe) offer(id);
    // With no list in the reply, the recipes of the master data are offered instead.
    if (!reply.recipe)
        for (const auto& recipe : master.fusion_recipe) offer(recipe.id);
    Search();
    InitRecipe();
}

// Without a list of the devils obtained so far, none counts as new.
bool Manager::isNewDevil(int id) const { return terms_.get_devil && !lists(terms_.get_devil, id); }

bool Manager::isPractice(const Uniqs& uniqs) const {
    // A missing ingredient, which is 0, rules practice out.
    return std::ranges::all_of(
        uniqs, [this](int64_t uniq) { return uniq != 0 && std::ranges::count(terms_.tut_ingr_devils, uniq) > 0; });
}

int Manager::ofFacilityLevel(const Array<int>& values) const {
    if (!terms_.facility || values.empty()) return 0;
    // Level 1 takes the first value, and a level beyond the list takes the last: with three
    // values, level 5 gets the third.
    return values[size_t(std::clamp(facilityLevel(), 1, int(values.size())) - 1)];
}

// The stock

DevilRef Manager::GetStockDevilUniq(int64_t uniq) const {
    const auto found = std::ranges::find(stock_, uniq, &SCDevil::uniq);
    return found == stock_.end() ? nullptr : *found;
}

// Unknown ids are dropped, so the answer can be shorter than the question; refusal() detects
// missing ingredients by that.
std::vector<DevilRef> Manager::devilsOf(const Uniqs& uniqs) const {
    std::vector<DevilRef> devils;
    for (const int64_t uniq : uniqs)
        if (const DevilRef devil = GetStockDevilUniq(uniq)) devils.push_back(devil);
    return devils;
}

std::vector<DevilRef> Manager::GetStockDevil(int id, int64_t excluded) const {
    std::vector<DevilRef> devils;
    for (const DevilRef& devil : stock_)
        if (devil->id == id && devil->uniq != excluded) devils.push_back(devil);
    std::ranges::stable_sort(devils, {}, &SCDevil::lv);
    return devils;
}

std::vector<DevilRef> Manager::inPickingOrder(int id, int64_t excluded) const {
    auto devils = GetStockDevil(id, excluded);
    // False sorts before true, so free devils come first, then those without is_lck, then those
    // with an arc. The sort is stable, so the lower level from GetStockDevil() settles what is
    // still equal.
    std::ranges::stable_sort(devils, {}, [this](const DevilRef& devil) {
        const bool isBlocked = duties_.first(*devil, {Duty::Dungeon, Duty::Defence, Duty::Helper}).has_value();
        return std::tuple(isBlocked, devil->is_lck, devil->arc == 0, devil->rarity);
    });
    return devils;
}

std::vector<DevilRef> Manager::FindDevilsFromIdForMulti(int id) const {
    auto devils = GetStockDevil(id);
    // Here devils without an arc come first, the reverse of inPickingOrder(); InitRecipe() depends
    // on that.
    std::ranges::stable_sort(devils, {}, [this](const DevilRef& devil) {
        return std::tuple(devil->arc != 0, devil->is_lck, duties_.has(*devil, Duty::Helper),
                          duties_.has(*devil, Duty::Dungeon), devil->rarity);
    });
    return devils;
}

bool Manager::CanChange(int64_t uniq) const {
    const DevilRef devil = GetStockDevilUniq(uniq);
    return devil && std::ranges::count(stock_, devil->id, &SCDevil::id) > 1;
}

void Manager::OnFusionExec(const Plan& plan, const DevilRef& result) {
    std::erase_if(stock_, [&](const DevilRef& devil) { return std::ranges::count(plan.uniqs, devil->uniq) > 0; });
    stock_.push_back(result);
    // The test also keeps an id from being entered twice.
    if (isNewDevil(result->id)) terms_.get_devil.entries().push_back(result->id);
    terms_.magn_own = std::max(terms_.magn_own - plan.cost, 0);
    Search();
    // This fills the slots afresh, so choices made through ResetRecipe() are lost.
    InitRecipe();
}

// What it can make

void Manager::Search() {
    std::vector<int> ids;
    // Repeated ids are passed on as they are, since the chart needs them to pair a kind with
    // itself.
    for (const DevilRef& devil : stock_) ids.push_back(devil->id);
    pairs_ = chart_.Search(std::move(ids));
}

std::vector<int> Manager::SearchResult() const {
    std::vector<int> results;
    for (const Pair& pair : pairs_)
        if (results.empty() || results.back() != pair.res) results.push_back(pair.res);
    return results;
}

std::vector<Pair> Manager::ReverseSearch(int result) const {
    std::vector<Pair> pairs;
    for (const Pair& pair : pairs_)
        if (pair.res == result) pairs.push_back(pair);
    return pairs;
}

void Manager::InitRecipe() {
    for (Recipe& recipe : recipes_) {
        recipe.mag = Utility::Number::discounted(recipe.BD->mag, {ofFacilityLevel(terms_.mag_disc_per)});
        recipe.uniqs.clear();
        for (const int id : recipe.BD->ingr_id) {
            const auto devils = FindDevilsFromIdForMulti(id);
            // If even the first has an arc, they all do, and the slot stays 0 for the player to
            // fill.
            recipe.uniqs.push_back(!devils.empty() && devils[0]->arc == 0 ? devils[0]->uniq : 0);
        }
    }
}

const Recipe* Manager::GetRecipe(int id) const {
    const auto found = std::ranges::find(recipes_, id, [](const Recipe& recipe) { return recipe.BD->id; });
    return found == recipes_.end() ? nullptr : &*found;
}

// Only the first slot that holds from is changed, so a from of 0 fills the first empty one.
void Manager::ResetRecipe(int id, int64_t from, int64_t to) {
    for (Recipe& recipe : recipes_)
        if (const auto slot = std::ranges::find(recipe.uniqs, from); recipe.BD->id == id && slot != recipe.uniqs.end())
            *slot = to;
}

Plan Manager::plan(int64_t uniqA, int64_t uniqB) const {
    const DevilRef a = GetStockDevilUniq(uniqA), b = GetStockDevilUniq(uniqB);
    const SCBD* result = a && b ? chart_.Fusion(a->id, b->id) : nullptr;
    // Result and cost stay 0, both for a devil that isn't in the stock and for two that make
    // nothing.
    if (!result) return {{uniqA, uniqB}};
    return {{uniqA, uniqB}, result->id, isPractice({uniqA, uniqB}) ? 0 : getMagnetite(*a, *b)};
}

Plan Manager::plan(const Pair& pair) const {
    // The first is excluded from the second choice, so a pair of one kind gets two different
    // devils. at(0) throws when there is none, so the pair must come from the present pairs_,
    // which hold such a pair only if two are owned.
    const int64_t first = inPickingOrder(pair.a).at(0)->uniq;
    return plan(first, inPickingOrder(pair.b, first).at(0)->uniq);
}

Plan Manager::plan(const Recipe& recipe) const { return {recipe.uniqs, recipe.BD->res_id, recipe.mag, recipe.BD->id}; }

// The cost is a base, by the parents' mean rarity and the result's own, plus an amount for each
// grade that the result lies above the parents' mean.
int Manager::getMagnetite(const SCDevil& first, const SCDevil& second) const {
    const SCBD* result = chart_.Fusion(first.id, second.id);
    if (!result || !terms_.mag_tbl) return UNPAYABLE;
    // Fusion() has found both ids in a table from the same master data, so these lookups succeed.
    const SCBD &a = *kinds_.find(first.id), &b = *kinds_.find(second.id);

    int base = 0;
    const float rarity = std::max(float(a.rarity + b.rarity) * 0.5f, 0.0f);
    for (const auto& row : terms_.mag_tbl) {
        // Means are fractions such as 3.5, so they are matched with a tolerance; they lie half a
        // step apart, so it can't confuse two of them.
        if (std::abs(row.material_avg - rarity) >= 0.1f) continue;
        if (size_t(result->rarity) >= row.tgt_rarity.size()) return UNPAYABLE;
        base = row.tgt_rarity[size_t(result->rarity)];
        break;
    }
    float perGrade = 0;
    // The last threshold reached decides, so the thresholds have to be in ascending order.
    for (size_t i = 0; i < std::min(terms_.result_grad_thr.size(), terms_.result_grad_val.size()); ++i)
        if (result->grade >= terms_.result_grad_thr[i]) perGrade = terms_.result_grad_val[i];
    // With base 100, 20 per grade, parents of grades 10 and 15 and a result of 14, this is 100 +
    // 20 * 1.5 = 130.
    return base + int(perGrade * (float(result->grade) - float(a.grade + b.grade) * 0.5f));
}

int Manager::GetArche(const Uniqs& uniqs) const {
    for (const DevilRef& devil : devilsOf(uniqs))
        if (devil->arc != 0) return devil->arc;
    return 0;
}

int Manager::GetResultExp(const Uniqs& uniqs) const {
    int64_t sum = 0;
    for (const DevilRef& devil : devilsOf(uniqs)) sum += devil->exp;
    // The facility's value is a percentage of the ingredients' summed experience, and without a
    // facility the result is 0.
    return int(float(sum) * float(ofFacilityLevel(terms_.exp_bonus_per)) * 0.01f);
}

// What stands against it

std::string Manager::refusal(const Plan& plan) const {
    const auto devils = devilsOf(plan.uniqs);
    // Both a missing devil and one that is used twice make the set smaller than the plan.
    if (std::set(devils.begin(), devils.end()).size() != plan.uniqs.size()) return "fusion_select_devil";
    // The duties form the outer loop, so a lock on any ingredient is reported before another one's
    // lesser duty.
    for (const Duty duty : {Duty::Lock, Duty::Helper, Duty::Dungeon, Duty::Defence})
        for (const DevilRef& devil : devils)
            if (duties_.has(*devil, duty)) return duties_.refusal(*devil, "fusion_because_", {duty});
    const auto archetypes = std::ranges::count_if(devils, [](const DevilRef& devil) { return devil->arc != 0; });
    // Two devils may include one with an arc, a recipe none.
    if (archetypes > (devils.size() == 2 ? 1 : 0)) return "fusion_because_premium";
    return getMagnetiteOwn() < plan.cost ? "fusion_not_enough_mag" : "";
}

std::string Manager::refusal(const SCDevil& devil, const SCDevil* partner) const {
    // What concerns the devil alone is checked first, so it is reported even when no partner is
    // picked yet.
    const auto duty =
        duties_.refusal(devil, "fusion_because_", {Duty::Lock, Duty::Helper, Duty::Dungeon, Duty::Defence});
    if (!duty.empty()) return duty;
    if (const auto& kind = kinds_.find(devil.id); kind && kind->ingr_disable) return "fusion_because_ingr_disable";
    if (!partner) return {};
    if (devil.arc != 0 && partner->arc != 0) return "fusion_because_premium";
    return chart_.Fusion(devil.id, partner->id) ? "" : "fusion_because_notfound";
}

std::vector<Limit> Manager::limits(int result, int recipe) const {
    const auto& kind = kinds_.find(result);
    if (!kind) return {};
    std::vector<Limit> limits;
    // The level cap takes the place of the plain level limit; the others add up, so several can be
    // returned. The facility's counts only when a known recipe is given.
    if (lists(terms_.limit_level_cap, result))
        limits.push_back({Limit::LevelCap, "fusion_because_limit_level_cap"});
    else if (lists(terms_.limit_level, result))
        limits.push_back({Limit::Level, "fusion_because_limit_level", std::to_string(kind->fusion_limit_level)});
    if (lists(terms_.limit_quest, result))
        limits.push_back({Limit::Quest, "fusion_because_limit_quest", kind->fusion_limit_str});
    if (lists(terms_.limit_dungeon, result))
        limits.push_back({Limit::Dungeon, "fusion_because_limit_dungeon", kind->fusion_limit_str});
    if (lists(terms_.limit_pict, result))
        limits.push_back({Limit::Pictures, "fusion_because_limit_pict", kind->fusion_limit_str});
    if (const Recipe* known = GetRecipe(recipe); known && facilityLevel() < known->BD->fac_lv)
        limits.push_back({Limit::Facility, "fusion_because_limit_recipe_", std::to_string(known->BD->fac_lv)});
    return limits;
}

}  // namespace Ashgrove::Game::Fusion
