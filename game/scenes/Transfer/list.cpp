/*
 * Registers the transfer pop-up's screen and both of its dialogs, the one with the choice of ways
 * and the one with fields only.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/InputField.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Transfer/AccountView.h"
#include "game/scenes/Transfer/Control.h"
#include "game/scenes/Transfer/View.h"

namespace Ashgrove::Scenes::Transfer {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, AccountView>();
}

}  // namespace Ashgrove::Scenes::Transfer
