#pragma once

#include <string>
#include <string_view>

#include "packer/Synthesizer.h"

// All that is heard, as sound files.
namespace Packing {

// The same number for the same text, on every machine.
uint32_t numberOf(std::string_view text);
// "f#5" or a number of hertz.
float pitchOf(std::string_view text);

// How an effect is made, as content/sounds/README.md tells. Throws when that can't be read.
struct Effect {
    explicit Effect(std::string_view recipe);

    std::string file;
    bool loops = false;
    std::string ends;  // the part of their names by which it ends other effects
};

// Music that can be played in a circle, by its score.
std::string music(std::string_view score);
// The music of the opening film, from the night over the town to the title.
Synthesizer openingTheme();

// A spoken line; lines of one speaker have one voice. Speakers are called as in content/characters.
std::string line(std::string_view speaker, std::string_view words);
// Who says this line of the masters of the facilities.
std::string_view masterOf(std::string_view cue);
std::string cry(std::string_view cue);  // of a devil

}  // namespace Packing
