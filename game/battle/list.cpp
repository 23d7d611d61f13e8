/*
 * Makes the battle's classes known to a Catalogue: Scene as a screen, the others as components. It
 * keeps no state; the types are passed as template arguments alone.
 */
#include "game/battle/Scene.h"
#include "game/battle/camera/SkillCamera.h"
#include "game/battle/view/BattleLocation.h"
#include "game/battle/view/BattleLocator.h"
#include "game/battle/view/ConditionEffect.h"
#include "game/battle/view/EffectDeathResurrect.h"
#include "game/battle/view/EffectSummon.h"
#include "game/battle/view/FadeWipe.h"
#include "game/battle/view/GatekeeperStageDemo.h"
#include "game/battle/view/SummonSequence.h"
#include "game/battle/view/View.h"
#include "game/battle/view/WaveWipeControl.h"
#include "game/battle/view/Wipe.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/WipePartsEmitter.h"

namespace Ashgrove::Scenes::Battle {

// Only what is named here enters the catalogue through this function, so a further component needs
// an entry below.
void list(Catalogue& all) {
    all.screen<Scene>();
    all.components<BattleLocation, EffectDeathResurrect, EffectSummon, SummonSequence, Wipe>();
    all.components<BattleLocator, EffectStatus, FadeWipe, GatekeeperStageDemo, SkillCamera, View, WaveWipeControl>();
}

}  // namespace Ashgrove::Scenes::Battle
