#include "game/battle/Scene.h"
#include "game/battle/view/BattleLocation.h"
#include "game/battle/view/EffectDeathResurrect.h"
#include "game/battle/view/EffectSummon.h"
#include "game/battle/view/Wipe.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/WipePartsEmitter.h"

namespace Ashgrove::Scenes::Battle {

void list(Catalogue& all) {
    all.scene<Scene, SceneControl>("Battle");
    all.components<BattleLocation, EffectDeathResurrect, EffectSummon, Wipe>();
}

}  // namespace Ashgrove::Scenes::Battle
