#pragma once

#include "game/features/devil/Duties.h"
#include "game/features/fusion/Chart.h"
#include "game/http/fusion/messages.h"

namespace Ashgrove::Game::Fusion {

using Uniqs = std::vector<int64_t>;

// A fusion that the player has in mind.
struct Plan {
    Uniqs uniqs;     // 0 for an ingredient that is missing
    int result = 0;  // its kind
    int cost = 0;    // magnetite
    int recipe = 0;  // 0 for two devils
};

// Three or four certain kinds that make a certain devil, and those of the player's that are meant for it.
struct Recipe {
    std::shared_ptr<const Http::Fusion::SCBDRecipe> BD;
    Uniqs uniqs;
    int mag = 0;  // after the facility's discount
};

// Why a devil can't be made yet: the key of a text, and what goes into it.
struct Limit {
    enum Kind { LevelCap, Level, Quest, Dungeon, Pictures, Facility } kind;
    std::string key, argument = {};
};

// Foresees what the player's devils can be fused into, what it costs, and what stands against it. All screens of a
// visit share one, and the server makes its own to judge by.
class Manager {
public:
    static constexpr int UNPAYABLE = 99'999'999;

    explicit Manager(const Http::Fusion::FusionResponse& reply,
                     const Common::Context::Master& master = Common::Context::master());

    const FusionChart& Chart() const { return chart_; }
    const auto& Facility() const { return terms_.facility; }
    const Devil::Duties& duties() const { return duties_; }
    int MaxDevilNum() const { return terms_.devil_max; }
    int getMagnetiteOwn() const { return terms_.magn_own; }
    bool isNewDevil(int id) const;

    // The stock

    const std::vector<DevilRef>& GetStock() const { return stock_; }
    DevilRef GetStockDevilUniq(int64_t uniq) const;
    std::vector<DevilRef> devilsOf(const Uniqs& uniqs) const;                 // those that it has
    std::vector<DevilRef> GetStockDevil(int id, int64_t excluded = 0) const;  // by their level
    // Those that the player misses least first; the second does so for a recipe.
    std::vector<DevilRef> inPickingOrder(int id, int64_t excluded = 0) const;
    std::vector<DevilRef> FindDevilsFromIdForMulti(int id) const;
    bool CanChange(int64_t uniq) const;  // there is another of its kind

    // What it can make

    const std::vector<Pair>& AllPair() const { return pairs_; }
    std::vector<int> SearchResult() const;
    std::vector<Pair> ReverseSearch(int result) const;
    const std::vector<Recipe>& GetRecipes() const { return recipes_; }
    const Recipe* GetRecipe(int id) const;
    void ResetRecipe(int id, int64_t from, int64_t to);

    // The result is 0 when nothing comes of the two. A tutorial's own devils fuse for nothing.
    Plan plan(int64_t uniqA, int64_t uniqB) const;
    Plan plan(const Pair& pair) const;  // of the first in picking order
    Plan plan(const Recipe& recipe) const;
    int getMagnetite(const SCDevil& a, const SCDevil& b) const;
    int GetArche(const Uniqs& uniqs) const;
    int GetResultExp(const Uniqs& uniqs) const;

    // What stands against it. Refusals are keys of texts, and empty when there is none.

    std::string refusal(const Plan& plan) const;
    // Of one devil, beside the one that is picked already, if any.
    std::string refusal(const SCDevil& devil, const SCDevil* partner) const;
    std::vector<Limit> limits(int result, int recipe = 0) const;
    bool FusionCheck(const Plan& plan) const { return refusal(plan).empty() && limits(plan.result).empty(); }

    // The server has agreed.
    void OnFusionExec(const Plan& plan, const DevilRef& result);

    const Array<int64_t>& lentDevils() const { return terms_.lent_devils; }
    bool isPractice(const Uniqs& uniqs) const;  // a tutorial has lent them all

private:
    void Search();
    void InitRecipe();
    int ofFacilityLevel(const Array<int>& values) const;
    int facilityLevel() const { return terms_.facility ? terms_.facility->level : 1; }

    Http::Fusion::FusionResponse terms_;
    Common::Context::Table<SCBD> kinds_;
    FusionChart chart_;
    Devil::Duties duties_;
    std::vector<DevilRef> stock_;
    std::vector<Pair> pairs_;
    std::vector<Recipe> recipes_;
};

}  // namespace Ashgrove::Game::Fusion
