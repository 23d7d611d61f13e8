/*
 * Creates the sound node at the first call and keeps it in the current world, where later calls
 * find it.
 */
#include "game/common/sound/root.h"

#include "engine/world/World.h"

namespace Ashgrove::Sys::Sound {

engine::Ref<engine::Node> root() {
    struct Root {
        engine::Ref<engine::Node> node;
    };
    auto& node = engine::World::current().part<Root>().node;
    if (!node) {
        node = engine::Node::create("sound");
        node->outliveScenes();
    }
    return node;
}

}  // namespace Ashgrove::Sys::Sound
