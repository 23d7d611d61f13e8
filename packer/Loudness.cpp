/*
 * Measures loudness as the power of sound that has been filtered to resemble hearing. Samples pass
 * through the filters in order, their squares are gathered into overlapping blocks, and the two
 * public functions either average those blocks or take the strongest. Filters are made anew for
 * each measurement, so nothing carries over.
 */
#include "packer/Loudness.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>
#include <vector>

namespace Packing {
namespace {

// A filter of the second order.
struct Filter {
    double b0, b1, b2, a1, a2;
    double x1 = 0, x2 = 0, y1 = 0, y2 = 0;

    // The result depends on the two samples and results before, so a filter serves one sound, fed
    // in order.
    double operator()(double x) {
        const double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        x2 = x1, x1 = x, y2 = y1, y1 = y;
        return y;
    }
};

// The tangent makes up for the bending of frequencies in a digital filter. The frequency must lie
// below half the rate, where the tangent has its pole.
double warped(double hertz, int rate) { return std::tan(std::numbers::pi * hertz / rate); }

Filter highPass(double hertz, double quality, int rate) {
    const double k = warped(hertz, rate), a0 = 1 + k / quality + k * k;
    return {1 / a0, -2 / a0, 1 / a0, 2 * (k * k - 1) / a0, (1 - k / quality + k * k) / a0};
}

// A head in the way of the sound: what lies above 1.7 kHz is 4 dB louder.
Filter headShelf(int rate) {
    constexpr double quality = 0.7071752, gain = 1.584865, middle = 1.258721;
    const double k = warped(1681.9745, rate), a0 = 1 + k / quality + k * k;
    return {(gain + middle * k / quality + k * k) / a0, 2 * (k * k - gain) / a0,
            (gain - middle * k / quality + k * k) / a0, 2 * (k * k - 1) / a0, (1 - k / quality + k * k) / a0};
}

// The mean power of each 0.4 seconds, one begun every 0.1 seconds.
std::vector<double> powers(std::span<const float> samples, int rate, Listening how) {
    Filter shelf = headShelf(rate), rumble = highPass(38.1355, 0.5003270, rate);
    Filter speaker = highPass(400, std::numbers::sqrt2 / 2, rate);
    const size_t tenth = size_t(rate) / 10;
    // At least four tenths give at least one block, even for an empty sound, which peakLoudness
    // needs for its maximum.
    std::vector<double> tenths(std::max<size_t>(samples.size() / tenth + 1, 4));
    for (size_t i = 0; i < samples.size(); ++i) {
        double heard = rumble(shelf(samples[i]));
        if (how == Listening::OnPhone) heard = speaker(heard);
        // Dividing by the length of four tenths makes their plain sum a mean.
        tenths[i / tenth] += heard * heard / double(tenth * 4);
    }
    std::vector<double> blocks;
    for (size_t i = 0; i + 4 <= tenths.size(); ++i) blocks.push_back(std::accumulate(&tenths[i], &tenths[i] + 4, 0.0));
    return blocks;
}

// The floor keeps the logarithm finite: silence gives -120.691.
double decibels(double power) { return 10 * std::log10(std::max(power, 1e-12)) - 0.691; }

double meanAbove(const std::vector<double>& blocks, double limit) {
    double sum = 0, count = 0;
    for (const double power : blocks)
        if (decibels(power) > limit) sum += power, ++count;
    return count > 0 ? sum / count : 0;
}

}  // namespace

float loudness(std::span<const float> samples, int rate, Listening how) {
    const auto blocks = powers(samples, rate, how);
    // Blocks above -70 set a first mean, and those above 10 less than it count: a mean of -20
    // leaves out what is at -30 or below. If none passes -70, the limit drops to about -130.7 and
    // every block counts.
    return float(decibels(meanAbove(blocks, decibels(meanAbove(blocks, -70)) - 10)));
}

float peakLoudness(std::span<const float> samples, int rate, Listening how) {
    return float(decibels(std::ranges::max(powers(samples, rate, how))));
}

}  // namespace Packing
