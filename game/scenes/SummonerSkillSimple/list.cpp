#include "game/common/scene/Catalogue.h"
#include "game/scenes/SummonerSkillSimple/Argument.h"
#include "game/scenes/SummonerSkillSimple/Control.h"

namespace Ashgrove::Scenes::SummonerSkillSimple {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SummonerSkillSimple
