#pragma once

#include <array>
#include <string>
#include <vector>

namespace Ashgrove::Scenes::SortFilter {

// How a list is sorted and filtered. It is also the pop-up's result.
struct Choice {
    int sortIndex = 0;
    int filterType = 0;   // the tab
    int filterIndex = 0;  // a bit for each chosen entry of that tab
    bool ascend = false;

    friend bool operator==(const Choice&, const Choice&) = default;
};

// What the player can choose from.
struct Labels {
    std::vector<std::string> sorts;
    std::array<std::vector<std::string>, 4> filters = {};  // race, attribute, skill, other; none: the list only sorts
    int filterMask = 0;                                    // a bit for each tab that can't be chosen
};

// There is none when the player has cancelled.
using Result = Choice;

struct Argument {
    using Result = SortFilter::Result;
    static constexpr const char *anyList = "SortFilter", *stones = "Magatama.Sort";
    Labels labels = {};
    Choice choice = {};
    const char* scene = anyList;
};

}  // namespace Ashgrove::Scenes::SortFilter
