#pragma once

#include <string>

#include "game/scenes/SortFilter/Argument.h"

namespace Ashgrove::Game::SortFilter {

using Scenes::SortFilter::Choice;
using Scenes::SortFilter::Labels;

// How the player likes one list sorted and filtered, be it of devils, summoners or friends. The device remembers it.
//
//     Choices choices{{"HelperSort", "HelperOrder"}, {.sorts = textsOf({"helper_sort_login", "helper_sort_lv"})}};
//     if (const auto chosen = co_await visit(choices.argument())) choices.set(*chosen);
class Choices {
public:
    // Of the preferences. A list that only sorts has no keys for filters.
    struct Keys {
        std::string sort, order, filterType = {}, filterIndex = {};
    };

    Choices(Keys keys, Labels labels, Choice otherwise = {});

    // As it is stored now; what isn't is stored as the default.
    Choice get() const;
    void set(const Choice& choice);

    // A stored sort that the list doesn't have becomes the fallback.
    const std::string& SortName();
    bool EnableFilter() const { return get().filterIndex != 0; }
    Scenes::SortFilter::Argument argument() const { return {labels, get()}; }

    Labels labels;
    int fallbackSort = 0;

private:
    Keys keys_;
    Choice otherwise_;
};

std::vector<std::string> textsOf(std::initializer_list<const char*> keys);

// Bytes that compare as this name does in the player's language.
std::string orderOfName(std::string_view name);

}  // namespace Ashgrove::Game::SortFilter
