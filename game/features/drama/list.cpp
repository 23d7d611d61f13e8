/*
 * Enters into the catalogue the components that a story is told with, from the player and its
 * stage to the choices, tutorial boxes, menu and log.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/drama/DramaPlayer.h"
#include "game/features/tutorial/Wipe.h"

namespace Ashgrove::Game::Drama {

void list(Catalogue& all) {
    all.components<DramaPlayer, Stage, Appearance, DramaActor, Chara::View, DramaTextBox, Typewriter>();
    all.components<DramaSelect, DramaSelectItem, DramaSummoner>();
    all.components<DramaTutorialSYSMSG, IllustratedView, Tutorial::Wipe, Tutorial::Marker>();
    all.components<DramaMenu, DramaTextLog, DramaTextLogTable, DramaTextLogItem>();
}

}  // namespace Ashgrove::Game::Drama
