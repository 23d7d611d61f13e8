/*
 * Enters the settings screen and its five components, the outer view and the view of each of its
 * four tabs, in the catalogue that the caller hands in.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Setting/Control.h"
#include "game/scenes/Setting/GameTabView.h"
#include "game/scenes/Setting/NotificationTabView.h"
#include "game/scenes/Setting/OtherTabView.h"
#include "game/scenes/Setting/SoundTabView.h"
#include "game/scenes/Setting/View.h"

namespace Ashgrove::Scenes::Setting {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, GameTabView, NotificationTabView, OtherTabView, SoundTabView>();
}

}  // namespace Ashgrove::Scenes::Setting
