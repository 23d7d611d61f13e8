/*
 * Names the payment dialog's component type to the given catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/payment/DialogView.h"

namespace Ashgrove::Game::Payment {

void list(Catalogue& all) { all.components<DialogView>(); }

}  // namespace Ashgrove::Game::Payment
