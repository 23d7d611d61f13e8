#include "game/battle/rules/GameManager.h"

#include "game/common/context/master.h"

namespace Ashgrove::Scenes::Battle {

namespace Master = Common::Context;

GameManager::GameManager() : consts(Master::consts()) { random.srandUTC(); }

void GameManager::PlayerTurn() {
    isPlayerTurn_ = true;
    ++turn_;
    ++phase_;
}

void GameManager::EnemyTurn() {
    isPlayerTurn_ = false;
    ++phase_;
}

void GameManager::SetPause(bool isPause) {
    if (std::exchange(isPause_, isPause) == isPause) return;
    setTimeScale();
    events.Trigger(EventPause{isPause});
}

void GameManager::SetGameSpeed(GameSpeed speed) {
    if (isPause_) return;
    speed_ = speed;
    setTimeScale();
}

void GameManager::setTimeScale() {
    constexpr float BattleSpeedTable[] = {1.0f, 1.5f, 2.5f};
    events.Trigger(EventTimeScale{isPause_ ? 0 : BattleSpeedTable[int(speed_)]});
}

template <class Row>
const Row* GameManager::keep(const std::shared_ptr<const Row>& row) {
    if (row) rows_.insert(row);
    return row.get();
}

const Http::Devil::SCBD& GameManager::findDevil(int id) {
    static const Http::Devil::SCBD unknown;
    const auto* kind = keep(Master::FindDevil(id));
    return kind ? *kind : unknown;
}
const Skill* GameManager::findSkill(int id) { return keep(Master::FindDevilSkill(id)); }
const Skill* GameManager::findActiveSkill(int id) {
    const Skill* skill = findSkill(id);
    return skill && skill->active ? skill : nullptr;
}
const SummonerSkill* GameManager::findSummonerSkill(int id) { return keep(Master::FindSummonerSkill(id)); }
const Http::Item::SCBD* GameManager::findItem(int id) { return keep(Master::FindItem(id)); }
Http::Array<int> GameManager::findBadStatusRates(Status ailment) const {
    for (const auto& row : Master::master().bad_status)
        if (row.bad_id == int(ailment)) return row.rate;
    return {};
}

const Skill* GameManager::GetChainSkill(const Skill& skill) {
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
