#pragma once

namespace Ashgrove::Scenes::MagatamaSimple {

// How the choice between selling and keeping stood when the details were closed.
struct Result {
    bool isSell = false;
};

}  // namespace Ashgrove::Scenes::MagatamaSimple
