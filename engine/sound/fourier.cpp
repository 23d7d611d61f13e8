/*
 * Finds the power of 1024 frequencies in 2048 real samples with a Fourier transform of half that
 * size. The weighted samples are stored in bit-reversed order, joined in passes that double the
 * length each time, and at last split into the spectra of the even and the odd samples, which one
 * more turn joins. The tables are built at the first call and shared by later ones.
 */
#include "engine/sound/fourier.h"

#include <cmath>
#include <numbers>

namespace engine {

namespace {

// The samples are real, so each two of them are taken as one complex number, and the halves are told apart at the end.
constexpr size_t pairs = fourierSize / 2;

struct FourierTables {
    FourierTables() {
        constexpr double pi = std::numbers::pi;
        // The weights add up to 2, because a real tone shows just half its strength on this side
        // of the spectrum.
        for (size_t i = 0; i < fourierSize; ++i)
            window[i] = float((1 - std::cos(2 * pi * double(i) / fourierSize)) * 2 / fourierSize);
        // Turns the ten bits of each index around, using the entry for half of it: 1 gives 512, 2
        // gives 256 and 3 gives 768.
        for (size_t i = 1; i < pairs; ++i) reversed[i] = reversed[i / 2] / 2 + (i % 2) * pairs / 2;
        // The pass with half 4 fills the entries 4 to 7 with turns of 0, 45, 90 and 135 degrees.
        // The last one, with half 1024, serves the final join in powersOf().
        for (size_t half = 1; half <= pairs; half *= 2)
            for (size_t i = 0; i < half; ++i) {
                cosine[half + i] = float(std::cos(pi * double(i) / double(half)));
                sine[half + i] = float(-std::sin(pi * double(i) / double(half)));
            }
    }
    float window[fourierSize];
    size_t reversed[pairs] = {};
    float cosine[fourierSize] = {}, sine[fourierSize] = {};  // the turns of each pass begin at its half
};

}  // namespace

std::array<float, fourierSize / 2> powersOf(const std::array<float, fourierSize>& samples) {
    static const FourierTables tables;
    float real[pairs], imaginary[pairs];
    for (size_t i = 0; i < pairs; ++i) {
        real[tables.reversed[i]] = samples[2 * i] * tables.window[2 * i];
        imaginary[tables.reversed[i]] = samples[2 * i + 1] * tables.window[2 * i + 1];
    }
    for (size_t half = 1; half < pairs; half *= 2)
        for (size_t start = 0; start < pairs; start += 2 * half)
            for (size_t i = 0; i < half; ++i) {
                const size_t even = start + i, odd = even + half;
                const float x = real[odd] * tables.cosine[half + i] - imaginary[odd] * tables.sine[half + i];
                const float y = real[odd] * tables.sine[half + i] + imaginary[odd] * tables.cosine[half + i];
                // The odd place is written first, as it needs the even value from before the sums
                // below.
                real[odd] = real[even] - x;
                imaginary[odd] = imaginary[even] - y;
                real[even] += x;
                imaginary[even] += y;
            }
    std::array<float, pairs> powers;
    for (size_t i = 0; i < pairs; ++i) {
        // The remainder makes 0 its own mirror; 1 is paired with 1023.
        const size_t mirror = (pairs - i) % pairs;
        const float oddX = imaginary[i] + imaginary[mirror], oddY = real[mirror] - real[i];
        const float x = real[i] + real[mirror] + oddX * tables.cosine[pairs + i] - oddY * tables.sine[pairs + i];
        const float y =
            imaginary[i] - imaginary[mirror] + oddX * tables.sine[pairs + i] + oddY * tables.cosine[pairs + i];
        // The sums above are twice the true values, as their halves were left out, so the square
        // is four times too large.
        powers[i] = (x * x + y * y) / 4;
    }
    return powers;
}

}  // namespace engine
