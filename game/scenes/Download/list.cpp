/*
 * Registers the download screen and its view with the catalogue that is handed in; the headers
 * above complete the types that View.h only declares ahead.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/scene/Catalogue.h"
#include "game/features/devil/IllustView.h"
#include "game/scenes/Download/Control.h"
#include "game/scenes/Download/View.h"

namespace Ashgrove::Scenes::Download {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Download
