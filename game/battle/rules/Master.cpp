#include "game/battle/rules/Master.h"

#include "game/common/context/master.h"

namespace Ashgrove::Scenes::Battle {

namespace Context = Common::Context;

template <class Row>
const Row* Master::keep(const std::shared_ptr<const Row>& row) {
    if (row) rows_.insert(row);
    return row.get();
}

const Http::Devil::SCBD& Master::findDevil(int id) {
    static const Http::Devil::SCBD unknown;
    const auto* kind = keep(Context::FindDevil(id));
    return kind ? *kind : unknown;
}
const Skill* Master::findSkill(int id) { return keep(Context::FindDevilSkill(id)); }
const Skill* Master::findActiveSkill(int id) {
    const Skill* skill = findSkill(id);
    return skill && skill->active ? skill : nullptr;
}
const SummonerSkill* Master::findSummonerSkill(int id) { return keep(Context::FindSummonerSkill(id)); }
const Http::Item::SCBD* Master::findItem(int id) { return keep(Context::FindItem(id)); }
const Http::Battle::SCAIPointTable* Master::findPointTable(int aiType) {
    return keep(Context::master().ai_point_table.find(aiType));
}
Http::Array<int> Master::findBadStatusRates(Status ailment) const {
    for (const auto& row : Context::master().bad_status)
        if (row.bad_id == int(ailment)) return row.rate;
    return {};
}

const Skill* Master::GetChainSkill(const Skill& skill) {
    const Skill* next =
        skill.active && skill.active->next_skill > 0 ? findActiveSkill(skill.active->next_skill) : nullptr;
    if (!next || next->active->IsTargetSingle()) return nullptr;
    for (const auto& chained : chained_)
        if (chained->id == next->id) return chained.get();
    auto copy = std::make_unique<Skill>(*next);
    copy->active = std::make_shared<Http::DevilSkill::SCActive>(*next->active);
    copy->active->attr = 0;
    return chained_.emplace_back(std::move(copy)).get();
}

}  // namespace Ashgrove::Scenes::Battle
