#pragma once

#include <memory>
#include <string>

#include "engine/base/Ref.h"

namespace engine {
class Node;
}
namespace Ashgrove::Http::Battle {
struct BattleEntryResponse;
}
namespace Ashgrove::Http::Dungeon {
struct SCSocialBattleInfo;
}

namespace Ashgrove::Scenes::Battle {

// What the screen that begins a battle knows of it. What a battle has nothing to do with stays 0 or empty.
struct Argument {
    static constexpr const char* scene = "Battle";
    enum BattleType { Quest, Dungeon, Pvp, Tutorial } type = Quest;
    std::shared_ptr<const Http::Battle::BattleEntryResponse> response{};
    int id = 0;              // of the quest; the place on a dungeon's map; the opponent's user id
    std::string areaName{};  // of the quest
    int main = 0, sub = 0;   // parties
    int helper = 0;          // user id of the friend
    int use_ap = 0;          // what the quest cost
    bool isCleared = false, isSecretDungeon = false, isPark = false;
    // Lies over the battle until that has set up its stage, and is its own from then on that it loads.
    engine::Ref<engine::Node> loadingPage{};

    // Gate dungeon
    enum DungeonBattle { Normal, FloorBoss, GateKeeper, Social };
    int dungeonId = 0, dungeonFloor = 0, dungeonPos = 0, dungeonDir = 0;
    int dungeonBattleType = Normal;
    int dungeonTutorialType = 0;  // 0 outside tutorials
    bool dungeonAutoEnable = false;
    std::shared_ptr<const Http::Dungeon::SCSocialBattleInfo> socBattleInfo{};
    int dungeonAutoHeal = 0;  // percent of the HP that the party regains afterwards
    int dungeonLoseHeal = 0;  // percent of what it came with that it keeps after losing to a gatekeeper
    int dungeonActionPoint = 0;
    std::string dungeon_tutorial_path{}, dungeon_tutorial_suffix{};
    int dungeon_tutorial_id = 0;
};

}  // namespace Ashgrove::Scenes::Battle
