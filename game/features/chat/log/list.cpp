/*
 * Enters the log's window, table, row and balloon in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/chat/log/View.h"

namespace Ashgrove::Game::ChatLog {

void list(Catalogue& all) { all.components<View, TableView, ItemView, BalloonView>(); }

}  // namespace Ashgrove::Game::ChatLog
