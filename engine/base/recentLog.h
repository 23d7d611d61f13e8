#pragma once

#include <string>

namespace engine {

// The last few hundred lines that have reached the console.
std::string recentLog();

}  // namespace engine
