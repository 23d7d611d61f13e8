/*
 * Enters the summoning and its results in the catalogue, as two screens and the components that
 * their stages and views are built from.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/GachaScene/Control.h"
#include "game/scenes/GachaScene/GachaResult/Control.h"

namespace Ashgrove::Scenes::GachaScene {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<GachaResult::Control>();
    all.components<View, View3D, SummonEffectPair, SummonFadePair, AnimRoot, ItemSkillView, GachaResult::View,
                   GachaResult::ItemDevilView>();
}

}  // namespace Ashgrove::Scenes::GachaScene
