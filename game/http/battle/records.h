#pragma once

#include <span>

#include "game/http/devil/records.h"
#include "game/http/prize/records.h"
#include "game/http/summoner/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Battle {

// A devil as it enters a battle.
struct SCDevil : Devil::SCDevil {
    SCDevil() = default;
    explicit SCDevil(const Devil::SCDevil& devil) { devil.copyTo(*this); }

    int pressturn = 0;  // icons that it brings to its side
    FIELDS_BEFORE(Devil::SCDevil, pressturn)

    // Bit i is set when skill slot i opens only with the devil's awakening.
    uint32_t correctSkills(const Devil::SCBD& kind) const;
};

struct SCDevilPlayer : SCDevil {
    bool is_friend = false;  // belongs to a friend
    FIELDS_BEFORE(SCDevil, is_friend)
};

// An enemy, with what its decisions go by.
struct SCDevilEnemy : SCDevil {
    uint16_t enemy_type = 0;  // ENEMY_TYPE_...
    int16_t tgt_type = 0;     // AI_TARGET_TYPE_...
    // Priorities of the attack and of each skill; the exceptional ones (exp_pr) while AI_SKILL_STATE_... (exp) holds.
    int16_t atk_pr = 0, atk_exp = 0, atk_exp_pr = 0;
    Array<int16_t> skl_pr, skl_exp, skl_exp_pr;
    int16_t res_poi = 0, res_bin = 0, res_chr = 0, res_clo = 0, res_cur = 0, res_inf = 0;  // against ailments
    int16_t ai_type = 0;
    bool is_rare = false;
    FIELDS_BEFORE(SCDevil, enemy_type, tgt_type, atk_pr, atk_exp, atk_exp_pr, skl_pr, skl_exp, skl_exp_pr, res_poi,
                  res_bin, res_chr, res_clo, res_cur, res_inf, ai_type, is_rare)
};

struct SCParty {
    std::shared_ptr<Summoner::SCSummoner> summoner;
    Array<SCDevilPlayer> devils;
    FIELDS(summoner, devils)
};

// The friend's devil that joins the player's.
struct SCHelper {
    std::shared_ptr<SCDevil> devil;
    FIELDS(devil)
};

// An enemy that can come up in the battle, so that its model and effects are there.
struct SCEnemySource {
    int devil_id = 0;
    Array<int> skill_id;
    uint16_t enemy_type = 0;  // ENEMY_TYPE_...
    FIELDS(devil_id, skill_id, enemy_type)
};

// The skills that a summoner may lend to another.
struct SCSummonerSupport {
    int64_t uniq = 0;
    int id = 0;
    Array<int> skl_support;
    FIELDS(uniq, id, skl_support)
};

// A devil's values at one level.
struct SCLvStatus {
    int rarity = 0;
    int hp = 0;
    int str = 0, mag = 0, vit = 0, agi = 0, luk = 0;
    int patk = 0, pdef = 0, matk = 0, mdef = 0;
    FIELDS(rarity, hp, str, mag, vit, agi, luk, patk, pdef, matk, mdef)
};

// A secret dungeon's enemies: how many there are, and how much stronger they come back.
struct SCQuestSecretSetting {
    int enemy_count = 0;
    int enemy_lv_diff = 0, enemy_lv_max = 0;
    FIELDS(enemy_count, enemy_lv_diff, enemy_lv_max)
};

// The enemy that will talk.
struct SCTalkTarget {
    int64_t talk_tgt = 0;
    int talk_start_type = 0;   // TALK_START_TYPE_...
    int surrender_border = 0;  // percentage of its HP at which it gives up
    FIELDS(talk_tgt, talk_start_type, surrender_border)
};

// A friend's devil that comes to help once.
struct SCAssist {
    enum Thank { Thank_None, Thank_OK };

    int64_t uniq = 0;
    int skill = 0;
    std::shared_ptr<User::SCUser> user;
    std::shared_ptr<Devil::SCDevil> card;
    FIELDS(uniq, skill, user, card)

    Thank thank_ = Thank_None;  // whether the player has thanked the friend
};

struct SCAssistPrize {
    int num = 0, id = 0, type = 0;
    FIELDS(num, id, type)
};

// Another player who has hit the gatekeeper.
struct SCGateKeeperSupport {
    std::string name;
    int smn_id = 0;
    FIELDS(name, smn_id)
};

// How a negotiation goes.
enum class TalkResult { None, Success, GreatSuccess, ContractSuccess, Fail, DevilMax, Escape, End, Cancel };

// An answer that the player can give.
struct SCSelect {
    int select_id = 0;
    std::string text;
    FIELDS(select_id, text)
};

// A line of a negotiation; pages are separated by "[page]".
struct SCTalk {
    std::string msg;
    Array<SCSelect> select_list;
    bool is_character_talk = false;  // the devil says it
    FIELDS(msg, select_list, is_character_talk)
};

// HP that the devil gives to the player's units, and takes from them, in percent of their maximum.
struct SCTalkRecover {
    int64_t devil_uniq = 0;
    int recover_rate = 0;
    FIELDS(devil_uniq, recover_rate)
};
struct SCTalkSacrifice {
    int64_t devil_uniq = 0;
    int damage_rate = 0;
    FIELDS(devil_uniq, damage_rate)
};

// The player's standing in the arena, before and after a battle.
struct SCPvp {
    int tier_before = 0, tier_after = 0;
    int ranking_point_before = 0, ranking_point_after = 0;
    int daily_bonus_before = 0, daily_bonus_after = 0;
    std::shared_ptr<Prize::SCPrizeEx> daily_bonus_reward;
    FIELDS(tier_before, tier_after, ranking_point_before, ranking_point_after, daily_bonus_before, daily_bonus_after,
           daily_bonus_reward)
};

// What a unit has left after a battle in the gate dungeon.
struct SCDevilHP {
    int64_t uniq = 0;
    int hp = 0;
    FIELDS(uniq, hp)

    // As the server wants to be told.
    static std::string ToJson(std::span<const SCDevilHP> units);
};

// How the automatic battle weighs one thing that an action would do.
struct SCAIPointSet {
    int condition = 0;  // AIAUTO_POINT_CONDITION_...
    int ref_ = 0;       // AIAUTO_POINT_REFERENCE_...
    int calc_op = 0;    // AIAUTO_POINT_OPERATOR_..., with value
    int value = 0;

    // FIELDS would drop the underscore, which the server sends.
    template <class Visit>
    void visitFields(Visit&& visit) {
        visit("condition", condition);
        visit("ref_", ref_);
        visit("calc_op", calc_op);
        visit("value", value);
    }
};

struct SCAIPointTable {
    int ai_type = 0;  // as a kind of devil has it
    Array<SCAIPointSet> point_set;
    FIELDS(ai_type, point_set)
};

struct SCBDBadStatus {
    int bad_id = 0;   // BAD_STATUS_...
    Array<int> rate;  // percent chance that it ends, by the turns it has lasted
    FIELDS(bad_id, rate)
};

}  // namespace Ashgrove::Http::Battle
