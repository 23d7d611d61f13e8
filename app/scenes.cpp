#include "app/scenes.h"

#include "game/common/scene/table.h"
#include "game/scenes/Prepare/Control.h"

namespace Ashgrove {

using namespace Scenes;

// Name, Scene, Control and, where there are any, Model and Result
std::vector<ZORNFW::Scene::SceneClass> scenes() {
    using Common::Scene::scene;
    return {
        scene<Prepare::Scene, Prepare::Control>("Prepare"),
    };
}

}  // namespace Ashgrove
