#include "game/http/define/Item.h"
#include "game/scenes/SpecialDungeonList/Argument.h"
#include "tests/play/map/MapJourney.h"

namespace tests {
namespace {

using GameServer::Clock;

class SpecialDungeons : public MapJourney {
protected:
    // The altar of light, 203, is open for the first two of every five hours, and the cave of darkness, 204, an hour
    // later.
    void skipToMinute(int minute) {
        constexpr int64_t round = 5 * Clock::hour;
        game.clock.pass(double(round - game.clock.now() % round + minute * Clock::minute) / 1000);
    }
};

TEST_F(SpecialDungeons, LeadFromThePanelToAHelper) {
    skipToMinute(10);
    beginAt("Map.Panel", {});
    player().tap("btnDB");
    reach("SpecialDungeon");
    picture("special");
    player().tap("category_3");
    reach("SpecialDungeon.SecretDialog");
    picture("special_secret");
    player().back();
    reach("SpecialDungeon");
    player().tap("category_4");
    reach("SpecialDungeonQuest");
    picture("special_hero");
    player().back();
    reach("SpecialDungeon");
    player().tap("category_1");
    reach("SpecialDungeonList");
    picture("special_list");
    player().tap("dungeon_203");
    reach("SpecialDungeonQuest");
    picture("special_quests");
    player().tap("quest_40031");
    reach("SpecialDungeonHelper");
}

}  // namespace
}  // namespace tests
