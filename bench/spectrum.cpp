/*
 * Times two transforms of the same made-up sine, one call per round of the loop. The yardstick's
 * set-up stays outside its loop, and it stops at complex values without working out powers.
 */
#include <benchmark/benchmark.h>

#include <cmath>

#include "engine/sound/fourier.h"

extern "C" {
#include <libavutil/tx.h>
}

// The transform behind the menu bar's equalizer, beside libavutil's of the same size.

namespace {

std::array<float, engine::fourierSize> tone() {
    std::array<float, engine::fourierSize> samples;
    for (size_t i = 0; i < samples.size(); ++i) samples[i] = std::sin(float(i) / 7);
    return samples;
}

void Spectrum(benchmark::State& state) {
    const auto samples = tone();
    for (auto _ : state) benchmark::DoNotOptimize(engine::powersOf(samples));
}
BENCHMARK(Spectrum);

void SpectrumYardstick(benchmark::State& state) {
    alignas(64) auto samples = tone();
    // A real transform of n samples gives n / 2 + 1 complex values, the rest being their mirror
    // image: 8 samples give 5. The alignment is for libavutil's vector instructions.
    alignas(64) AVComplexFloat values[engine::fourierSize / 2 + 1];
    AVTXContext* context = nullptr;
    av_tx_fn transform = nullptr;
    const float scale = 1;
    av_tx_init(&context, &transform, AV_TX_FLOAT_RDFT, 0, engine::fourierSize, &scale, 0);
    for (auto _ : state) {
        transform(context, values, samples.data(), sizeof(float));
        benchmark::DoNotOptimize(values);
    }
    av_tx_uninit(&context);
}
BENCHMARK(SpectrumYardstick);

}  // namespace
