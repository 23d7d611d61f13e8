#pragma once

#include "game/scenes/Map/Argument.h"
#include "tests/play/Journey.h"

namespace tests {

// A player who looks at the map.
class MapJourney : public Journey {
protected:
    using Wish = Ashgrove::Scenes::Map::Argument;

    // Where the map passes on to a scene over it.
    void beginAt(const std::string& scene, const Wish& wish) {
        begin("Menu");
        Ashgrove::Sys::Scene::Manager::Change(Ashgrove::Sys::Scene::Attribute::NoReturnNoAnim(wish));
        reach(scene);
    }
};

}  // namespace tests
