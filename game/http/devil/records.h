#pragma once

#include "game/http/devilskill/records.h"
#include "game/http/item/records.h"
#include "game/http/magatama/records.h"

namespace Ashgrove::Http::Devil {

// A skill slot that all devils of a kind have.
struct SCBDDevilSkill {
    int id = 0;
    bool is_awake = false;  // opens when the devil awakens
    bool is_learn = false;  // can take a skill from another devil
    FIELDS(id, is_awake, is_learn)
};

struct SCBDArche {
    int type = 0;   // DEVIL_ARCHETYPE_...
    int id = 0;     // its skill in the first slot that awakening opens
    int price = 0;  // of calling it from the compendium
    FIELDS(type, id, price)
};

// A kind of devil, as it is at level 1.
struct SCBD : SCDataImage {
    std::string desc;
    int rarity = 0;  // RARITY_...
    int race = 0;    // DEVIL_RACE_...
    int grade = 0;
    int level = 0;
    int hp_max = 0, mp_max = 0;
    int str = 0, mag = 0, vit = 0, agi = 0, luk = 0;
    int weak = 0, strong = 0, avoid = 0, repel = 0, drain = 0;  // bits of the attributes
    int size = 0;                                               // DEVIL_SIZE_...
    int phy_atk = 0, phy_def = 0, mag_atk = 0, mag_def = 0;
    Array<SCBDDevilSkill> skl;
    int skl_learn_only = 0;  // a skill that it passes on beside those of its slots
    bool ingr_disable = false;
    Array<Item::SCItem> awake_items;
    int ai_type = 0;  // AI_TYPE_...
    bool is_subsp = false;
    int org_id = 0;       // the same for devils that count as the same kind
    int pictures_no = 0;  // in the compendium; 0 or below when it isn't listed
    int fusion_limit_level = 0;
    int fusion_limit_type = 0;  // FUSION_LIMIT_TYPE_...
    std::string fusion_limit_str;
    int speak_type = 0;  // of SCSpeak
    int vo_type = 0;     // of SCBDVoice
    Array<SCBDArche> arches;
    FIELDS_BEFORE(SCDataImage, desc, rarity, race, grade, level, hp_max, mp_max, str, mag, vit, agi, luk, weak, strong,
                  avoid, repel, drain, size, phy_atk, phy_def, mag_atk, mag_def, skl, skl_learn_only, ingr_disable,
                  awake_items, ai_type, is_subsp, org_id, pictures_no, fusion_limit_level, fusion_limit_type,
                  fusion_limit_str, speak_type, vo_type, arches)
};

struct SCBDVoice {
    int type = 0;
    std::string name;
    FIELDS(type, name)
};

// What devils of a kind say when the player looks at them.
struct SCSpeak {
    int id = 0;
    Array<std::string> msgs;
    FIELDS(id, msgs)
};

// Another player's devil in short.
struct SCDevilSimple {
    int id = 0;
    int64_t uniq = 0;
    int rarity = 0;
    int lv = 0;
    bool is_awk = false;
    bool is_bos = false;
    int arc = 0;
    int hp = 0;
    int patk = 0, pdef = 0, matk = 0, mdef = 0;
    FIELDS(id, uniq, rarity, lv, is_awk, is_bos, arc, hp, patk, pdef, matk, mdef)
};

// One devil: the player's, another player's, or one of a battle.
struct SCDevil {
    SCDevil() = default;
    explicit SCDevil(const SCDevilSimple& simple);
    // A new devil of this kind, at level 1.
    explicit SCDevil(const SCBD& kind);
    // Stands for a devil item in a list of devils.
    explicit SCDevil(const Item::SCDevilItem& item);

    int id = 0;        // of its kind
    int64_t uniq = 0;  // 0 when the client made it up
    int rarity = 0;    // RARITY_...
    int hp = 0, hpmx = 0, hptotal = 0;
    int mp = 0, mpmx = 0;
    int str = 0, mag = 0, vit = 0, agi = 0, luk = 0;
    int wk = 0, st = 0, av = 0, rp = 0, dr = 0;  // bits of the attributes: weak, strong, avoids, repels, drains
    int patk = 0, pdef = 0, matk = 0, mdef = 0;
    Array<DevilSkill::SCSkill> skl;
    int lv = 0, exp = 0;
    int spt = 0;  // skill points left
    bool is_awk = false;
    bool is_new = false;  // not looked at yet
    bool is_bos = false;
    Array<Magatama::SCMagatama> mgtms;
    int anlz = 0;                                                            // attributes already analysed
    int hp_bns = 0, patk_bns = 0, pdef_bns = 0, matk_bns = 0, mdef_bns = 0;  // already in the values above
    bool is_lck = false;                                                     // neither for sale nor material
    int arc = 0;                                                             // DEVIL_ARCHETYPE_...
    FIELDS(id, uniq, rarity, hp, hpmx, hptotal, mp, mpmx, str, mag, vit, agi, luk, wk, st, av, rp, dr, patk, pdef, matk,
           mdef, skl, lv, exp, spt, is_awk, is_new, is_bos, mgtms, anlz, hp_bns, patk_bns, pdef_bns, matk_bns, mdef_bns,
           is_lck, arc)

    bool isItem = false;  // stands for a devil item in a list of devils
    int itemId = 0;

    // Its kind; none when master data doesn't know it.
    const std::shared_ptr<const SCBD>& BD() const;
    bool IsLevelMax() const;
    // Whether it has learned a skill from another devil.
    bool IsSkillLearn() const;
    // Whether the level of any of its skills was raised.
    bool IsSkillLevel() const;

    // Takes over what the devil is, not what this list or battle marks it with: its lock, its bonuses and the like.
    void copyTo(SCDevil& target) const;
    // A new devil, filled by copyTo.
    std::shared_ptr<SCDevil> clone() const;

    // The stone that it wears on this part of the body, if any.
    std::shared_ptr<Magatama::SCMagatama> equippedMaga(int part) const;
    bool HasMaga() const { return mgtms.begin() != mgtms.end(); }
    // What it gains from wearing several of a series: an effect as many times as the stones suffice.
    std::vector<Magatama::SCMagatamaSetEffect> getMgtmSetEffects() const;
};

struct SCCapacityUpConsume {
    Server::Define::Game::ShopPriceType type = {};
    int num = 0;
    FIELDS(type, num)
};

// How far the devil box can grow next.
struct SCCapacityUp {
    std::shared_ptr<SCCapacityUpConsume> consume;  // none when it can't grow any more
    int before = 0, after = 0;
    FIELDS(consume, before, after)
};

}  // namespace Ashgrove::Http::Devil
