/*
 * Enters the screen's control and its view in the catalogue, including the full widget types that
 * the view's fields refer to.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Text.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/TransferEntry/Control.h"
#include "game/scenes/TransferEntry/View.h"

namespace Ashgrove::Scenes::TransferEntry {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::TransferEntry
