/*
 * Answers questions about a skill's effects from its loaded data. Simple ones compare target or
 * category with a constant; rarer effects are looked up by type in the list of OtherEffects, where
 * a missing one reads as 0. GetLvUpDesc joins the skill's own numbers with a text from master
 * data.
 */
#include "game/http/devilskill/records.h"

#include "game/http/define/Game.h"
#include "game/http/master/master.h"

namespace Ashgrove::Http::DevilSkill {

using namespace Server::Define::Game;

bool SCActive::IsTargetEnemySingle() const { return target == TARGET_TYPE_ENEMY_SINGLE; }
bool SCActive::IsTargetEnemyAll() const { return target == TARGET_TYPE_ENEMY_ALL; }
bool SCActive::IsTargetEnemyRandom() const { return target == TARGET_TYPE_ENEMY_RANDOM; }
bool SCActive::IsTargetPartSingle() const { return target == TARGET_TYPE_PARTY_SINGLE; }
bool SCActive::IsTargetPartAll() const { return target == TARGET_TYPE_PARTY_ALL; }
bool SCActive::IsTargetPartRandom() const { return target == TARGET_TYPE_PARTY_RANDOM; }
bool SCActive::IsTargetOwn() const { return target == TARGET_TYPE_OWN; }

// Not the opposite of IsMag: a skill of another category is neither.
bool SCActive::IsPhy() const { return category == SKILL_CATEGORY_PHYSICAL; }
bool SCActive::IsMag() const { return category == SKILL_CATEGORY_MAGIC; }

bool SCActive::IsBad() const {
    // One chance above 0 is enough; a skill without the block gives false.
    return bad && std::max({bad->poison, bad->bind, bad->charm, bad->close, bad->curse, bad->infirmity}) > 0;
}

float SCActive::DrainHP() const { return GetOtherValue(ACTIVE_SKILL_OTHER_DRAIN_HP); }
float SCActive::DrainMP() const { return GetOtherValue(ACTIVE_SKILL_OTHER_DRAIN_MP); }
// GetOtherInt cuts off any fraction, so 12.9 would become 12.
int SCActive::SelfDamagePer() const { return GetOtherInt(ACTIVE_SKILL_OTHER_SELF_DAMAGE); }
int SCActive::PressBonus() const { return GetOtherInt(ACTIVE_SKILL_OTHER_PRESSTURN_BONUS); }
bool SCActive::IsAnalyzeAllOpen() const { return GetOtherBool(ACTIVE_SKILL_OTHER_ANALYZE_OPEN); }
bool SCActive::IsAnalyzeOneOpen() const { return GetOtherBool(ACTIVE_SKILL_OTHER_ANALYZE_ONE_OPEN); }

std::string SCActive::GetLvUpDesc(int lv) const {
    // Looks up type 0 when there is no level data; the next line then returns an empty text before
    // skl_lv is used.
    const auto& affect = Common::Context::FindDevilSkillLevel(skl_lv ? skl_lv->affect_type : 0);
    if (!skl_lv || !affect) return {};
    std::string text = affect->desc;
    const auto fill = [&text](std::string_view place, int value) {
        const std::string number = std::to_string(value);
        // Replaces every occurrence, and moves on past the number just put in so that it isn't
        // searched again.
        for (size_t at = 0; (at = text.find(place, at)) != text.npos; at += number.size())
            text.replace(at, place.size(), number);
    };
    // Level 1 shows the initial value, hence lv - 1: with 10 at first and 5 for each level, level
    // 3 gives 10 + 2 * 5 = 20.
    fill("[param1]", skl_lv->init_param1 + (lv - 1) * skl_lv->lvup_param1);
    fill("[param2]", skl_lv->init_param2 + (lv - 1) * skl_lv->lvup_param2);
    return text;
}

int16_t SCPassive::RessurectHP() const { return int16_t(GetOtherInt(PASSIVE_SKILL_OTHER_RESSURECT)); }
// The data holds percentages and callers get a fraction: 25 becomes 0.25. DrainHP and DrainMP
// above return their values unscaled.
float SCPassive::getAutoHPRatio() const { return GetOtherValue(PASSIVE_SKILL_OTHER_AUTO_HP) * 0.01f; }
float SCPassive::getAutoMPRatio() const { return GetOtherValue(PASSIVE_SKILL_OTHER_AUTO_MP) * 0.01f; }
float SCPassive::getCounterRatio() const { return GetOtherValue(PASSIVE_SKILL_OTHER_COUNTER) * 0.01f; }
float SCPassive::getCounterPowerRatio() const { return GetOtherValue(PASSIVE_SKILL_OTHER_COUNTER_POWER) * 0.01f; }

}  // namespace Ashgrove::Http::DevilSkill
