#pragma once

#include "game/http/devil/records.h"
#include "game/http/summoner/records.h"
#include "game/http/user/records.h"

// Who stands in the lists of the arena.
namespace Ashgrove::Http::Pvp {

// A party that the player can fight.
struct SCAdversary {
    Array<Devil::SCDevil> devils;
    int battle_speed = 0;
    int reward_pvp_coin = 0;  // for a victory
    int use_point = 0;        // the PP that it costs
    FIELDS(devils, battle_speed, reward_pvp_coin, use_point)
};

struct SCPlayerAdversary : SCAdversary {
    std::shared_ptr<User::SCUser> user;
    int smn_lv = 0;
    FIELDS_BEFORE(SCAdversary, user, smn_lv)
};

struct SCOpponent : SCPlayerAdversary {
    int tier = 0, ranking_point = 0;
    FIELDS_BEFORE(SCPlayerAdversary, tier, ranking_point)
};

// Another player's attack on the player's defence.
struct SCLog : SCPlayerAdversary {
    enum Revenge { Open, Lost, Won, Impossible };
    int64_t uniq_id = 0;
    int result = 0;  // 1 when the defence held, 0 when it fell
    int64_t result_time = 0;
    int revenge = Open;
    FIELDS_BEFORE(SCPlayerAdversary, uniq_id, result, result_time, revenge)
};

struct SCRivalUser : SCDataImage {
    int summoner_id = 0, lv = 0;
    FIELDS_BEFORE(SCDataImage, summoner_id, lv)
};

// Somebody of the game's own.
struct SCRival : SCAdversary {
    std::shared_ptr<SCRivalUser> user;
    std::string lock_mes;  // why they can't be fought yet, if so
    int reward_cp = 0;
    int times = 0;
    int64_t retry_ts = 0;  // from when they can be fought again
    FIELDS_BEFORE(SCAdversary, user, lock_mes, reward_cp, times, retry_ts)
};

struct SCRank {
    std::shared_ptr<User::SCUser> user;
    std::shared_ptr<Summoner::SCSummoner> smn;
    Array<Devil::SCDevil> devils;
    int ranking_point = 0, tier = 0;
    int num = 0;     // the place
    int season = 0;  // that a champion has won
    FIELDS(user, smn, devils, ranking_point, tier, num, season)
};

}  // namespace Ashgrove::Http::Pvp
