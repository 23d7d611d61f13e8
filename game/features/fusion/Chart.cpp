/*
 * Works out which kind two kinds of devil make. The constructor sorts the possible results into
 * ranked_ and builds a ladder for each race from it, so that rankOf() needs one look at the race
 * table and one at a ladder. Fusion() asks it about one pair, Search() about all that the given
 * ids can form.
 */
#include "game/features/fusion/Chart.h"

#include <algorithm>
#include <numeric>

namespace Ashgrove::Game::Fusion {

FusionChart::FusionChart(const Common::Context::Master& master, const Array<int>& excluded) : kinds_(master.devil) {
    if (const auto& chart = master.fusion_chart) {
        size_ = chart->size;
        tbl_.assign(chart->tbl.begin(), chart->tbl.end());
    }
    for (const auto& kind : kinds_)
        if (kind->race > 0 && kind->grade > 0 && std::ranges::count(excluded, kind->id) == 0)
            ranked_.push_back(kind.get());
    std::ranges::stable_sort(ranked_, std::greater(), &SCBD::grade);
    for (int rank = 0; rank < std::ssize(ranked_); ++rank) {
        const auto race = size_t(ranked_[size_t(rank)]->race), grade = size_t(ranked_[size_t(rank)]->grade);
        ladders_.resize(std::max(ladders_.size(), race + 1));
        // Grades come downwards, so each lower one overwrites the ladder from 0 up to itself. With
        // grades 10 and 6 in a race, places 7 to 10 lead to the 10, and 0 to 6 to the 6.
        std::vector<int>& ladder = ladders_[race];
        if (ladder.empty())
            ladder.assign(grade + 1, rank);
        else if (ranked_[size_t(ladder[grade])]->grade != int(grade))  // of equal grades the lowest id stands
            std::fill_n(ladder.begin(), grade + 1, rank);
    }
}

int FusionChart::GetRaceType(int raceA, int raceB) const {
    const int row = std::min(raceA, raceB) - 1, column = std::max(raceA, raceB) - 1;
    if (row < 0 || column >= size_) return 0;
    // The table has only the places with row <= column, row after row. With size 4, races 3 and 2
    // give row 1 and column 2, so 2 + 4 - 1 = 5.
    const auto index = size_t(column + size_ * row - row * (row + 1) / 2);
    return index < tbl_.size() ? tbl_[index] : 0;
}

int FusionChart::rankOf(const SCBD& a, const SCBD& b) const {
    // Grades 5 and 8 give 13 / 2 + 1 = 7, the first whole grade above 6.5. Race 0 never has a
    // ladder, so it ends in -1.
    const auto race = size_t(GetRaceType(a.race, b.race)), grade = size_t((a.grade + b.grade) / 2 + 1);
    return race < ladders_.size() && grade < ladders_[race].size() ? ladders_[race][grade] : -1;
}

const SCBD* FusionChart::Fusion(int id0, int id1) const {
    const auto &a = kinds_.find(id0), &b = kinds_.find(id1);
    const int rank = a && b ? rankOf(*a, *b) : -1;
    return rank >= 0 ? ranked_[size_t(rank)] : nullptr;
}

std::vector<Pair> FusionChart::Search(std::vector<int> ids) const {
    struct Owned {
        const SCBD* kind;
        bool isTwice = false;
    };
    std::ranges::sort(ids);
    std::vector<Owned> owned;
    for (const int id : ids) {
        if (!owned.empty() && owned.back().kind->id == id)
            owned.back().isTwice = true;
        else if (const auto& kind = kinds_.find(id); kind && !kind->ingr_disable)
            owned.push_back({kind.get()});
    }

    const auto forEachPair = [&](auto take) {
        for (const Owned *a = owned.data(), *end = a + owned.size(); a != end; ++a)
            for (const Owned* b = a->isTwice ? a : a + 1; b != end; ++b)
                if (const int rank = rankOf(*a->kind, *b->kind); rank >= 0) take(size_t(rank), *a->kind, *b->kind);
    };
    // They are counted first, so that each can go straight to its place.
    std::vector<size_t> places(ranked_.size() + 1);
    forEachPair([&](size_t rank, const SCBD&, const SCBD&) { ++places[rank + 1]; });
    // The sums turn counts into starting places: 2, 0 and 3 pairs for three ranks become 0, 2, 2,
    // 5, the last being the total.
    std::partial_sum(places.begin(), places.end(), places.begin());
    std::vector<Pair> pairs(places.back());
    forEachPair([&](size_t rank, const SCBD& a, const SCBD& b) {
        pairs[places[rank]++] = {a.id, b.id, ranked_[rank]->id};
    });
    return pairs;
}

}  // namespace Ashgrove::Game::Fusion
