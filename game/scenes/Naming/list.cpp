/*
 * Enters the naming screen and its three components in the catalogue. The engine headers supply
 * full types, such as Animator and Button, that the view headers merely declare.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Naming/CheckDialogView.h"
#include "game/scenes/Naming/Control.h"
#include "game/scenes/Naming/ItemView.h"
#include "game/scenes/Naming/View.h"

namespace Ashgrove::Scenes::Naming {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<CheckDialogView, ItemView, View>();
}

}  // namespace Ashgrove::Scenes::Naming
