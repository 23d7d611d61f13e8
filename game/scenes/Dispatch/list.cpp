/*
 * Registers the dispatch screen, its devil selection and their view components with the catalogue
 * that is handed in.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Dispatch/Control.h"
#include "game/scenes/Dispatch/SelectDevil/Control.h"

namespace Ashgrove::Scenes::Dispatch {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<SelectDevil::Control>();
    all.components<View, LineView>();
}

}  // namespace Ashgrove::Scenes::Dispatch
