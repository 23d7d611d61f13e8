#include "game/battle/flow/Stories.h"

namespace Ashgrove::Scenes::Battle {

void Stories::DramaConnect_Init() {
    const bool isAfter = model.Result == Model::WIN;
    wait(show.fetchesStory(isAfter ? model.wave().drama_after : model.wave().drama_before));
}

void Stories::DramaTerm_Init() {
    show.storyEnds();
    if (model.Result != Model::WIN) return SetMode(State::WaveStart);
    SetMode(model.EnemyGroup().findBossOrGateKeeper() ? State::EnemyBossDead : State::Term);
}

}  // namespace Ashgrove::Scenes::Battle
