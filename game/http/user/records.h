#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::User {

// What a player can spend.
struct SCResource {
    int cp = 0;  // paid
    int mc = 0;  // macca
    int mg = 0;  // magnetite
    int fame = 0;
    int ap_itm = 0, pp_itm = 0;  // items that refill AP and PP
    int pvppt = 0;
    FIELDS(cp, mc, mg, fame, ap_itm, pp_itm, pvppt)
};

struct SCUser : SCResource {
    int usr_id = 0;
    std::string name;
    int smn_id = 0;
    std::string rnk, rnknm;  // the society rank's letters and name
    int lv = 0;
    int exp = 0, clv_exp = 0, nlv_exp = 0;  // clv_exp and nlv_exp: where this level and the next begin
    int ap = 0, apmx = 0;                   // spent on quests
    int ap_spn = 0;                         // seconds for one more
    int64_t ap_rec_ts = 0;                  // when the next one comes; 0 when none does
    int pp = 0, ppmx = 0;                   // spent on battles against players
    int pp_spn = 0;
    int64_t pp_rec_ts = 0;
    int gnd = 0;    // GENDER_...
    int lnc = 0;    // LNC_TYPE_...
    int fndmx = 0;  // room for friends
    FIELDS_BEFORE(SCResource, usr_id, name, smn_id, rnk, rnknm, lv, exp, clv_exp, nlv_exp, ap, apmx, ap_spn, ap_rec_ts,
                  pp, ppmx, pp_spn, pp_rec_ts, gnd, lnc, fndmx)
};

// A message on the player's profile.
struct SCMessage {
    int type = 0;
    std::string title, msg;
    FIELDS(type, title, msg)
};

// How far the player has come.
struct SCRecord {
    int story = 0;
    int gd = 0;
    int devil_cur = 0, devil_max = 0;  // of the compendium
    int summoner = 0;
    FIELDS(story, gd, devil_cur, devil_max, summoner)
};

}  // namespace Ashgrove::Http::User
