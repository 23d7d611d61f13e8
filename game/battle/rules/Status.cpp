/*
 * Holds the tables that tie each status to its text key, its condition number, the status that it
 * replaces and the skill fields that give or end it. Other rules go through StatusRules and
 * needn't know in which block of a skill a status is stored. The tables are constants that last as
 * long as the program, so the spans and pointers handed out stay valid. A new status needs a row
 * in one of them, or find won't know it.
 */
#include "game/battle/rules/Status.h"

#include <algorithm>

#include "game/http/battle/records.h"
#include "game/http/const/records.h"
#include "game/http/define/Game.h"
#include "game/http/devilskill/records.h"

namespace Ashgrove::Scenes::Battle {

using namespace Http::DevilSkill;
using namespace Server::Define::Game;
using Http::Battle::SCDevilEnemy;
using Http::Const::SCConst;

namespace {

// The overloads choose the block by the class that the member pointer belongs to. The pointer's
// value isn't used, which is why it has no name.
const auto& blockOf(const SCActive& skill, float SCAtvBad::*) { return skill.bad; }
const auto& blockOf(const SCActive& skill, bool SCAtvHeal::*) { return skill.heal; }
const auto& blockOf(const SCActive& skill, bool SCAtvGoodCancel::*) { return skill.good_cancel; }
// A template, so that fields of any type in the good block fit, where the other overloads each
// accept one type.
template <class Value>
const auto& blockOf(const SCActive& skill, Value SCAtvGood::*) {
    return skill.good;
}

// A field of one of the skill's blocks; 0 without the block.
template <auto field>
float read(const SCActive& skill) {
    const auto& block = blockOf(skill, field);
    return block ? float((*block).*field) : 0;
}

// These rows have a resist field but no turns. ailmentChance reads resist without a test, so a row
// for an ailment can't go without it.
constexpr StatusRules ailmentTable[] = {
    {Status::Poison, "battle_poison", COND_TIMING_CONDITIONS_POISON, Status::None, read<&SCAtvBad::poison>,
     read<&SCAtvHeal::poison>, &SCDevilEnemy::res_poi},
    {Status::Bind, "battle_bind", COND_TIMING_CONDITIONS_TIGHT_BINDING, Status::None, read<&SCAtvBad::bind>,
     read<&SCAtvHeal::bind>, &SCDevilEnemy::res_bin},
    {Status::Charm, "battle_charm", COND_TIMING_CONDITIONS_CHARM, Status::None, read<&SCAtvBad::charm>,
     read<&SCAtvHeal::charm>, &SCDevilEnemy::res_chr},
    {Status::Close, "battle_close", COND_TIMING_CONDITIONS_ENAMEL, Status::None, read<&SCAtvBad::close>,
     read<&SCAtvHeal::close>, &SCDevilEnemy::res_clo},
    {Status::Curse, "battle_curse", COND_TIMING_CONDITIONS_MAGIC_SEALING, Status::None, read<&SCAtvBad::curse>,
     read<&SCAtvHeal::curse>, &SCDevilEnemy::res_cur},
    {Status::Infirmity, "battle_infirmity", COND_TIMING_CONDITIONS_INFIRMITY, Status::None, read<&SCAtvBad::infirmity>,
     read<&SCAtvHeal::infirmity>, &SCDevilEnemy::res_inf},
};

// The two charges replace each other, and so do the two repels, so a unit given one loses the
// other. Barrier ends Infirmity, though that is an ailment from the other table. The rows with a
// last field take their turns from the battle constants.
constexpr StatusRules goodTable[] = {
    {Status::ChargePhys, "battle_charge", COND_TIMING_CONDITIONS_CHARGE, Status::ChargeMagic,
     read<&SCAtvGood::charge_phy>, read<&SCAtvGoodCancel::charge_phy>},
    {Status::ChargeMagic, "battle_concentrate", COND_TIMING_CONDITIONS_CONCENTRATE, Status::ChargePhys,
     read<&SCAtvGood::charge_mag>, read<&SCAtvGoodCancel::charge_mag>},
    {Status::RepelPhys, "battle_phy_repel", COND_TIMING_CONDITIONS_REPEL_PHYSICAL, Status::RepelMagic,
     read<&SCAtvGood::repel_phy>, read<&SCAtvGoodCancel::repel_phy>},
    {Status::RepelMagic, "battle_mag_repel", COND_TIMING_CONDITIONS_REPEL_MAGIC, Status::RepelPhys,
     read<&SCAtvGood::repel_mag>, read<&SCAtvGoodCancel::repel_mag>},
    {Status::Barrier, "battle_barrier", COND_TIMING_CONDITIONS_BARRIER, Status::Infirmity,
     read<&SCAtvGood::good_barrier>, read<&SCAtvGoodCancel::barrier>, nullptr, &SCConst::barrier_turn_num},
    {Status::Redia, "battle_redia", COND_TIMING_CONDITIONS_REDIA, Status::None, read<&SCAtvGood::good_redia>,
     read<&SCAtvGoodCancel::redia>, nullptr, &SCConst::redia_turn_num},
    {Status::ForceCritical, "battle_critical", COND_TIMING_CONDITIONS_REBELLION, Status::None,
     read<&SCAtvGood::force_critical>, read<&SCAtvGoodCancel::force_cri>},
};

}  // namespace

std::span<const StatusRules> StatusRules::ailments() { return ailmentTable; }
std::span<const StatusRules> StatusRules::goodStatuses() { return goodTable; }

// Null for None and for EscapeFromDeath, which have no row. Callers that may hold one of these
// must test the result, as changeText does.
const StatusRules* StatusRules::find(Status status) {
    for (const auto table : {ailments(), goodStatuses()})
        for (const StatusRules& rules : table)
            if (rules.status == status) return &rules;
    return nullptr;
}

Text StatusRules::changeText(Status status, bool isAdd, Text::Word unit) {
    const StatusRules* rules = find(status);
    if (!rules) return {};
    // The wording for an end depends on the kind: Poison takes the restore line, Barrier the
    // removal line. When isAdd is set, this choice isn't used.
    const auto* ended = isBadCondition(status) ? "battle_restore_status" : "battle_removal_status";
    return {isAdd ? "battle_become_status" : ended, unit, Text::Word::key(rules->name)};
}

}  // namespace Ashgrove::Scenes::Battle
