#pragma once

#include <span>

#include "game/http/devil/records.h"
#include "game/http/fusion/records.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Fusion {

using Http::Devil::SCBD;
using ZORNFW::Common::Array;

// Two kinds of devil, the lower id first, and the kind that they make.
struct Pair {
    int a = 0, b = 0, res = 0;
    friend bool operator==(const Pair&, const Pair&) = default;
};

// What comes of two devils: their races decide its race, and it is the lowest of that race above their mean grade.
class FusionChart {
public:
    // The excluded kinds never come of two.
    FusionChart(const Common::Context::Master& master, const Array<int>& excluded);

    int Size() const { return size_; }
    int GetRaceType(int raceA, int raceB) const;  // 0 when nothing comes of them
    const SCBD* Fusion(int id0, int id1) const;   // likewise none

    // Every pair that devils of these kinds can form, once: by its result's grade downwards, then by the result's id.
    std::vector<Pair> Search(std::vector<int> ids) const;

private:
    int rankOf(const SCBD& a, const SCBD& b) const;  // their result's place in ranked_, or -1

    Common::Context::Table<SCBD> kinds_;
    int size_ = 0;
    std::vector<int> tbl_;
    std::vector<const SCBD*> ranked_;        // all results, in the order of a search
    std::vector<std::vector<int>> ladders_;  // by race and grade: the rank of its lowest result from there on
};

}  // namespace Ashgrove::Game::Fusion
