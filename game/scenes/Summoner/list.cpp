/*
 * Enters the summoner screen in the catalogue, along with the components of its view, rows, dialog
 * and effect.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Summoner/Control.h"

namespace Ashgrove::Scenes::Summoner {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemSpView, ItemAwakenView, ItemAwakenEndView, LearningDialogView, LearnEffectView>();
}

}  // namespace Ashgrove::Scenes::Summoner
