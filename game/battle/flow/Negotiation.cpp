/*
 * Runs the talk between the player and one enemy of the wave, as a loop of choices sent and
 * replies received. The player enters by canTalk and GotoTalk, the enemy by opensTalk, and both
 * ways set talkType_, which goes with each request. The talk routine applies replies through take
 * and leaves its outcome in result_ and isDenied_, from which Talk_Proc picks the next state.
 * talkWave_ and endedWave_ hold wave numbers, so they lose effect with the next wave, while
 * isRefused_ stays set.
 */
#include "game/battle/flow/Negotiation.h"

#include "game/features/devillist/DevilBox.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;
using Http::Battle::BattleTalkResponse;
using Http::Battle::TalkResult;

// None when it has had its say, or has fallen before.
ModelDevil* Negotiation::GetTalkTargetDevil() const {
    const auto& target = model.wave().talk;
    if (!target || endedWave_ == model.wave().wave) return nullptr;
    ModelDevil* enemy = model.EnemyGroup().getUnitByUniqueId(target->talk_tgt);
    return enemy && !enemy->IsDead() && !enemy->IsDeadOnce() ? enemy : nullptr;
}

bool Negotiation::canTalk() const {
    // The target is checked first, as the next line reads wave().talk without looking. Under auto
    // a refusal or a full box rules the talk out, while a player who chooses by hand may still
    // ask.
    if (!GetTalkTargetDevil() || (isAuto && (isRefused_ || !hasRoom()))) return false;
    const int type = model.wave().talk->talk_start_type;
    return type == TALK_START_TYPE_NORMAL || type == TALK_START_TYPE_RESPECT;
}

void Negotiation::GotoTalk() {
    talkType_ = model.wave().talk->talk_start_type;
    InitMode(State::Talk);
}

// Not again after a refusal: that would go on for ever.
bool Negotiation::opensTalk() {
    const ModelDevil* enemy = GetTalkTargetDevil();
    if (!enemy || isRefused_ || !hasRoom() || talkWave_ == model.wave().wave) return false;
    const auto& target = *model.wave().talk;
    // The share is cut to a whole percent: with a border of 30, 309 of 1000 HP gives 30 and the
    // enemy gives up, while 310 gives 31 and it doesn't.
    const bool givesUp = target.talk_start_type == TALK_START_TYPE_SURRENDER &&
                         target.surrender_border >= int64_t(enemy->HP()) * 100 / enemy->HPMax();
    const bool begins = target.talk_start_type == TALK_START_TYPE_FORCE && battle.data.Wave.PlayerTurnCount == 1 &&
                        model.ActionNum == 0;
    if (!givesUp && !begins) return false;
    talkType_ = target.talk_start_type;
    SetMode(State::Talk);
    return true;
}

void Negotiation::Talk_Init() {
    isDenied_ = false;
    asked_ = {};
    result_ = TalkResult::None;
    // With no target left, result_ stays None, which Talk_Proc treats like a talk that hasn't
    // failed.
    if (ModelDevil* enemy = GetTalkTargetDevil()) wait(talk(*enemy));
}

engine::Routine Negotiation::talk(ModelDevil& enemy) {
    Show::TalkAnswer given;
    BattleTalkResponse reply;  // the last one that has come
    bool hasBegun = false;
    bool hasPaid = false;  // the contract
    while (result_ == TalkResult::None) {
        const auto answer = co_await connect.RequestTalk(enemy.Uniq(), given.select, talkType_, given.isContract);
        const bool isFull = answer.code == Server::Define::ResCode::BATTLE_TALK_DEVIL_FULL;
        const bool cannotMore = answer.code == Server::Define::ResCode::BATTLE_TALK_CANNOT_MORE;
        // On the first request either code means that no talk takes place: nothing is shown, and
        // Talk_Proc gives the command back. Both codes are handled before the check for a missing
        // answer, which would lead to the title.
        if (!std::exchange(hasBegun, true) && (isFull || cannotMore)) {
            isRefused_ = isDenied_ = true;
            co_return;
        }
        if (isFull) {
            result_ = TalkResult::DevilMax;
            break;
        }
        if (cannotMore) {
            given.isContract = false;  // and the last question again
        } else if (!answer) {
            co_await ReturnTitle();
        } else {
            reply = *answer;
            talkWave_ = model.wave().wave;
            // A reply that neither heals nor hurts closes the wave for further talks. This one can
            // go on, as the enemy is already held here.
            if (reply.recover.empty() && reply.damage.empty()) endedWave_ = talkWave_;
            // Paid once in a talk, however many replies name a contract.
            if (given.isContract && reply.need_contract && !std::exchange(hasPaid, true))
                model.ResetItem(*reply.need_contract);
            take(reply);
            // A devil that has nothing to say would be asked again for ever.
            result_ = reply.result == 0 && reply.talk_list.empty() ? TalkResult::End : TalkResult(reply.result);
        }
        // The reply's damage may have felled the whole party, which overrides the result that came
        // with it.
        if (model.PlayerGroup().isAllDead()) result_ = TalkResult::Fail;
        given = co_await show.talks(enemy, reply, given);
    }
    const bool joins =
        result_ == TalkResult::Success || result_ == TalkResult::GreatSuccess || result_ == TalkResult::ContractSuccess;
    if (joins) {
        Game::devilBox().expect(1);
        enemy.Resist.UpdateAnalyze(Game::Attribute::Resistible);
        model.FinishIngameTutorialData(Server::Define::Tutorial::INGAME_DEVIL_TALK);
        // Without its HP, a devil that joins counts as fallen when UpdateLivingList runs and
        // Talk_Proc looks for living enemies.
        enemy.incHP(-enemy.HP(), true);
        enemy.DefeatType = ENEMY_DEFEAT_TYPE_TALK;
    }
    battle.data.UpdateLivingList();
    co_await show.talkEnds(result_);
}

void Negotiation::take(const BattleTalkResponse& reply) {
    if (reply.get_item) model.addItem(*reply.get_item);
    // What the player has less of than at the last step has gone to the enemy.
    if (reply.req_item) {
        // With 5 noted last time and 3 reported now, 2 are taken from the model. Another id is a
        // new wish, so it is just noted.
        if (reply.req_item->id == asked_.id && reply.current_item_num < asked_.num)
            model.ResetItem({asked_.id, asked_.num - reply.current_item_num});
        asked_ = {reply.req_item->id, reply.current_item_num};
    }
    const ModelGroup& party = model.PlayerGroup();
    const auto change = [&](int64_t uniq, int percent) {
        ModelDevil* unit = party.getUnitByUniqueId(uniq);
        if (!unit || unit->IsDead()) return;
        // A rate of 15 on 230 HPMax gives 34; damage comes in with a minus and gives -34.
        const int64_t hp = int64_t(percent) * unit->HPMax() / 100;
        battle.data.SetDamageMax(*unit, hp);
        unit->incHP(hp);
        if (unit->IsDead()) unit->ClearAllCondition();
    };
    for (const auto& recover : reply.recover) change(recover.devil_uniq, recover.recover_rate);
    // Damage counts only when the reply heals nobody.
    if (reply.recover.empty())
        for (const auto& damage : reply.damage) change(damage.devil_uniq, -damage.damage_rate);
    if (!reply.recover.empty() || !reply.damage.empty()) battle.events.Trigger(EventPlayerStatusRefresh{false});
}

void Negotiation::Talk_Proc() {
    if (keepsWaiting()) return;
    if (isDenied_) return SetMode(State::PlayerCommand);
    ModelGroup& party = model.PlayerGroup();
    if (party.isAllDead() || model.EnemyGroup().isAllDead()) return SetMode(State::WaveEnd);
    // Failure costs the rest of the player's turn. After other results the turn goes on, with no
    // icon taken here.
    if (result_ == TalkResult::Fail) {
        party.PressTurn.decAll();
        endTurn(true);
        return SetMode(State::EnemyStart);
    }
    // Another unit goes on for one that has fallen.
    ModelDevil* unit = action.Unit();
    resetAction(unit && !unit->IsDead() ? unit : party.currentActiveUnit(true), true);
    SetMode(State::PlayerCommand);
}

}  // namespace Ashgrove::Scenes::Battle
