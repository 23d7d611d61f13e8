#pragma once

namespace engine {
class Application;
}

namespace Ashgrove {
struct Catalogue;
}

// What only the developer's client has. F1 opens the debug menu, from which the other tools are reached; F2 sends a
// picture of the screen, once that is switched on there.
namespace Ashgrove::Tools {

void list(Catalogue& all);
void start(engine::Application& application);

}  // namespace Ashgrove::Tools
