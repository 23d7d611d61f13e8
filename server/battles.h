#pragma once

#include <functional>
#include <optional>

#include "game/http/battle/messages.h"
#include "server/Player.h"

// A player's battle, as far as the server takes part in it. The map, the special dungeons and the park add their quests
// to Quests; the gate dungeon and the arena have messages of their own, and call enterBattle and finishBattle.
namespace GameServer {

// An enemy needs only its `id`, and `lv`, `enemy_type`, `ai_type` and `pressturn` where they matter. One that comes
// with its `hpmx` keeps its values. Those of the second wave have the uniqs 201, 202, ...
struct Wave {
    Array<Http::Battle::SCDevilEnemy> enemies;
    std::shared_ptr<Http::Battle::SCTalkTarget> talk;
    std::string drama_before, drama_after;
    FIELDS(enemies, talk, drama_before, drama_after)
};

struct Drop : Http::Prize::SCPrize {
    int percent = 100;
    int tag = 0;  // the SCItemTag::Kind that says why it was found
    FIELDS_BEFORE(SCPrize, percent, tag)
};

// What a battle is against, and what a victory brings; as it stands in a feature's world.
struct Encounter {
    int id = 0;                 // of the quest, the place on the dungeon's map, or the opponent
    std::string stage, advice;  // without a stage it is fought where battles of its kind are
    int battle_type = 0;        // BATTLE_TYPE_...
    bool is_change = false, is_talk = false, is_continue = false;
    bool has_items = true, has_assists = false;
    std::vector<Wave> waves;
    std::shared_ptr<Http::Quest::SCMission> twr_msn;
    std::shared_ptr<Http::Battle::SCQuestSecretSetting> secret;
    std::vector<int> tutorials;  // shown in it while they are pending
    int exp = 0, macca = 0;
    int expPercent = 100;  // of that experience, while an event or the full moon raises it
    std::vector<Drop> drops;

    // Of a quest
    int ap = 0;
    int limit_type = 0;  // QUEST_SUMMONER_LIMIT_TYPE_...
    Array<int> limit_smn_ids;
    std::shared_ptr<Http::Prize::SCPrize> first_prize;
    std::string drama;  // after the victory

    FIELDS(id, stage, advice, battle_type, is_change, is_talk, is_continue, has_items, has_assists, waves, twr_msn,
           secret, tutorials, exp, macca, expPercent, drops, ap, limit_type, limit_smn_ids, first_prize, drama)
};

// game.part<Quests>(). The last source that knows a quest counts; one refuses a quest that is closed to the player.
struct Quests {
    std::vector<std::function<std::optional<Encounter>(Player&, int quest)>> sources;
    std::vector<std::function<void(Player&)>> onBegun;
    // Won or not, after the rewards have been given and the quest has been noted as cleared.
    std::vector<std::function<void(Player&, const Encounter&, const Http::Battle::BattleResultRequest&,
                                   Http::Battle::BattleResultResponse&)>>
        onEnded;
};
std::optional<Encounter> findQuest(Player& player, int quest);
// Whether a lesson waits in a fight until something happens there. Such lessons come together, as they may wait in
// vain.
bool waitsForOccasion(int lesson);
// The one of these with this id.
std::optional<Encounter> findEncounter(const std::vector<Encounter>& encounters, int id);

// The battle that a player is in.
struct Fight {
    static constexpr const char* savedAs = "fight";
    enum Kind { None, Quest, Dungeon, Arena, Tutorial };

    int kind = None;
    Encounter encounter;          // with its enemies in full
    std::vector<int> parties;     // by their numbers
    int helper = 0;               // the player whose devil has come along ...
    std::vector<int> assistants;  // ... and those whose devils have come for a moment
    int wave = 0;
    int64_t talker = 0;         // the enemy that is being talked to ...
    std::set<int> answers;      // ... and what it expects
    std::vector<int> recruits;  // the kinds of those who have been talked round
    bool hasAssisted = false;   // in this wave
    std::set<int64_t> thanked;
    std::vector<Http::Prize::SCPrize> paid;  // since the last devil was talked round
    FIELDS(kind, encounter, parties, helper, assistants, wave, talker, answers, recruits, hasAssisted, thanked, paid)

    Wave& currentWave() { return encounter.waves.at(size_t(wave - 1)); }
};
// Refuses when the player is in none, or in one of another kind than this.
Fight& fightOf(Player& player, Fight::Kind kind = Fight::None);

// Begins it in place of any that was left unfinished; sub may be 0. The reply's devils are its own, free to be changed.
void enterBattle(Player& player, Fight::Kind kind, const Encounter& encounter, int main, int sub,
                 Http::Battle::BattleEntryResponse& reply);
// Takes what the player pays or uses up in it.
void payInFight(Player& player, const Http::Prize::SCPrize& price);
// Takes the items that the player has used up and keeps what they have analysed, both as the client's JSON lists.
void takeReport(Player& player, const std::string& item_use, const std::string& an_info);
// The bits of the attributes that the player has analysed of this kind of devil, or of a boss of that kind.
int analysedOf(const Player& player, int kind);
// These assists have come; the result names who sent them.
void noteAssists(Player& player, const Array<int64_t>& uniqs);
// Goes on from this wave.
void nextWave(Player& player, int after, Http::Battle::BattleNextResponse& reply);
// Ends it, and gives what a victory brings.
std::shared_ptr<Http::Result::SCReward> finishBattle(Player& player, Fight::Kind kind, bool isWon);
// The player has closed the client in the middle of a quest: it is over, and gives back what it has cost. A devil that
// it has brought stays, and was worth what was paid until then.
void abandonQuest(Player& player);
// Tells a quest's or the dungeon's result what items add to a victory, and which box has no room for what it brings:
// before that is given.
template <class Result>
void addBonuses(const Player& player, bool isWon, Result& reply);

std::shared_ptr<Http::Result::SCResultUser> helperInResult(const Player& player, const Player& helper);
// Friends do, and strangers whose devil is about as strong as the player's.
bool lendsDevil(const Player& lender, const Player& player);
// A friend helps once a day.
bool isHelperResting(const Player& player, int id);
int fameForHelper(const Player& player, int id);
// Those whom the player chooses among: they come also when the party has grown meanwhile.
void offerHelpers(Player& player, const std::vector<int>& ids);
// Refuses one who can't come.
void takeHelperAlong(Player& player, int id, Http::Battle::BattleEntryResponse& reply);

}  // namespace GameServer
