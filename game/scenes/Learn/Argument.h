/*
 * Names the Learn scene, which needs no data to open.
 */
#pragma once

namespace Ashgrove::Scenes::Learn {

struct Argument {
    static constexpr const char* scene = "Learn";
};

}  // namespace Ashgrove::Scenes::Learn
