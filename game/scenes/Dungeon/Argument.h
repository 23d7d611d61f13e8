#pragma once

#include <memory>

namespace Ashgrove::Http::Dungeon {
struct SCFloorContext;
struct SCSocialBattleInfo;
}  // namespace Ashgrove::Http::Dungeon

namespace Ashgrove::Scenes::Dungeon {

// The floor that the party enters, takes up again, or comes back to from a battle.
struct Argument {
    static constexpr const char* scene = "Dungeon";
    enum class BattleResult { None, Win, Lose };

    int main = 0, sub = 0;  // parties
    int dungeon = 0, floor = 0;
    int floor_change_type = 0;                                     // GATE_DUNGEON_ENTRY_TYPE_...; -1 after a battle
    std::shared_ptr<Http::Dungeon::SCFloorContext> floorCtx = {};  // after a battle; then the server isn't asked
    BattleResult battleResult = BattleResult::None;
    bool is_restart = false;  // the run that the server has kept
    bool fromBattle = false;
    int dungeonBattleType = 0;  // a Battle::Argument::DungeonBattle
    std::shared_ptr<const Http::Dungeon::SCSocialBattleInfo> socialBattleInfo = {};
};

}  // namespace Ashgrove::Scenes::Dungeon
