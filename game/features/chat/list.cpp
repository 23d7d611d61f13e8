/*
 * Enters Control and ChatNotice as component types in the catalogue handed in.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/chat/ChatNotice.h"
#include "game/features/chat/Control.h"

namespace Ashgrove::Game::Chat {

void list(Catalogue& all) { all.components<Control, ChatNotice>(); }

}  // namespace Ashgrove::Game::Chat
