#include "tests/game/battle/BattleFixture.h"

namespace Ashgrove::Scenes::Battle {

namespace {

using Resolution = BattleFixture;

TEST_F(Resolution, HurtsTheTargetAndCostsAnIcon) {
    start({106, 107}, {103, 108});
    ModelGroup& party = battle().model.PlayerGroup();
    party.Reset(true);
    act(player(), 0, 1);
    EXPECT_EQ(action().targets()[0].result, ActionResultType::Damage);
    EXPECT_EQ(enemy(1).HP(), enemy(1).HPMax() + action().targets()[0].hp);
    EXPECT_EQ(party.PressTurn.Count(), 2);
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
