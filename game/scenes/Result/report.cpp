/*
 * Reports a finished battle to the server and turns the reply, whichever of four kinds it is, into
 * one Outcome. report() reads its figures from the battle, picks the request by the kind of battle
 * and waits for the answer. Only the gate dungeon takes further steps: healing comes before the
 * request, and outcomeOf() fills in parties that the reply lacks. If no reply comes, the outcome
 * keeps its empty reward.
 */
#include "game/scenes/Result/report.h"

#include "game/battle/rules/GameManager.h"
#include "game/common/connect/ask.h"
#include "game/http/tutorial/messages.h"
#include "game/scenes/Result/gains.h"

namespace Ashgrove::Scenes::Result {
namespace {

// The server's own record wins if there is one. Otherwise the unit's data is copied and the copy
// gets the totals that the battle has worked out, so the unit itself stays untouched.
std::shared_ptr<Http::Devil::SCDevil> recordAfter(const Battle::ModelDevil& unit, const SCReward& reward) {
    using Http::Devil::SCDevil;
    if (const auto told = reward.dvl.find(&SCDevil::uniq, unit.Uniq())) return std::make_shared<SCDevil>(*told);
    const auto devil = std::make_shared<SCDevil>(unit.Data());
    devil->hptotal = unit.HPMax();
    devil->patk = int(unit.PhysicalAttackPower());
    devil->matk = int(unit.MagicalAttackPower());
    devil->pdef = unit.PhysicalDefensePower();
    devil->mdef = unit.MagicalDefensePower();
    const auto up = reward.dvl_lv.find(&Http::Result::SCLevelUp::id, unit.Uniq());
    // A level record already holds the final exp, so nothing is added to it. Without one, 500 exp
    // and a dbl_exp_plus of 120 make 620.
    devil->exp = up ? up->exp_new : devil->exp + reward.dbl_exp_plus;
    return devil;
}

// The server may leave out the parties, which the battle knows as well.
void completeParties(Http::Dungeon::SCFloorContext& floor, const Battle::Model& battle, const SCReward& reward) {
    // Both lists must be there. If just one came, it is dropped too and both are built anew, so
    // that the parties name the same devils as the list beside them.
    if (floor.party && floor.devils) return;
    floor.party = {};
    floor.devils = {};
    for (const auto& group : battle.PlayerGroups()) {
        const auto party = std::make_shared<Http::Party::SCParty>();
        // The list is still empty during the first group, which therefore gets main; a later group
        // gets sub.
        party->idx = floor.party.empty() ? battle.argument.main : battle.argument.sub;
        if (const auto* summoner = group->Summoner.SCSummoner()) party->summoner = summoner->id;
        for (const Battle::ModelDevil* unit : *group) {
            party->devils.entries().push_back(unit->Uniq());
            floor.devils.entries().push_back(recordAfter(*unit, reward));
        }
        floor.party.entries().push_back(party);
    }
}

// Needs a reply with both ctx and reward, as both are dereferenced. The floor is completed in
// place, and the outcome then shares that same object.
Outcome outcomeOf(const Http::Battle::GateDungeonBattleResultResponse& reply, const Battle::Model& battle) {
    Outcome outcome;
    completeParties(*reply.ctx, battle, *reply.reward);
    outcome.reward = reply.reward;
    outcome.floorCtx = reply.ctx;
    outcome.floor_reward = reply.floor_reward;
    outcome.igt = reply.igt;
    outcome.bonus_exp = reply.bonus_exp;
    outcome.bonus_gold = reply.bonus_gold;
    outcome.bonus_player_exp = reply.bonus_player_exp;
    outcome.is_magatama_max = reply.is_magatama_max;
    outcome.is_card_max = reply.is_card_max;
    return outcome;
}

}  // namespace

// The pointer is taken by value so that the battle outlives the waits below; model is a reference
// into it.
Task<Outcome> report(std::shared_ptr<Battle::GameManager> battle) {
    using namespace Http::Battle;
    Battle::Model& model = battle->model;
    const int stage = model.argument.id, result = model.Result, change = battle->data.Player.SmnChange;
    const int64_t maxDamage = battle->data.Enemy.MaxDamage;
    const Http::Array<int64_t> assists(model.getReceiveAssists());
    const std::string analysed = Game::Devil::Analyze::ToJson(model.EnemyGroup().AnalizeInfo()),
                      used = Http::Item::SCItem::ToJson(model.UseItem()),
                      defeated = model.EnemyGroup().getDefeatTypesAsJson();
    Outcome outcome;

    if (model.IsGateDungeon()) {
        // Healing must come before the request is put together, which reads the devils' HP.
        model.ApplyDungeonAutoHeal();
        if (model.IsGateKeeper()) model.ApplyDungeonGKHeal();
        // The gatekeeper's damage is held within 32 bits: 3,000,000,000 is sent as 2,147,483,647.
        const auto reply = co_await ask(GateDungeonBattleResultRequest::Create(
            stage, result, assists, analysed, used, defeated, SCDevilHP::ToJson(model.getDevilHP()),
            std::clamp<int64_t>(model.GateKeeperDamage, INT32_MIN, INT32_MAX), change, maxDamage));
        if (reply) outcome = outcomeOf(*reply, model);
        outcome.refusal = reply.code;
    } else if (model.IsPVP()) {
        // An opponent of 0 says that the entry names no enemy user.
        const int opponent = model.entry().enemy_user ? model.entry().enemy_user->usr_id : 0;
        const auto reply =
            co_await ask(PvpBattleResultRequest::Create(opponent, result, analysed, used, defeated, change, maxDamage));
        if (reply) outcome.reward = reply->reward, outcome.pvp = reply->pvp;
    } else if (model.IsTutorial()) {
        const auto reply = co_await ask(Http::Tutorial::TutorialBattleResultRequest::Create(result, analysed, change));
        if (reply) outcome.reward = reply->reward, outcome.first_prize = reply->first_prize;
    } else {
        const auto reply = co_await ask(BattleResultRequest::Create(stage, result, assists, analysed, used, defeated,
                                                                    int(battle->mission.IsSuccess()),
                                                                    battle->data.Enemy.DeadTotal, change, maxDamage));
        // Only the base part is assigned. The floor, the pvp record and the refusal keep their
        // defaults.
        if (reply) static_cast<BattleResultResponse&>(outcome) = *reply;
    }
    co_return outcome;
}

}  // namespace Ashgrove::Scenes::Result
