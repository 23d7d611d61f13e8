#pragma once

#include <span>

namespace Packing {

enum class Listening {
    Fully,    // over good headphones
    OnPhone,  // over a speaker so small that it loses what lies below 400 Hz
};

// How loud people find a sound, in LUFS as EBU R 128 has it: the whole, without its pauses.
float loudness(std::span<const float> samples, int rate, Listening how);
// The loudest 0.4 seconds in it, as short sounds are compared.
float peakLoudness(std::span<const float> samples, int rate, Listening how);

}  // namespace Packing
