/*
 * Hands the scene's back action to the control's Skip, which asks before leaving.
 */
#include "game/scenes/Opening/Scene.h"

#include "game/scenes/Opening/Control.h"

namespace Ashgrove::Scenes::Opening {

void Scene::OnBackScene() { control_->Skip(); }

}  // namespace Ashgrove::Scenes::Opening
