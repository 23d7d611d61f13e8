#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/scene/Manager.h"
#include "game/common/scene/Screen.h"
#include "game/common/ui/parts.h"

namespace Ashgrove {

// All scenes and components of the game. Each folder enters its own at the end of its Control.cpp, or in a list.cpp
// where it has no such, and has a line in app/lists.inc.
//
//     void list(Catalogue& all) {
//         all.screen<Control>();
//         all.components<View, LineView>();
//     }
struct Catalogue {
    // With a name when several scenes take the same argument.
    template <std::derived_from<Common::Scene::Screen> Control>
    void screen(std::string name = typename Control::Argument().scene) {
        scenes.push_back({std::move(name), [](const std::string& name, const Ref<Node>& parent) {
                              return Common::Scene::makeScreen(
                                  name, parent,
                                  [](Node& node) -> Ref<Common::Scene::Screen> { return node.add<Control>(); },
                                  typename Control::Argument());
                          }});
    }
    // What templates can put on a node.
    template <class... Components>
    void components() {
        (table.add<Components>(), ...);
    }

    engine::ComponentTable& table;
    std::vector<ZORNFW::Scene::SceneClass> scenes = {};
};

}  // namespace Ashgrove
