/*
 * Plays skills that nobody commanded. play points spSkill_ at a queue and notes the state to go to
 * afterwards; SpecialSkill then sets the front skill up as an action and hands it to the command
 * state. SpecialSkillEnd drops that skill and goes back for the next, until endQueue leaves for
 * the noted state.
 */
#include "game/battle/flow/QueuedSkills.h"

#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle {

// Each early return leaves nothing to wait for, so the next step plays supportSkill as it is, and
// an empty queue leads straight on.
void QueuedSkills::PlayerSummonerHelpSkill_Init() {
    const auto& supports = model.entry().smn_skl_support_list;
    const auto& summoners = Common::Context::master().summoner;
    if (supports.empty() || summoners.size() == 0) return;
    // Drawn from all summoners, not from the supports: if 10 exist and 2 are in the list, at least
    // 8 of the 10 picks bring no help.
    const auto& summoner = **(summoners.begin() + battle.random.Range(0, int(summoners.size())));
    const auto* own = model.PlayerGroup().Summoner.SCSummoner();
    if (own && own->id == summoner.id) return;
    const auto support =
        std::find_if(supports.begin(), supports.end(), [&](const auto& support) { return support.id == summoner.id; });
    if (support == supports.end() || (*support).skl_support.empty()) return;
    const auto& skills = (*support).skl_support;
    const SummonerSkill* skill =
        battle.master.findSummonerSkill(skills[size_t(battle.random.Range(0, int(skills.size())))]);
    if (!skill || !battle.random.LE(battle.consts.smn_support_rate)) return;
    supportSkill.skills.push_back({true, battle.master.findActiveSkill(skill->skill_id), nullptr, nullptr, skill});
    wait(show.supporterHelps(summoner.id, *skill));
}

void QueuedSkills::PlayerSummonerHelpSkill_Proc() {
    if (!keepsWaiting()) play(supportSkill, true, State::PlayerSummonerSkill);
}

void QueuedSkills::play(Queue& queue, bool isPlayer, State next) {
    spSkill_ = &queue;
    queue.NextState = next;
    queue.IsPlayer = isPlayer;
    SetMode(queue.skills.empty() ? next : State::SpecialSkill);
}

void QueuedSkills::SpecialSkill_Init() {
    // Who has fallen since, or has no such skill, plays none.
    auto& skills = spSkill_->skills;
    // Runs again before each skill, so a devil felled by the one before loses its turn here; a
    // summoner's skill has no Model and passes that test.
    std::erase_if(skills, [](const Conditional& skill) {
        return !skill.SkillBD || !skill.SkillBD->active || (skill.Model && skill.Model->IsDead());
    });
    if (skills.empty()) return endQueue();
    const Conditional& skill = skills.front();
    // A summoner's skill has no Model, so the group's first unit stands in as the actor.
    resetAction(skill.Model ? skill.Model : group(skill.IsPlayer).getFirstUnit(), skill.IsPlayer);
    action.unitEffect.IsSummonerSkill = !skill.Model;
    action.command.Type = CommandType::Skill;
    action.command.Name = (skill.Origin ? skill.Origin : skill.SkillBD)->name;
    action.command.SetSkill(battle, skill.SkillBD);
    (skill.Model ? battle.data.IsSPSkillDevil : battle.data.IsSPSkillSummoner) = true;
    // The supporter has announced it already.
    if (spSkill_ != &supportSkill) wait(show.conditionalSkill(skill));
}

void QueuedSkills::SpecialSkill_Proc() {
    if (keepsWaiting()) return;
    const Conditional& skill = spSkill_->skills.front();
    if (skill.SmSkillBD) battle.events.Trigger(EventSummonerMessage{{&skill.SmSkillBD, 1}});
    const bool isPlayer = skill.IsPlayer;
    isPlayer ? battle.mission.PlayerTurn() : battle.mission.EnemyTurn();
    SetMode(isPlayer ? State::PlayerCommand : State::EnemyCommand);
}

void QueuedSkills::SpecialSkillEnd_Init() {
    auto& skills = spSkill_->skills;
    // Moved out before the erase, which would leave a reference dangling; OnFinish thus sees the
    // queue without this skill.
    const Conditional skill = std::move(skills.front());
    skills.erase(skills.begin());
    if (skill.OnFinish) skill.OnFinish(skill);
    battle.data.endSpSkill();
    if (!skills.empty()) return SetMode(State::SpecialSkill);
    battle.conditional.AllRemoveSpCond();
    endQueue();
}

void QueuedSkills::endQueue() {
    battle.data.endSpSkill();
    if (!spSkill_->IsPlayer) model.EnemyGroup().ResetNextActive();
    SetMode(spSkill_->NextState);
}

}  // namespace Ashgrove::Scenes::Battle
