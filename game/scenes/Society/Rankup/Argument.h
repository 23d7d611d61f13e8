/*
 * Hands the rank-up screen an optional tutorial lesson, null by default, and gives back an empty
 * result.
 */
#pragma once

#include <memory>

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Society::Rankup {

struct Argument {
    static constexpr const char* scene = "Society.Rankup";
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};
};

struct Result {};

}  // namespace Ashgrove::Scenes::Society::Rankup
