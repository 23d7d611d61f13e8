#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <utility>
#include <vector>

namespace Ashgrove::Common {

// The dice of the battles. Players and server come to the same result from the same seed, so every verb says how often
// it draws: once, where nothing else stands.
class RandomWELL {
public:
    // Starts from the game's fixed table, which no seed produces.
    RandomWELL() = default;
    explicit RandomWELL(int seed) { srand(seed); }

    // The one that the game's screens share. Battles beside it, each in a thread of its own, have their own.
    static RandomWELL& shared();

    void srand(int seed);
    int srand() const { return int(seed_); }
    void srandUTC();

    uint32_t rand_();
    // From 0 to 2^31 - 1.
    int rand() { return int(rand_() & 0x7FFFFFFF); }
    // Above 0, up to and including 1.
    float frand() { return float(mantissa() + 1) * 0x1p-23f; }
    // From 0, below 1.
    float frand2() { return float(mantissa()) * 0x1p-23f; }

    // Above min, up to and including max.
    float Range(float min, float max) { return (max - min) * frand() + min; }
    // From min, below max. Below zero it rounds up, so there min itself is rare.
    int Range(int min, int max);
    // From 0, below cardinals.
    int value(int cardinals) { return rand() % cardinals; }

    // Rolls against a chance in percent.
    bool LT(int percent) { return roll() < percent * 100; }
    bool LE(int percent) { return roll() <= percent * 100; }
    bool LE(float percent) { return float(roll()) <= percent * 100; }
    bool GT(int percent) { return roll() > percent * 100; }
    bool GE(int percent) { return roll() >= percent * 100; }

    // Mixes the first num elements; draws num - 1 times.
    template <class Values>
    void shuffle(int num, Values& values) {
        for (int place = num - 1, divisor = 2; place > 0; --place, ++divisor)
            std::swap(values[place], values[rand() % divisor]);
    }

    // The index of one of the elements that match, or -1 without a draw when none does.
    template <class Values, class Match>
    int selectRandom(const Values& values, Match match) {
        const auto accepted = int(std::count_if(std::begin(values), std::end(values), match));
        if (accepted == 0) return -1;
        int before = value(accepted);
        for (int i = 0; i < int(values.size()); ++i)
            if (match(values[i]) && before-- == 0) return i;
        return -1;
    }

    // The indexes of the first elements that match, at most desiredNum, in random order; draws one time less than it
    // finds.
    template <class Values, class Match>
    std::vector<int> selectMultipleRandom(int desiredNum, const Values& values, Match match) {
        std::vector<int> indices;
        for (int i = 0; i < int(values.size()) && int(indices.size()) < desiredNum; ++i)
            if (match(values[i])) indices.push_back(i);
        shuffle(int(indices.size()), indices);
        return indices;
    }

private:
    uint32_t mantissa() { return rand_() & 0x7FFFFF; }
    int roll() { return rand() % 10000; }

    uint32_t seed_ = 12345678;
    uint32_t index_ = 0;
    std::array<uint32_t, 16> state_{12345678,  277759943, 96845755,  1019000778, 861248694, 580794835,
                                    399519109, 312451493, 476862699, 301038016,  229543161, 1467734034,
                                    307044411, 318946322, 857734790, 336374701};
};

}  // namespace Ashgrove::Common
