#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/battles.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/prizes.h"

namespace GameServer {

using namespace Http::Battle;

namespace {

// The same lines in the words of devils with another voice, by the `vo_type` of their kind.
struct Manner {
    int voice = 0;
    std::vector<std::string> msgs;
    FIELDS(voice, msgs)
};

// What an enemy says next. It names the devils that it heals or hurts by their place in the party, from 0.
struct TalkStep : BattleTalkResponse {
    std::shared_ptr<Http::Item::SCItem> takes;  // from the player, who must have it ...
    int otherwise = 0;                          // ... or hears this step instead
    std::vector<Manner> manners;
    FIELDS_BEFORE(BattleTalkResponse, takes, otherwise, manners)
};

struct Talks {
    std::vector<TalkStep> steps;  // by the answer that leads there
    TalkStep surrender;           // in place of the first, from one who has had enough
    TalkStep contract;
    FIELDS(steps, surrender, contract)
};

SCPrize prizeOf(const Http::Item::SCItem& counted) { return item(counted.id, counted.num); }

const TalkStep& stepFor(Player& player, const Talks& talks, const BattleTalkRequest& request) {
    const auto canPay = [&](const Http::Item::SCItem& price) { return owned(player, prizeOf(price)) >= price.num; };
    if (request.is_contract) {
        if (!canPay(*talks.contract.takes))
            throw Refusal{Code::BATTLE_TALK_CANNOT_MORE, "There are too few contracts."};
        return talks.contract;
    }
    if (request.select == 0 && request.talk_type == Ashgrove::Server::Define::Game::TALK_START_TYPE_SURRENDER)
        return talks.surrender;
    const Fight& fight = fightOf(player);
    if (request.select != 0 && (fight.talker != request.tgt || !fight.answers.contains(request.select)))
        throw Refusal{Code::BATTLE_TALK_CHOICE_NOT_SELECTED, "There is no such answer."};
    const TalkStep& step = talks.steps.at(size_t(request.select));
    return step.takes && !canPay(*step.takes) ? talks.steps.at(size_t(step.otherwise)) : step;
}

Array<SCTalk> spokenBy(const Http::Devil::SCDevil& devil, const TalkStep& step) {
    const auto manner = std::ranges::find(step.manners, devil.BD()->vo_type, &Manner::voice);
    if (manner == step.manners.end()) return step.talk_list;
    Array<SCTalk> lines;
    for (size_t i = 0; i < step.talk_list.size(); ++i)
        lines.entries().emplace_back(std::make_shared<SCTalk>(*step.talk_list[i]))->msg = manner->msgs.at(i);
    return lines;
}

// In each party of the battle, since only the client knows which of them fights.
template <class Effect>
Array<Effect> onMembers(const Player& player, const std::vector<int>& parties, const Array<Effect>& effects) {
    Array<Effect> named;
    for (const int number : parties) {
        const auto members = membersOf(player, ownParty(player, number));
        for (Effect effect : effects) {
            effect.devil_uniq = members.at(size_t(effect.devil_uniq) % members.size())->uniq;
            named.entries().push_back(std::make_shared<Effect>(effect));
        }
    }
    return named;
}

}  // namespace

void addBattleTalk(Server& server, Game& game) {
    server.on<BattleTalkRequest>([&game](Player& player, const BattleTalkRequest& request, BattleTalkResponse& reply) {
        Fight& fight = fightOf(player);
        Wave& wave = fight.currentWave();
        auto& enemies = wave.enemies.entries();
        const auto enemy = std::ranges::find(enemies, request.tgt, &SCDevilEnemy::uniq);
        if (!fight.encounter.is_talk || !wave.talk || enemy == enemies.end() || (*enemy)->enemy_type != 0)
            throw Refusal{Code::BATTLE_TALK_NOT_TALKING, "Nobody there wants to talk."};
        if (isBoxFull(player)) throw Refusal{Code::BATTLE_TALK_DEVIL_FULL, "There is no room for another devil."};

        const Talks& talks = game.world<Talks>("talks", player.language);
        const TalkStep& step = stepFor(player, talks, request);
        if (step.takes) payInFight(player, prizeOf(*step.takes));
        if (step.get_item) give(player, prizeOf(*step.get_item));
        fight.talker = request.tgt;
        fight.answers.clear();
        for (const SCTalk& line : step.talk_list)
            for (const SCSelect& answer : line.select_list) fight.answers.insert(answer.select_id);

        reply = step;
        reply.talk_list = spokenBy(**enemy, step);
        reply.damage = onMembers(player, fight.parties, step.damage);
        reply.recover = onMembers(player, fight.parties, step.recover);
        reply.current_contract = owned(player, prizeOf(*talks.contract.takes));
        // The client sees by what is left that the item was taken.
        if (step.takes && !reply.req_item && !request.is_contract)
            reply.req_item = std::make_shared<Http::Item::SCItem>(step.takes->id, 0);
        if (reply.req_item) reply.current_item_num = owned(player, prizeOf(*reply.req_item));

        using enum TalkResult;
        const auto result = TalkResult(reply.result);
        if (result != None) wave.talk = {};  // it has had its say
        if (result != Success && result != GreatSuccess && result != ContractSuccess) return;
        fight.recruits.push_back((*enemy)->id);
        fight.paid.clear();
        note(player, Deed::devilRecruited, addDevil(player, makeDevil((*enemy)->id))->id);
        enemies.erase(enemy);
    });
}

}  // namespace GameServer
