#pragma once

#include <iterator>

namespace Ashgrove::Scenes::Battle {

// What a kind of battle does differently from a quest's, as far as a word can say it. What it does by itself is in
// flow/BattleMode.
struct Kind {
    // The party is summoned to enemies who stand there, or before they come; in the gate dungeon it is there.
    enum { Summoned, SummonedFirst, Present } entrance = Summoned;
    bool hasWaves = true;
    const char* bossMusic = "bgm_btl_boss";
    // Another party takes over: by choice or when the first has fallen, by choice alone, or never.
    enum { Always, ByChoice, Never } partyChange = Always;
    enum { Free, WithoutBoss, Barred } computer = Free;  // plays for the player
    const char* itemBan = nullptr;                       // what the player is told that allows no items
    bool costsWithdrawal = false;
    enum { AsTheQuestSays, Sold, NotSold } revival = AsTheQuestSays;  // after a defeat

    constexpr bool IsUseItem() const { return !itemBan; }
    constexpr bool canContinue(bool isOffered) const {
        return revival == Sold || (revival == AsTheQuestSays && isOffered);
    }
};

// In the order of BATTLE_TYPE_...: a quest, an arena's two, the gate dungeon, its gatekeepers and souls, a secret one.
inline constexpr Kind kinds[] = {
    {},
    {.entrance = Kind::SummonedFirst, .computer = Kind::Barred, .itemBan = "pvp_title"},
    {.entrance = Kind::SummonedFirst, .computer = Kind::Barred, .itemBan = "pvp_title"},
    {.entrance = Kind::Present, .computer = Kind::WithoutBoss, .costsWithdrawal = true, .revival = Kind::Sold},
    {.entrance = Kind::Present,
     .bossMusic = "bgm_drama_danger",
     .partyChange = Kind::Never,
     .computer = Kind::WithoutBoss,
     .costsWithdrawal = true,
     .revival = Kind::NotSold},
    {.entrance = Kind::Present,
     .computer = Kind::Barred,
     .itemBan = "battle_wave_social_battle",
     .costsWithdrawal = true,
     .revival = Kind::NotSold},
    {.hasWaves = false, .partyChange = Kind::ByChoice, .revival = Kind::NotSold},
};

constexpr const Kind& kindOf(int battleType) {
    return kinds[battleType > 0 && battleType < int(std::size(kinds)) ? battleType : 0];
}

}  // namespace Ashgrove::Scenes::Battle
