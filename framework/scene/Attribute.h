#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/base/Ref.h"
#include "framework/scene/Handover.h"
#include "framework/scene/ITransition.h"

namespace ZORNFW::Scene {

class Base;

// Which scene is meant: one that was asked for by this name. Two ids of the same name are different ids.
struct SceneID {
    std::string name;  // "Home", "Society.Mission"
};
using SceneIDRef = std::shared_ptr<const SceneID>;

// How a scene is entered and, on the back stack, how to return to one.
struct Attribute {
    // What other scenes hand back, by the scene that each came from.
    using Results = std::vector<std::pair<SceneIDRef, Handover>>;

    virtual ~Attribute() = default;

    bool currentEndAnim = true;  // cover the screen before the present scene ends
    bool nextStartAnim = true;   // uncover it when the new one is ready
    bool unload = false;         // give unused memory back during the change
    bool backable = false;       // the scene being left can be returned to
    bool clearStack = false;     // no scene before this one can
    Handover arg;
    engine::Ref<ITransition> transition;  // none: the usual one

    // What the scene manager keeps
    std::shared_ptr<Base> scene;  // the living scene under an added one
    std::weak_ptr<Base> added;    // the scene that was added over it
    SceneIDRef backID;            // or the scene to be created again
    Results result;               // which is then handed these: the latest of each scene

    // The scene that an entry of the back stack leads to
    std::string sceneName() const;
};
using AttributeRef = std::shared_ptr<Attribute>;

}  // namespace ZORNFW::Scene
