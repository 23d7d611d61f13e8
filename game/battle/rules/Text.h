#pragma once

#include <string_view>

namespace Ashgrove::Scenes::Battle {

// A line for the battle log or the banner: a key of the text tables, and the words that go into its places.
struct Text {
    // A name out of the master data, or the key of a word in the text tables.
    struct Word {
        std::string_view text;
        bool isKey = false;

        static constexpr Word key(std::string_view key) { return {key, true}; }
        bool operator==(const Word&) const = default;
    };

    std::string_view key;
    Word first{}, second{};

    bool empty() const { return key.empty(); }
    bool operator==(const Text&) const = default;
};

}  // namespace Ashgrove::Scenes::Battle
