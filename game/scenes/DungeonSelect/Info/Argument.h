/*
 * Names the scene of the info pop-up and carries the stage to describe, whose type is only
 * declared here.
 */
#pragma once

#include <memory>

namespace Ashgrove::Http::Dungeon {
struct SCInfo;
}

namespace Ashgrove::Scenes::DungeonSelect::Info {

struct Argument {
    static constexpr const char* scene = "DungeonSelect.Info";
    std::shared_ptr<const Http::Dungeon::SCInfo> info;  // of a stage
};

}  // namespace Ashgrove::Scenes::DungeonSelect::Info
