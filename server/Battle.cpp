/*
 * Plays the server's part in one battle. The constructor reads a fresh set of plans, finds the one
 * asked for, picks the player's parties and works out the values of those who fight; next() then
 * hands out the later waves, talk() negotiates with an enemy of the current wave, and reward()
 * settles the end. They share the wave number, the enemies and the item counts. Devils are looked
 * up in the master data, so a Rules object has to be in force on the thread.
 */
#include "server/Battle.h"

#include <algorithm>

#include "engine/base/files.h"
#include "game/common/context/growth.h"
#include "game/common/context/master.h"
#include "game/http/const/records.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

using namespace Ashgrove::Http;
using namespace Ashgrove::Http::Battle;
using namespace Ashgrove::Server::Define::Game;
using Ashgrove::Common::Context::findLevel;
namespace Code = Ashgrove::Server::Define::ResCode;

namespace {

// A devil's values follow from its kind and its level.
void grow(Devil::SCDevil& devil) {
    // The assignment below replaces the whole record with the one from the master data, so what
    // belongs to this devil alone is kept aside first.
    const int64_t uniq = devil.uniq;
    const auto& floors = Ashgrove::Common::Context::master().devil_level;
    const int level = std::max(devil.lv, 1);
    // Experience below the floor of the level is raised to it, so the two agree; a level past the
    // table uses its last entry.
    const int exp = std::max(devil.exp, floors[std::min(size_t(level), floors.size() - 1)]);
    devil = Devil::SCDevil(*Ashgrove::Common::Context::FindDevil(devil.id));
    devil.uniq = uniq;
    devil.lv = level;
    devil.exp = exp;
    devil.is_awk = true;
    // Each level above 1 adds a tenth of the base value, rounded down at the end: 205 on level 4
    // becomes 205 + 615 / 10 = 266. The base is fresh from the master data, so growing again
    // doesn't add up.
    for (int* value : {&devil.hpmx, &devil.patk, &devil.pdef, &devil.matk, &devil.mdef})
        *value += *value * (level - 1) / 10;
    devil.hp = devil.hpmx;
}

void grow(Array<SCDevilEnemy>& enemies) {
    for (SCDevilEnemy& enemy : enemies) {
        grow(static_cast<Devil::SCDevil&>(enemy));
        enemy.pressturn = std::max(enemy.pressturn, 1);
        enemy.atk_pr = AI_SKILL_PRIORITY_MIDDLE;
        enemy.skl_pr = Array<int16_t>(std::vector<int16_t>(enemy.skl.size(), AI_SKILL_PRIORITY_MIDDLE));
    }
}

void addSources(Array<SCEnemySource>& sources, const Array<SCDevilEnemy>& enemies) {
    for (const SCDevilEnemy& enemy : enemies) {
        auto& source = *sources.entries().emplace_back(std::make_shared<SCEnemySource>());
        source.devil_id = enemy.id;
        source.enemy_type = enemy.enemy_type;
        for (const auto& skill : enemy.skl)
            if (skill.id > 0) source.skill_id.entries().push_back(skill.id);
    }
}

}  // namespace

Battle::Battle(const Game& game, Player& player, Array<Plan> Plans::*kind, int id, int main, int sub) {
    const std::string text = inLanguage(player.language, engine::readFile(game.content / "world/battles.json").value());
    plans = ZORNFW::Common::Json::Reader(text).read<Plans>();
    const auto& known = (plans.*kind).entries();
    const auto found = std::ranges::find(known, id, &Plan::id);
    if (found == known.end()) throw Refusal{Code::BATTLE_START_ERROR, "There is no such battle."};
    // Shared with the list in plans, not copied, so changes to its enemies last for the battle.
    plan = *found;

    if (player.state<Fighting>().parties.empty()) {
        player.state<Fighting>().parties = plans.parties;
        for (SCParty& party : player.state<Fighting>().parties)
            for (SCDevilPlayer& devil : party.devils) devil.pressturn = 1;
    }
    const auto choose = [&](int number) {
        if (number < 1 || size_t(number) > player.state<Fighting>().parties.size())
            throw Refusal{Code::BATTLE_START_ERROR, "There is no such party."};
        // The very party that the player keeps, so what its members gain in reward() stays with
        // them after the battle.
        parties.entries().push_back(player.state<Fighting>().parties[size_t(number - 1)]);
    };
    BattleEntryResponse& entry = *plan->entry;
    choose(main);
    // The same party twice would be the same objects twice, and reward() would pay them double.
    if (entry.is_change && sub != 0 && sub != main) choose(sub);
    for (SCParty& party : parties)
        for (SCDevilPlayer& devil : party.devils) grow(devil);

    grow(*plans.helper->devil);
    for (SCAssist& assist : plans.assists) {
        grow(*assist.card);
        assist.user = plans.friend_;
    }
    grow(entry.enemies);
    // This list in the entry covers the enemies of all waves, the later ones being added below.
    addSources(entry.enemy_src, entry.enemies);
    for (BattleNextResponse& next : plan->next) {
        grow(next.enemies);
        addSources(entry.enemy_src, next.enemies);
    }
    entry.wave = 1;
    entry.wave_max = waves();
    entry.stage_name = "btl_stg_akiba_00";
    entry.parties = parties;
    entry.item = plans.item;
}

BattleNextResponse Battle::next(int after, const std::string& used) {
    // The client has to name the wave that the server is on, so a repeated request can't skip one.
    // With three waves, 1 and 2 are answered from next[0] and next[1], and 3 is refused.
    if (after != wave || wave == waves()) throw Refusal{Code::BATTLE_ERROR, "There is no such wave."};
    Array<Item::SCItem> items;
    if (!used.empty()) ZORNFW::Common::Json::Reader(used).read(items);
    // A negative number counts as 0, or using items would add some.
    for (const Item::SCItem& item : items) add(item.id, -std::max(item.num, 0));
    BattleNextResponse next = *plan->next[size_t(wave - 1)];
    next.wave = ++wave;
    next.wave_max = waves();
    next.item = plans.item;
    return next;
}

int Battle::count(int id) const {
    for (const Item::SCBattleItem& item : plans.item)
        if (item.id == id) return item.num;
    return 0;
}

// Stops at 0, and does nothing for an item that the battle doesn't list.
void Battle::add(int id, int number) {
    for (Item::SCBattleItem& item : plans.item)
        if (item.id == id) item.num = std::max(item.num + number, 0);
}

BattleTalkResponse Battle::talk(Player& player, const BattleTalkRequest& request) {
    auto& present = enemies().entries();
    const auto enemy = std::ranges::find(present, request.tgt, &SCDevilEnemy::uniq);
    if (enemy == present.end()) throw Refusal{Code::BATTLE_TALK_NOT_TALKING, "Nobody there wants to talk."};
    // Answer 0 opens a talk. The box must have room before it starts, and 0 becomes the one valid
    // answer so that the check further down lets it pass.
    if (request.select == 0 && !request.is_contract) {
        if (int(player.devils.size()) >= player.devilRoom)
            throw Refusal{Code::BATTLE_TALK_DEVIL_FULL, "There is no room for another devil."};
        answers_ = {0};
    }

    auto step = plans.contract;
    if (request.is_contract) {
        if (player.items[Ashgrove::Server::Define::Item::CONTRACT] < step->need_contract->num)
            throw Refusal{Code::BATTLE_TALK_CANNOT_MORE, "There are too few contracts."};
        player.items[Ashgrove::Server::Define::Item::CONTRACT] -= step->need_contract->num;
    } else {
        if (std::ranges::find(answers_.entries(), request.select) == answers_.entries().end())
            throw Refusal{Code::BATTLE_TALK_CHOICE_NOT_SELECTED, "There is no such answer."};
        step = plans.talk[size_t(request.select)];
        // The answer is the index of the next step. If the player has 1 of an item that it takes 2
        // of, the step named by otherwise follows instead.
        if (step->takes && count(step->takes->id) < step->takes->num) step = plans.talk[size_t(step->otherwise)];
    }
    if (step->takes) add(step->takes->id, -step->takes->num);
    if (step->get_item) add(step->get_item->id, step->get_item->num);
    // Only what this step offers can be answered next; a step without answers leaves just a new
    // start or a contract.
    answers_ = {};
    for (const SCTalk& line : step->talk_list)
        for (const SCSelect& answer : line.select_list) answers_.entries().push_back(answer.select_id);

    // A copy without takes and otherwise, so filling in the counts leaves the plan alone.
    BattleTalkResponse reply = *step;
    reply.current_contract = player.items[Ashgrove::Server::Define::Item::CONTRACT];
    if (reply.req_item) reply.current_item_num = count(reply.req_item->id);
    const auto result = TalkResult(reply.result);
    if (result == TalkResult::Success || result == TalkResult::GreatSuccess || result == TalkResult::ContractSuccess) {
        // The devil joins the box as a plain SCDevil under a new uniq, and leaves the wave, so it
        // can't be won twice.
        const auto devil = std::make_shared<Devil::SCDevil>(**enemy);
        devil->uniq = player.newUniq();
        devil->is_new = true;
        player.devils.entries().push_back(devil);
        present.erase(enemy);
    }
    return reply;
}

std::shared_ptr<Result::SCReward> Battle::reward(const Game&, Player& player, bool isWon) {
    constexpr int expPerWave = 40, maccaPerWave = 120;
    if (isWon && wave < waves()) throw Refusal{Code::BATTLE_ERROR, "There are still enemies to come."};
    // A defeat goes the same way with 0, so the lists are filled but nothing is added. Three waves
    // won give 120 experience and 360 macca.
    const int won = isWon ? waves() : 0;

    const auto& floors = Ashgrove::Common::Context::master().devil_level;
    const auto gain = [&](int64_t id, int& exp, int& level) {
        const auto gained = std::make_shared<Result::SCLevelUp>();
        gained->id = id;
        gained->exp_pre = std::max(exp, floors[size_t(level)]);
        gained->exp_new = exp = gained->exp_pre + won * expPerWave;
        gained->level = findLevel(floors, exp);
        const size_t last = std::min(size_t(gained->level) + 1, floors.size() - 1);
        // From the floor of the old level to the one after the new: going from 3 to 5 lists floors
        // 3, 4, 5 and 6, unless the table ends before.
        for (size_t next = size_t(level); next <= last; ++next) gained->exp_next.entries().push_back(floors[next]);
        level = gained->level;
        return gained;
    };
    auto reward = std::make_shared<Result::SCReward>();
    reward->smn_exp_plus = reward->dbl_exp_plus = reward->usr_exp_plus = won * expPerWave;
    for (const SCParty& party : parties) {
        auto& summoner = *party.summoner;
        reward->smn_lv.entries().push_back(gain(summoner.id, summoner.exp, summoner.level));
        reward->smn.entries().push_back(party.summoner);
        for (SCDevilPlayer& devil : party.devils) {
            // Copied before gain() changes it; grow() comes after, as it works from the new level.
            reward->dvl_before.entries().push_back(std::make_shared<Devil::SCDevil>(devil));
            reward->dvl_lv.entries().push_back(gain(devil.uniq, devil.exp, devil.lv));
            grow(devil);
            reward->dvl.entries().push_back(std::make_shared<Devil::SCDevil>(devil));
        }
    }
    reward->usr_lv = gain(0, player.exp, player.level);
    player.macca += won * maccaPerWave;
    reward->usr = std::make_shared<User::SCUser>();
    reward->usr->usr_id = player.id;
    reward->usr->name = player.name;
    reward->usr->lv = player.level;
    reward->usr->cp = player.cp;
    reward->usr->mc = player.macca;
    reward->get_money = won * maccaPerWave;
    reward->curr_money = player.macca;
    if (isWon) {
        const auto prize = std::make_shared<Prize::SCPrizeEx>();
        prize->type = PRIZE_TYPE_ITEM;
        prize->id = prize->num = 1;
        reward->item.entries().push_back(prize);
    }
    return reward;
}

}  // namespace GameServer
