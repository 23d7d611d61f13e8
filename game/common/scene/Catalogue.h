#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/scene/Manager.h"
#include "game/common/scene/Screen.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Common::Scene {

struct Maker {
    template <class Scene, class Control, class Model, class Result>
    static std::shared_ptr<Scene> make(const std::string& name, const engine::Ref<engine::Node>& parent) {
        const auto scene = std::make_shared<Scene>();
        // Everything is there before the controller wakes.
        const auto node = engine::Node::create(name, parent);
        node->setActive(false);
        const engine::Ref<Control> control = node->add<Control>();
        scene->controller_ = scene->control_ = control;
        control->scene_ = scene;
        if constexpr (!std::is_void_v<Model>) control->model_ = scene->model_ = std::make_shared<Model>();
        if constexpr (!std::is_void_v<Result>)
            scene->resultToReturn_ = control->result_ = scene->result_ = std::make_shared<Result>();
        node->setActive(true);
        return scene;
    }
};

// The name by which others go to a scene, and the classes that make it up.
template <class Scene, class Control, class Model = void, class Result = void>
ZORNFW::Scene::SceneClass scene(std::string name) {
    return {std::move(name), Maker::make<Scene, Control, Model, Result>};
}

}  // namespace Ashgrove::Common::Scene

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
    // For a scene that needs hooks of its own.
    template <class Scene, class Control, class Model = void, class Result = void>
    void scene(std::string name) {
        scenes.push_back(Common::Scene::scene<Scene, Control, Model, Result>(std::move(name)));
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
