#pragma once

#include <functional>
#include <string>

#include "game/common/ways/Attribute.h"

namespace Ashgrove::Sys::Scene {

// How every feature of the game changes, adds and leaves scenes.
//
//     Manager::Change(Attribute::Backable(Shop::Argument()));     the player can come back
//     Manager::Add(SortFilter::Argument{...});                    over the present scene
//     Manager::Leave(scene, result);
class Manager {
public:
    using Handover = ZORNFW::Scene::Handover;
    using Finished = std::function<void(const std::shared_ptr<ZORNFW::Scene::Base>&)>;

    // Makes the animated wipes. Until then all changes fade.
    static void Initialize();

    static void Change(const AttributeRef& way, Finished finished = {});
    static void Add(const Destination& to, Finished finished = {});
    // The scene goes, though another may lie over it by now.
    static void Leave(ZORNFW::Scene::Base& scene, Handover result = {}, Finished finished = {});
    // Whatever lies on top goes.
    static void Back(Handover result = {}, Finished finished = {});
    // Shortens the way back, so that it leads to the nearest of these scenes. No, and no change, when it has none.
    static bool Rewind(const std::vector<Destination>& to);

    // Told of every request.
    static inline std::function<void(const AttributeRef& way)> onChange;
    static inline std::function<void(const Destination& to)> onAdd;
    static inline std::function<void(const Handover& result)> onBack;
};

}  // namespace Ashgrove::Sys::Scene
