/*
 * Collects a summoner's skills from the master data, rolls for their help and queues those that
 * acted until the battle shows them. AddUseSkill fills one queue for each timing and
 * takeUsedSkills empties it.
 */
#include "game/battle/rules/ModelSummoner.h"

#include <algorithm>

#include "game/battle/rules/GameManager.h"
#include "game/common/numbers/Number.h"

namespace Ashgrove::Scenes::Battle {

ModelSummoner::ModelSummoner(GameManager& battle, std::shared_ptr<const Http::Summoner::SCSummoner> record)
    : battle_(battle), record_(std::move(record)) {
    // A side without a summoner ends here with no skills, so rollSum gives it 0.
    if (!record_) return;
    for (const int id : record_->skl)
        if (const SummonerSkill* skill = battle.master.findSummonerSkill(id)) skills_.push_back(skill);
}

int ModelSummoner::rollSum(int type) {
    float sum = 0, chance = 0;
    bool any = false;
    for (const SummonerSkill* skill : skills_) {
        if (skill->type != type) continue;
        any = true;
        sum += skill->param1;
        chance += skill->param2;
    }
    // One roll decides for all skills of the type together: chances of 20 and 30 make 50, and
    // either all act or none.
    if (!any || battle_.random.frand() > chance / 100) return 0;
    for (const SummonerSkill* skill : skills_)
        if (skill->type == type) AddUseSkill(*skill, None);
    return Utility::Number::roundUp(sum);
}

void ModelSummoner::AddUseSkill(const SummonerSkill& skill, MessageTiming timing) {
    auto& used = used_[timing];
    const bool shown = skill.disp_type == 1;
    if (shown && std::find(used.begin(), used.end(), &skill) == used.end()) used.push_back(&skill);
}

std::vector<const SummonerSkill*> ModelSummoner::takeUsedSkills(MessageTiming timing) {
    // Leaves the queue empty, so that the same skills aren't shown twice.
    return std::exchange(used_[timing], {});
}

bool ModelSummoner::hasRevived(const SummonerSkill& skill) const {
    return std::find(revived_.begin(), revived_.end(), &skill) != revived_.end();
}

std::string ModelSummoner::voiceCue(std::string_view moment, int which) {
    return "battle_" + std::string(moment) + "_00" + std::to_string(which);
}

}  // namespace Ashgrove::Scenes::Battle
