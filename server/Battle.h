#pragma once

#include "game/http/battle/messages.h"

namespace GameServer {

struct Game;
struct Player;

using Ashgrove::Http::Array;

// What an enemy says next in a negotiation.
struct TalkStep : Ashgrove::Http::Battle::BattleTalkResponse {
    std::shared_ptr<Ashgrove::Http::Item::SCItem> takes;  // from the player, who must have it ...
    int otherwise = 0;                                    // ... or hears this step instead
    FIELDS_BEFORE(BattleTalkResponse, takes, otherwise)
};

// How a battle begins, and the waves that follow.
struct Plan {
    int id = 0;  // of the quest, the place on the dungeon's map, or the opponent
    std::shared_ptr<Ashgrove::Http::User::SCUser> user;  // whose party it is, in the arena
    std::shared_ptr<Ashgrove::Http::Battle::BattleEntryResponse> entry;
    Array<Ashgrove::Http::Battle::BattleNextResponse> next;
    FIELDS(id, user, entry, next)
};

// content/world/battles.json. Each battle reads its own, and changes it as it goes on.
struct Plans {
    Array<Ashgrove::Http::Battle::SCParty> parties;  // of a new player
    std::shared_ptr<Ashgrove::Http::Battle::SCHelper> helper;
    std::shared_ptr<Ashgrove::Http::User::SCUser> friend_;
    Array<Ashgrove::Http::Item::SCBattleItem> item;
    Array<Ashgrove::Http::Battle::SCAssist> assists;
    Array<Ashgrove::Http::Battle::SCAssistPrize> assist_prizes;
    Array<TalkStep> talk;  // by the answer that leads there
    std::shared_ptr<TalkStep> contract;
    std::shared_ptr<Ashgrove::Http::Battle::GateKeeperSupportDamageResponse> supporters;
    Array<Plan> quests, cells, arena, rivals, tutorial;
    FIELDS(parties, helper, friend_, item, assists, assist_prizes, talk, contract, supporters, quests, cells, arena,
           rivals, tutorial)
};

// A player's battle, as far as the server takes part in it.
class Battle {
public:
    // Throws a Refusal when there is no such battle, or no such party; sub may be 0.
    Battle(const Game& game, Player& player, Array<Plan> Plans::*kind, int id, int main, int sub);

    Plans plans;
    std::shared_ptr<Plan> plan;
    Array<Ashgrove::Http::Battle::SCParty> parties;  // the player's that are in it
    int wave = 1;

    int waves() const { return 1 + int(plan->next.size()); }
    Array<Ashgrove::Http::Battle::SCDevilEnemy>& enemies() {
        return wave == 1 ? plan->entry->enemies : plan->next[size_t(wave - 2)]->enemies;
    }
    // The wave that follows this one, in which the player has used items, listed as JSON.
    Ashgrove::Http::Battle::BattleNextResponse next(int after, const std::string& used);
    // How many of these the player has, and will have from now on; less than 0 when they lose some.
    int count(int item) const;
    void add(int item, int number);

    // One step of a negotiation with an enemy of the wave.
    Ashgrove::Http::Battle::BattleTalkResponse talk(Player& player,
                                                    const Ashgrove::Http::Battle::BattleTalkRequest& request);
    // Gives what the player's victory brings, or nothing after a defeat.
    std::shared_ptr<Ashgrove::Http::Result::SCReward> reward(const Game& game, Player& player, bool isWon);

private:
    Array<int> answers_;  // that the enemy has asked for
};

// What a player has of their battles.
struct Fighting {
    static constexpr const char* savedAs = "battle";
    Array<Ashgrove::Http::Battle::SCParty> parties;
    std::shared_ptr<Battle> battle;    // that the player is in
    std::map<int64_t, int> dungeonHp;  // what the devils have left in the gate dungeon
    int64_t gatekeeperDamage = 0;
    int arenaPoints = 100;
    FIELDS(dungeonHp, gatekeeperDamage, arenaPoints)
};

// What all players have done to the gate dungeon's keeper.
struct Gatekeeper {
    static constexpr const char* savedAs = "gatekeeper";
    int64_t damage = 0;
    FIELDS(damage)
};

}  // namespace GameServer
