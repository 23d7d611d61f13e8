#include "tests/play/hud/Fight.h"

namespace tests {
namespace {

using namespace Ashgrove::Scenes::Battle;

TEST_F(Fight, IsWonByHand) {
    enterQuest(
        1, [](Entry& entry) { entry.wave_max = 1; }, 7);
    picture("hud_start");
    awaitCommand();
    picture("hud_command");
    player().tap("btnMenu");
    picture("hud_menu");
    player().tap(text("battle_situation"));
    picture("hud_situation");
    player().back();
    fightUntil([&] { return player().sees(text("battle_win")); });
    picture("hud_win");
    fightToTheEnd();
}

}  // namespace
}  // namespace tests
