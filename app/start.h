#pragma once

#include <string>

namespace Ashgrove {

// Puts everything in place that lives as long as the client, and opens the first scene.
void start(const std::string& contentFolder);

}  // namespace Ashgrove
