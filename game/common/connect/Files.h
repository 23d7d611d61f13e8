#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/common/words.h"

namespace Ashgrove::Common {

// Files of the bundle server, which stay in memory as long as somebody holds this or a copy of it. When the device has
// no room to keep them, the player reads so once, and goes on with what is in memory.
class Files {
public:
    // Ends when each has come or has failed. Names that the bundle server doesn't know are missing ones.
    static Task<Files> load(std::vector<std::string> names);
    // The same for what the player can't go on without: whenever one fails they are told, and it is asked for again.
    // One is only missing when that was in vain.
    static Task<Files> require(std::vector<std::string> names);

    bool areWhole() const;

private:
    struct Loaded;
    std::shared_ptr<Loaded> loaded_;
};

}  // namespace Ashgrove::Common
