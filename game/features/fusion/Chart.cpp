#include "game/features/fusion/Chart.h"

#include <algorithm>

namespace Ashgrove::Game::Fusion {

FusionChart::FusionChart(const Common::Context::Master& master, const Array<int>& excluded) : kinds_(master.devil) {
    if (const auto& chart = master.fusion_chart) {
        size_ = chart->size;
        tbl_.assign(chart->tbl.begin(), chart->tbl.end());
    }
    for (const auto& kind : kinds_)
        if (kind->race > 0 && std::ranges::count(excluded, kind->id) == 0) ranked_.push_back(kind.get());
    std::ranges::stable_sort(ranked_, std::greater(), &SCBD::grade);
    for (size_t rank = 0; const SCBD* kind : ranked_) {
        ladders_.resize(std::max(ladders_.size(), size_t(kind->race) + 1));
        ladders_[size_t(kind->race)].push_back({kind->grade, rank++});
    }
    for (auto& ladder : ladders_) std::ranges::stable_sort(ladder, {}, &Step::grade);
}

int FusionChart::GetRaceType(int raceA, int raceB) const {
    const int row = std::min(raceA, raceB) - 1, column = std::max(raceA, raceB) - 1;
    if (row < 0 || column >= size_) return 0;
    const auto index = size_t(column + size_ * row - row * (row + 1) / 2);
    return index < tbl_.size() ? tbl_[index] : 0;
}

const FusionChart::Step* FusionChart::stepOf(const SCBD& a, const SCBD& b) const {
    const auto race = size_t(GetRaceType(a.race, b.race));
    if (race >= ladders_.size()) return nullptr;
    const auto step = std::ranges::lower_bound(ladders_[race], (a.grade + b.grade) / 2 + 1, {}, &Step::grade);
    return step == ladders_[race].end() ? nullptr : &*step;
}

const SCBD* FusionChart::Fusion(int id0, int id1) const {
    const auto &a = kinds_.find(id0), &b = kinds_.find(id1);
    const Step* step = a && b ? stepOf(*a, *b) : nullptr;
    return step ? ranked_[step->rank] : nullptr;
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

    std::vector<std::vector<Pair>> byResult(ranked_.size());
    for (auto a = owned.begin(); a != owned.end(); ++a)
        for (auto b = a->isTwice ? a : a + 1; b != owned.end(); ++b)
            if (const Step* step = stepOf(*a->kind, *b->kind))
                byResult[step->rank].push_back({a->kind->id, b->kind->id, ranked_[step->rank]->id});

    std::vector<Pair> pairs;
    for (const auto& some : byResult) pairs.insert(pairs.end(), some.begin(), some.end());
    return pairs;
}

}  // namespace Ashgrove::Game::Fusion
