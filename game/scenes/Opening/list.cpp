/*
 * Registers the movie's screen and its view component in the catalogue.
 */
#include "engine/canvas/RawImage.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Opening/Control.h"
#include "game/scenes/Opening/View.h"

namespace Ashgrove::Scenes::Opening {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Opening
