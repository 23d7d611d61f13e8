/*
 * Enters the challenge task's panel, list, rows and dialog in the catalogue of components.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Home/challenge/Control.h"

namespace Ashgrove::Game::ChallengeTask {

void list(Catalogue& all) { all.components<Control, ItemView, TaskView, ListView, ClearDialogView>(); }

}  // namespace Ashgrove::Game::ChallengeTask
