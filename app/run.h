#pragma once

namespace engine {
class Application;
}

namespace Ashgrove {

// The client, from its command line to its end.
int run(int count, char** words, void (*started)(engine::Application&) = nullptr);

}  // namespace Ashgrove
