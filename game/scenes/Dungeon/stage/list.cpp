/*
 * Adds the component types that make up a dungeon floor to the catalogue the caller passes in.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Dungeon/stage/FogSetting.h"
#include "game/scenes/Dungeon/stage/Stage.h"

namespace Ashgrove::Game::DungeonStage {

void list(Catalogue& all) {
    all.components<Stage, Slab, Masonry, Door, CameraControl, FogSetting, DarkZone, MapObj, MapTrap, MapView>();
}

}  // namespace Ashgrove::Game::DungeonStage
