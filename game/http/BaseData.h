/*
 * Holds the records of the three master data groups, and the version that tells one state of a
 * group from another. The tables are mostly arrays of const records, and the single ones are
 * shared pointers to const, so that readers can share them without changing them. Each struct
 * names its members a second time in FIELDS, so a new member has to go there as well.
 */
#pragma once

#include "game/http/battle/records.h"
#include "game/http/const/records.h"
#include "game/http/devil/records.h"
#include "game/http/devilsale/records.h"
#include "game/http/dungeon/records.h"
#include "game/http/event/records.h"
#include "game/http/fusion/records.h"
#include "game/http/pvp/records.h"
#include "game/http/summoner/records.h"

// The master data comes in three groups, which the server updates one by one.
namespace Ashgrove::Http {

struct SCBDVersion {
    std::string type;     // "data1", "data2" or "data3"
    // It covers the bytes, so the same records in another order are a new version, too.
    std::string version;  // the MD5 digest of the group as it is sent
    FIELDS(type, version)
};

struct SCBD1 {
    // Null until it is assigned, like the other shared pointers in these structs.
    std::shared_ptr<const Const::SCConst> consts;
    Array<const Item::SCBD> item;
    Array<const Magatama::SCBD> mgtm;
    Array<const Magatama::SCBDMagatamaEffect> mgtm_eff;
    Array<const Magatama::SCBDMagatamaSeries> mgtm_srs;
    std::shared_ptr<const Magatama::SCBDMagatamaParam> mgtm_prm;
    std::shared_ptr<const DevilSale::SCDevilSaleData> devil_sale_data;
    Array<const Pvp::SCBDPvpTier> pvp_tier;
    Array<const Item::SCBDStamina> stamina_item;
    Array<const Prize::SCBDPrize> prize;
    std::string piece_how_to_get;
    FIELDS(consts, item, mgtm, mgtm_eff, mgtm_srs, mgtm_prm, devil_sale_data, pvp_tier, stamina_item, prize,
           piece_how_to_get)
};

struct SCBD2 {
    Array<const Devil::SCBD> dvl;
    Array<const SCData> dvl_race;
    // With 0, 10 and 30, an experience of 12 lies in the second level: 10 is reached, 30 is not.
    Array<int> dvl_lv;  // the experience at which each level begins
    Array<const Fusion::SCBDRecipe> fsn_recp;
    std::shared_ptr<const Fusion::SCChart> fsn_chrt;
    FIELDS(dvl, dvl_race, dvl_lv, fsn_recp, fsn_chrt)
};

struct SCBD3 {
    Array<const Summoner::SCBD> smn;
    Array<const SummonerSkill::SCBD> smn_skl;
    Array<const Battle::SCAIPointTable> ai_ptbl;
    Array<const DevilSkill::SCBD> dvl_skl;
    Array<const DevilSkill::SCBDSkillLevelAffect> skl_lv;
    Array<const SCData> dvl_skl_attr;
    Array<const Dungeon::SCGDSchedule> gd_schedule;
    Array<const SCData> ai_name;
    Array<const Devil::SCSpeak> dvl_speak;
    Array<const Devil::SCBDVoice> dvl_vo;
    Array<const Event::SCBD> events;
    Array<const Battle::SCBDBadStatus> skl_bad;
    FIELDS(smn, smn_skl, ai_ptbl, dvl_skl, skl_lv, dvl_skl_attr, gd_schedule, ai_name, dvl_speak, dvl_vo, events,
           skl_bad)
};

}  // namespace Ashgrove::Http
