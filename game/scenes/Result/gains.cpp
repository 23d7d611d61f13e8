/*
 * Turns the server's reward record into gauges that the cards can play, with start and end
 * experience and the thresholds between. For summoner, devil and player alike, a level-up record
 * is used when there is one; otherwise withinLevel builds a gauge that stays inside the present
 * level. summonersOf and devilsOf choose who is shown and call gainOf for them.
 */
#include "game/scenes/Result/gains.h"

#include "game/battle/rules/Model.h"
#include "game/http/master/growth.h"

namespace Ashgrove::Scenes::Result {

using Http::Devil::SCDevil;
using Http::Result::SCLevelUp;

namespace {

std::vector<int> thresholdsOf(const SCLevelUp& record) { return {record.exp_next.begin(), record.exp_next.end()}; }

// Without a level-up record the gauge must not reach the next level, so it stops one short: 150
// plus 80 between 100 and 200 ends at 199, not 230.
GaugeProc withinLevel(int level, int exp, int gained, int floor, int ceiling, int maxLevel) {
    // No room between floor and ceiling means no next level, so the gauge stands still and has no
    // thresholds.
    if (ceiling <= floor) return {level, exp, exp, {}, maxLevel};
    const int64_t reached = std::min<int64_t>(int64_t(exp) + gained, ceiling - 1);
    // The sum is made in 64 bits so that it can't overflow, and max keeps the gauge from running
    // backwards when exp is already at the ceiling or above.
    return {level, exp, std::max(int(reached), exp), {floor, ceiling}, maxLevel};
}

}  // namespace

SummonerInfo gainOf(const Http::Summoner::SCSummoner& entered, const SCReward& reward) {
    const int maxLevel = Common::Context::GetSummonerMaxLevel(entered.id);
    if (const auto up = reward.smn_lv.find(&SCLevelUp::id, entered.id))
        return {entered.id, {entered.level, up->exp_pre, up->exp_new, thresholdsOf(*up), maxLevel}};
    return {entered.id, withinLevel(entered.level, entered.exp, reward.smn_exp_plus, entered.now_lv_exp,
                                    entered.now_lv_exp + entered.next_lv_exp, maxLevel)};
}

DevilInfo gainOf(const SCDevil& entered, const SCReward& reward) {
    using Common::Context::GetExpFloor;
    const auto known = reward.dvl_before.find(&SCDevil::uniq, entered.uniq),
               after = reward.dvl.find(&SCDevil::uniq, entered.uniq);
    const SCDevil& before = known ? *known : entered;
    // A devil missing from the reward's later list counts as unchanged, so its gains come out as
    // 0.
    DevilInfo info{before, after ? *after : before, {}};
    const int maxLevel = Common::Context::GetDevilMaxLevel(before.rarity);
    // For devils the record's id is compared with uniq, which tells two devils of the same kind
    // apart.
    if (const auto up = reward.dvl_lv.find(&SCLevelUp::id, entered.uniq))
        info.gauge = {before.lv, up->exp_pre, up->exp_new, thresholdsOf(*up), maxLevel};
    else
        info.gauge = withinLevel(before.lv, before.exp, reward.dbl_exp_plus, GetExpFloor(before.lv),
                                 before.lv < maxLevel ? GetExpFloor(before.lv + 1) : 0, maxLevel);
    return info;
}

GaugeProc playerGauge(const SCReward& reward) {
    const int maxLevel = Common::Context::GetUserMaxLevel();
    if (reward.usr_exp_plus > 0 && reward.usr_lv) {
        const SCLevelUp& up = *reward.usr_lv;
        // The record names the level that is reached, and the gauge begins at the one before the battle.
        const auto gained = std::ranges::count_if(
            up.exp_next, [&](int threshold) { return threshold > up.exp_pre && threshold <= up.exp_new; });
        // With level 12, experience going from 100 to 350 and thresholds 200, 300 and 400, two are
        // passed, so the gauge starts at level 10.
        return {up.level - int(gained), up.exp_pre, up.exp_new, thresholdsOf(up), maxLevel};
    }
    if (!reward.usr) return {};
    // The gain is passed as 0, so this gauge rests where the player stands.
    return withinLevel(reward.usr->lv, reward.usr->exp, 0, reward.usr->clv_exp, reward.usr->nlv_exp, maxLevel);
}

std::vector<SummonerInfo> summonersOf(const Battle::Model& battle, const SCReward& reward) {
    const bool isSolo = battle.IsSecretDungeon() || battle.IsGateKeeper() ||
                        battle.argument.dungeonBattleType == Battle::Argument::Social;
    std::vector<SummonerInfo> shown;
    // Solo battles show the first group's summoner, others those of the first two groups. A group
    // without a summoner is skipped.
    for (const auto& group : battle.PlayerGroups() | std::views::take(isSolo ? 1 : 2))
        if (const auto* summoner = group->Summoner.SCSummoner()) shown.push_back(gainOf(*summoner, reward));
    return shown;
}

std::vector<DevilInfo> devilsOf(const Battle::Model& battle, const SCReward& reward) {
    std::vector<DevilInfo> shown;
    for (const auto& group : battle.PlayerGroups() | std::views::take(2))
        for (const Battle::ModelDevil* unit : group->units() | std::views::take(4))
            if (!unit->IsHelper) shown.push_back(gainOf(unit->Data(), reward));
    return shown;
}

}  // namespace Ashgrove::Scenes::Result
