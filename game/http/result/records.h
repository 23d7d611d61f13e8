#pragma once

#include "game/http/devil/records.h"
#include "game/http/offer/records.h"
#include "game/http/summoner/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Result {

// Experience that a battle gave to a summoner, a devil or the player.
struct SCLevelUp {
    int64_t id = 0;  // of the summoner or, for a devil, its uniq; 0 for the player
    int level = 0;   // after the battle
    int exp_pre = 0, exp_new = 0;
    Array<int> exp_next;  // where the levels begin, from the one before the battle on
    FIELDS(id, level, exp_pre, exp_new, exp_next)
};

// A player whose devil has helped.
struct SCResultUser {
    std::shared_ptr<User::SCUser> user;
    Array<Devil::SCDevilSimple> devils;
    std::shared_ptr<Devil::SCDevilSimple> helper;  // the one that was lent
    bool is_friend = false;
    Array<int> devil_id, devil_level;
    FIELDS(user, devils, helper, is_friend, devil_id, devil_level)
};

// A label on something that was won.
struct SCItemTag {
    enum Kind { None, TalkDevil, RareDevil, MoonAge, EventDrop, EventMag, EventPvpCoin };

    int item_index = 0;
    int id = None;  // selects the label's colour
    std::string text;
    FIELDS(item_index, id, text)
};

// A stone among what was won, in full.
struct SCItemMagatama : Magatama::SCMagatama {
    int item_index = 0;
    FIELDS_BEFORE(SCMagatama, item_index)
};

// What a battle brought.
struct SCReward {
    int smn_exp_plus = 0;
    Array<SCLevelUp> smn_lv;
    Array<Summoner::SCSummoner> smn;  // after the battle
    Array<int> smn_skill_ids;
    int dbl_exp_plus = 0;  // for each devil
    Array<SCLevelUp> dvl_lv;
    Array<Devil::SCDevil> dvl, dvl_before;
    int usr_exp_plus = 0;
    std::shared_ptr<SCLevelUp> usr_lv;
    std::shared_ptr<User::SCUser> usr;
    int fusion_grade = 0;
    Array<Prize::SCPrizeEx> item;
    Array<Prize::SCPrize> soc_prize;  // for freeing another player's party in the gate dungeon
    Array<SCItemTag> item_tag;
    int get_money = 0, curr_money = 0;
    std::shared_ptr<SCResultUser> helper;
    Array<SCResultUser> assist;
    Array<Offer::SCLevelReward> level_reward;
    FIELDS(smn_exp_plus, smn_lv, smn, smn_skill_ids, dbl_exp_plus, dvl_lv, dvl, dvl_before, usr_exp_plus, usr_lv, usr,
           fusion_grade, item, soc_prize, item_tag, get_money, curr_money, helper, assist, level_reward)
};

}  // namespace Ashgrove::Http::Result
