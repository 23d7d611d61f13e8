/*
 * Looks up rows in tables taken once at construction, so one battle works with the same set
 * throughout. Only chained skills are built here, as changed copies that this object owns.
 */
#include "game/battle/rules/Master.h"

#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle {

using Common::Context::Table;

struct Master::Tables {
    Table<Http::Devil::SCBD> devils;
    Table<Skill> skills;
    Table<SummonerSkill> summonerSkills;
    Table<Http::Item::SCBD> items;
    Table<Http::Battle::SCAIPointTable> points;
    Http::Array<const Http::Battle::SCBDBadStatus> ailments;
};

Master::Master() {
    const auto& now = Common::Context::master();
    tables_ = std::make_shared<Tables>(
        Tables{now.devil, now.devil_skill, now.summoner_skill, now.items, now.ai_point_table, now.bad_status});
}

const Http::Devil::SCBD& Master::findDevil(int id) const {
    static const Http::Devil::SCBD unknown;
    const auto& kind = tables_->devils.find(id);
    // The static fallback outlives the call, so the returned reference stays valid.
    return kind ? *kind : unknown;
}
const Skill* Master::findSkill(int id) const { return tables_->skills.find(id).get(); }
const Skill* Master::findActiveSkill(int id) const {
    const Skill* skill = findSkill(id);
    return skill && skill->active ? skill : nullptr;
}
const SummonerSkill* Master::findSummonerSkill(int id) const { return tables_->summonerSkills.find(id).get(); }
const Http::Item::SCBD* Master::findItem(int id) const { return tables_->items.find(id).get(); }
const Http::Battle::SCAIPointTable* Master::findPointTable(int aiType) const {
    return tables_->points.find(aiType).get();
}
const Http::Array<int>& Master::findBadStatusRates(Status ailment) const {
    static const Http::Array<int> none;
    for (const auto& row : tables_->ailments)
        if (row.bad_id == int(ailment)) return row.rate;
    return none;
}

// Gives null when nothing follows. The pointer lasts as long as this Master: growing the vector
// moves the owners, not the skills.
const Skill* Master::GetChainSkill(const Skill& skill) {
    const Skill* next =
        skill.active && skill.active->next_skill > 0 ? findActiveSkill(skill.active->next_skill) : nullptr;
    if (!next || next->active->IsTargetSingle()) return nullptr;
    // Copies are kept by the follower's number, so asking again, or from another skill with the
    // same follower, yields the same one.
    for (const auto& chained : chained_)
        if (chained->id == next->id) return chained.get();
    auto copy = std::make_unique<Skill>(*next);
    // Copying the skill alone would still share its active part, and clearing the attribute would
    // then change the row that other battles read.
    copy->active = std::make_shared<Http::DevilSkill::SCActive>(*next->active);
    copy->active->attr = 0;
    return chained_.emplace_back(std::move(copy)).get();
}

}  // namespace Ashgrove::Scenes::Battle
