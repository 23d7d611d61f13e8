/*
 * Makes up battles at random from a seed, together with a server and a commander that act at
 * random in them. makeBattle fills an entry reply for one kind of battle, MadeUpServer answers
 * later requests and gets further waves from a function it was given, and AnyCommand picks skills
 * and targets. They take their rolls from a Dice passed by reference, which must outlive them.
 * When one is shared, an additional roll anywhere shifts all that come after it.
 */
#pragma once

#include <random>

#include "game/battle/flow/Control.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "tests/game/battle/BattleFixture.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;
using namespace Http::Battle;

class Dice {
public:
    // The standard fixes the sequence of mt19937, so a seed gives the same rolls with any library.
    explicit Dice(int seed) : random_(unsigned(seed)) {}
    // From 0 to number - 1. The number must be above 0, since the remainder of a division by 0 is
    // undefined. The standard distributions are no substitute: their results differ between
    // libraries, and so would the battles.
    int below(int number) { return int(random_() % unsigned(number)); }
    bool oneIn(int number) { return below(number) == 0; }
    template <class T>
    const T& pick(const std::vector<T>& values) {
        return values[size_t(below(int(values.size())))];
    }

private:
    std::mt19937 random_;
};

// A friend's devil, now and then without itself.
inline std::shared_ptr<SCAssist> makeAssist(Dice& dice) {
    auto assist = std::make_shared<SCAssist>();
    assist->skill = dice.pick<int>({101, 103, 104, 113, 302, 321, 366});
    // One friend in six comes without a card. The others are built from the devils 101 to 120.
    if (!dice.oneIn(6))
        assist->card = std::make_shared<Http::Devil::SCDevil>(*Common::Context::FindDevil(101 + dice.below(20)));
    return assist;
}

// A server that makes up waves, friends and talks.
class MadeUpServer : public Connect {
public:
    MadeUpServer(Dice& dice, std::function<std::shared_ptr<BattleNextResponse>(int wave)> wave)
        : dice_(dice), wave_(std::move(wave)) {}

    Task<Answer<BattleNextResponse>> RequestNext(const Model& model) override {
        // Waves count from 1, so during wave 1 the function is asked for wave 2.
        return handBack<BattleNextResponse>({wave_(model.wave().wave + 1)});
    }
    Task<Answer<BattleTalkResponse>> RequestTalk(int64_t, int, int, bool) override {
        // One talk in eight fails with a code and no reply at all, so whoever asked has to look at
        // the code first.
        if (dice_.oneIn(8))
            return handBack<BattleTalkResponse>({nullptr, Server::Define::ResCode::BATTLE_TALK_DEVIL_FULL});
        auto reply = std::make_shared<BattleTalkResponse>();
        reply->result = dice_.below(9);
        if (dice_.oneIn(3)) {
            auto anger = std::make_shared<SCTalkSacrifice>();
            // This is the first unit of the first party, which makeBattle numbers 1 and which is
            // in every battle.
            anger->devil_uniq = 1;
            anger->damage_rate = 100;
            reply->damage.entries().push_back(anger);
        }
        return handBack<BattleTalkResponse>({reply});
    }
    Task<Answer<GateKeeperSupportDamageResponse>> RequestGateKeeperSupport() override {
        auto reply = std::make_shared<GateKeeperSupportDamageResponse>();
        if (dice_.oneIn(2)) {
            reply->users.entries().push_back(std::make_shared<SCGateKeeperSupport>());
            // 5 << 31 is 10737418240, more than 32 bits can hold, so the damage has to stay 64
            // bits wide on its whole way. The cast comes before the shift for the same reason.
            reply->damage = dice_.oneIn(4) ? int64_t(5) << 31 : 100;
        }
        return handBack<GateKeeperSupportDamageResponse>({reply});
    }
    Task<Answer<BattleAssistAddResponse>> RequestBattleAssistAdd() override {
        auto reply = std::make_shared<BattleAssistAddResponse>();
        if (dice_.oneIn(2)) reply->assist_queue.entries().push_back(makeAssist(dice_));
        return handBack<BattleAssistAddResponse>({reply});
    }
    Task<Answer<BattleAssistSelectResponse>> RequestBattleSelectAction(int64_t, int) override {
        return handBack<BattleAssistSelectResponse>({std::make_shared<BattleAssistSelectResponse>()});
    }
    Task<Answer<BattleAssistSendResponse>> RequestAssistSend(int, int64_t, int) override {
        return handBack<BattleAssistSendResponse>({std::make_shared<BattleAssistSendResponse>()});
    }
    Task<Answer<Http::Drama::DramaResponse>> RequestDrama(const std::string&) override {
        return handBack<Http::Drama::DramaResponse>({std::make_shared<Http::Drama::DramaResponse>()});
    }

private:
    // At once, or a step later.
    template <class Reply>
    Task<Answer<Reply>> handBack(Answer<Reply> answer) {
        // The answer is a parameter by value, so the coroutine keeps its own copy while it waits
        // for the next frame.
        if (dice_.oneIn(2)) co_await engine::nextFrame;
        co_return answer;
    }

    Dice& dice_;
    std::function<std::shared_ptr<BattleNextResponse>(int)> wave_;
};

// Does anything that a unit can do.
class AnyCommand : public Commander {
public:
    explicit AnyCommand(Dice& dice) : dice_(dice) {}
    void chooseForEnemy(Action& action) override { choose(action, *action.oppositeGroup); }
    void chooseForPlayer(Action& action) override { choose(action, *action.oppositeGroup); }
    // A charmed unit turns against its own group.
    void chooseForCharmed(Action& action) override { choose(action, action.Unit()->Group()); }

private:
    void choose(Action& action, ModelGroup& against) {
        ModelDevil& unit = *action.Unit();
        // Only skills that the unit may use now: active ones that it can pay for and whose limit
        // of uses is not reached.
        std::vector<const Skill*> skills;
        for (const Skill* skill : unit.skills().usable)
            if (skill->active && unit.hasEnoughCost(*skill, true) && !unit.isOverUseLimit(*skill))
                skills.push_back(skill);
        // With no such skill, and otherwise half of the time, the command stays as it came.
        if (skills.empty() || dice_.oneIn(2)) return;
        action.command.Type = CommandType::Skill;
        // Has to come before the targets are chosen, since these depend on the skill that is read
        // back from the command.
        action.command.SetSkill(action.battle(), dice_.pick(skills));
        // The first group is the one opposite to the target's. For a charmed unit both are
        // swapped: it attacks its own side, and its former opponents count as friends. The group
        // attacked must have a unit, because its first one is looked at.
        selectSkillTarget(action, *action.command.skill(), &unit, action.battle().model.GetOppGroup(**against.begin()),
                          against);
    }
    Dice& dice_;
};

// Battles of every kind, each made up from a seed.
class MadeUpBattles : public BattleFixture {
protected:
    // With an item for one enemy, and a skill that calls a friend.
    static void SetUpTestSuite() {
        BattleFixture::SetUpTestSuite();
        change("data1", "\"skill\": 393", "\"skill\": 111");
        change("data3", "\"other\": [{\"type\": 9", "\"other\": [{\"type\": 4");
    }
    // The changed tables lie in Common::Context, beyond this suite, so the set-up of the base runs
    // once more.
    static void TearDownTestSuite() { BattleFixture::SetUpTestSuite(); }
    // Replaces the first place where the text occurs. If it is nowhere, replace throws
    // std::out_of_range, so a changed table cannot go unnoticed. Each call begins with the joined
    // tables of the content folder, so a second change to the same group would drop the first.
    static void change(const std::string& group, std::string_view from, std::string_view to) {
        std::string text = Packing::joinTables("content/master/" + group);
        text.replace(text.find(from), from.size(), to);
        Common::Context::SetBaseData(group, text);
    }

    static std::shared_ptr<SCDevilEnemy> enemy(Dice& dice, int place) {
        static const std::vector<int> learned{103, 104, 113, 144, 202, 203, 301, 303,
                                              321, 351, 356, 361, 363, 365, 451};
        auto record = devil<SCDevilEnemy>(101 + dice.below(20), {dice.pick(learned), dice.pick(learned)});
        // The first enemy gets 100, the number at which fill aims the talk.
        record->uniq = 100 + place;
        // Weakened so that fights end sooner, to between the whole and a sixth of its HP, but
        // never below 1. An hpmx of 520 and a roll of 3 give 520 / 4 = 130, for both the maximum
        // and the current value.
        record->hp = record->hpmx = std::max(1, record->hpmx / (1 + dice.below(6)));
        record->pressturn = 1;
        record->ai_type = int16_t(dice.below(3));
        record->enemy_type = uint16_t(dice.oneIn(6) ? 1 + dice.below(3) : 0);
        return record;
    }

    // Fills what an entry and a later wave have in common, since the entry reply is a
    // BattleNextResponse too. There is at least one enemy, on which the talk and the gatekeeper
    // rely.
    static void fill(BattleNextResponse& reply, Dice& dice, int wave, int wave_max) {
        reply.wave = wave;
        reply.wave_max = wave_max;
        for (int i = 0, number = 1 + dice.below(4); i < number; ++i) reply.enemies.entries().push_back(enemy(dice, i));
        for (const int id : {1, 2, 3}) {
            auto item = std::make_shared<Http::Item::SCBattleItem>();
            item->id = id;
            item->num = 2;
            item->is_use = true;
            reply.item.entries().push_back(item);
        }
        if (dice.oneIn(2)) {
            reply.talk = std::make_shared<SCTalkTarget>();
            reply.talk->talk_tgt = 100;
            reply.talk->talk_start_type = 1 + dice.below(4);
            reply.talk->surrender_border = 60;
        }
        if (dice.oneIn(3)) reply.drama_before = "before";
        if (dice.oneIn(3)) reply.drama_after = "after";
        reply.is_read_before = dice.oneIn(3);
        reply.is_read_after = dice.oneIn(3);
        if (dice.oneIn(3)) reply.assist_queue.entries().push_back(makeAssist(dice));
        if (dice.oneIn(2)) {
            reply.assist_target = std::make_shared<Http::User::SCUser>();
            reply.assist_target->usr_id = 7;
        }
    }

    // Another battle for each seed, in one of the ways in which the game has them.
    static Argument makeBattle(Dice& dice) {
        auto reply = std::make_shared<BattleEntryResponse>();
        Argument argument;
        enum { Quest, Secret, Dungeon, Gatekeeper, Arena, Tutorial, Kinds };
        const int kind = dice.below(Kinds);
        // The order has to match the enum above, as the kind is the index. A secret dungeon is a
        // quest with a flag, and a gatekeeper is a dungeon with a battle type of its own.
        argument.type = std::array{Argument::Quest,   Argument::Quest, Argument::Dungeon,
                                   Argument::Dungeon, Argument::Pvp,   Argument::Tutorial}[size_t(kind)];
        argument.isSecretDungeon = kind == Secret;
        if (argument.type == Argument::Dungeon) {
            argument.dungeonBattleType = kind == Gatekeeper ? Argument::GateKeeper : dice.below(2);
            argument.dungeonActionPoint = dice.below(3);
            argument.dungeonTutorialType = dice.oneIn(4);
        }
        // These kinds have a single wave, the others one to three.
        const bool isAlone = kind == Secret || kind == Gatekeeper || kind == Arena;
        fill(*reply, dice, 1, isAlone ? 1 : 1 + dice.below(3));
        if (kind == Gatekeeper) {
            auto& gatekeeper = *reply->enemies.entries().front();
            gatekeeper.enemy_type = ENEMY_TYPE_GATE_KEEPER;
            // With 300 HP, three supports of 100 are enough to fell it; with 100000 only the huge
            // one does it at a stroke.
            gatekeeper.hp = gatekeeper.hpmx = dice.oneIn(2) ? 300 : 100000;
        }
        const std::vector<int> learned{103, 202, 301, 303, 309, 321, 351, 354, 356, 361, 363, 364, 365, 450, 451};
        for (int i = 0, number = 1 + dice.below(2); i < number; ++i) {
            auto party = std::make_shared<SCParty>();
            for (int unit = 0, units = 1 + dice.below(4); unit < units; ++unit) {
                auto record = devil<SCDevilPlayer>(101 + dice.below(20), {dice.pick(learned), dice.pick(learned)});
                // Gives 1 to 4 in the first party and 11 to 14 in the second, so that no number
                // occurs twice or meets the enemies from 100 on.
                record->uniq = 10 * i + unit + 1;
                record->pressturn = 1;
                party->devils.entries().push_back(record);
            }
            party->summoner = std::make_shared<Http::Summoner::SCSummoner>();
            party->summoner->id = 1;
            party->summoner->skl = Http::Array<int>{503, 504, 530, 541, 542};
            reply->parties.entries().push_back(party);
        }
        if (dice.oneIn(2)) {
            reply->helper = std::make_shared<SCHelper>();
            reply->helper->devil = devil<SCDevil>(101 + dice.below(20));
        }
        for (const int id : {1, 2, 3, 4}) {
            auto support = std::make_shared<SCSummonerSupport>();
            support->id = id;
            support->skl_support = Http::Array<int>{541};
            reply->smn_skl_support_list.entries().push_back(support);
        }
        // Two battles in three have no lessons. The rest have up to five, and the same one may
        // come twice.
        for (int number = dice.oneIn(3) ? dice.below(6) : 0; number > 0; --number) {
            auto tutorial = std::make_shared<Http::Tutorial::SCInGameTutorial>();
            tutorial->id = dice.pick<int>({403, 404, 405, 407, 408, 411, 413, 416, 452, 461, 900, 901, 902, 903, 905});
            reply->igts.entries().push_back(tutorial);
        }
        reply->is_change = !dice.oneIn(4);
        reply->is_continue = dice.oneIn(2);
        reply->secret = std::make_shared<SCQuestSecretSetting>();
        reply->secret->enemy_count = 5;
        reply->secret->enemy_lv_diff = 1;
        reply->secret->enemy_lv_max = 9;
        argument.response = reply;
        return argument;
    }

    // So that nobody heals for ever.
    static void tire(const ModelGroup& side) {
        // Brings each living unit to exactly 1 HP: at 340 the change is -339. The dead are left
        // out, because 1 - 0 would give them an HP back.
        for (ModelDevil* unit : side)
            if (!unit->IsDead()) unit->incHP(1 - unit->HP());
    }
};

}  // namespace Ashgrove::Scenes::Battle
