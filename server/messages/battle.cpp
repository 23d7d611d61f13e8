/*
 * Runs battles from their entry to their reward, by the script in content/battles.json. An entry
 * reads the script, picks a plan, raises its devils to their levels and leaves the battle with the
 * player; the messages for waves, talks, assists and continuing then work on that battle, and a
 * result message ends it. The fighting itself isn't worked out here: the client reports the
 * result, the items used and the damage. Damage to the gatekeeper is kept in the game, shared by
 * its players, and outlasts the single battle.
 */
#include <algorithm>

#include "engine/files.h"
#include "framework/common/server/ResCode.h"
#include "game/http/battle/messages.h"
#include "game/http/tutorial/messages.h"
#include "game/server/define/Game.h"
#include "game/server/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

using namespace Ashgrove::Http;
using namespace Ashgrove::Http::Battle;
using namespace Ashgrove::Server::Define::Game;
namespace Code = Ashgrove::Server::Define::ResCode;

namespace {

// The `result` of a request that stands for a won battle; other values count as not won.
constexpr int victory = 1;

// A battle as content/battles.json describes it: how it begins, and the waves that follow.
struct Plan {
    int id = 0;  // of the quest, or the place on the dungeon's map
    std::shared_ptr<BattleEntryResponse> entry;
    Array<BattleNextResponse> next;
    FIELDS(id, entry, next)
};

// The whole file. Each battle reads its own, and changes it as it goes on.
struct Plans {
    Array<SCParty> parties;
    std::shared_ptr<SCHelper> helper;
    std::shared_ptr<User::SCUser> friend_;
    Array<Item::SCBattleItem> item;
    Array<SCAssist> assists;
    Array<SCAssistPrize> assist_prizes;
    Array<BattleTalkResponse> talk;  // by the answer that leads there
    std::shared_ptr<GateKeeperSupportDamageResponse> supporters;
    Array<Plan> quests, cells;
    std::shared_ptr<Plan> arena, tutorial;
    FIELDS(parties, helper, friend_, item, assists, assist_prizes, talk, supporters, quests, cells, arena, tutorial)
};

}  // namespace

// A battle under way. It owns the plans that were read for it, so items used up in it are gone
// from this battle alone. `plan` is the one being fought, and isn't null once the player has the
// battle.
struct Battle {
    Plans plans;
    std::shared_ptr<Plan> plan;
    // What the entry named: the quest, the place on the dungeon's map or the opponent's id, and 0
    // in the tutorial.
    int stage = 0;
    // Counted from 1, up to waves().
    int wave = 1;

    // The first wave stands in the entry and the others in `next`, so two entries in `next` make
    // three waves.
    int waves() const { return 1 + int(plan->next.size()); }
    // Wave 2 is next[0], hence the 2 that is taken off.
    Array<SCDevilEnemy>& enemies() { return wave == 1 ? plan->entry->enemies : plan->next[size_t(wave - 2)]->enemies; }
};

namespace {

// A devil's values follow from its kind and its level.
void grow(Devil::SCDevil& devil, const MasterData& masterData) {
    // The whole devil is replaced by its kind's master data below, so its uniq and level have to
    // be put by first. A level under 1 counts as 1.
    const int64_t uniq = devil.uniq;
    const int level = std::max(devil.lv, 1);
    devil = Devil::SCDevil(masterData.findDevil(devil.id));
    devil.uniq = uniq;
    devil.lv = level;
    devil.is_awk = true;
    // Each level above the first adds a tenth of the basic value, rounded down at the end: 200 on
    // level 11 becomes 200 + 200 * 10 / 10 = 400, and 45 on level 2 becomes 45 + 4 = 49.
    for (int* value : {&devil.hpmx, &devil.patk, &devil.pdef, &devil.matk, &devil.mdef})
        *value += *value * (level - 1) / 10;
    // Has to follow the loop, or the devil would begin with the life of level 1.
    devil.hp = devil.hpmx;
}

void grow(Array<SCDevilEnemy>& enemies, const MasterData& masterData) {
    for (SCDevilEnemy& enemy : enemies) {
        // Through the base class only the fields of SCDevil are overwritten. What SCDevilEnemy
        // adds to them stays as the script has it.
        grow(static_cast<Devil::SCDevil&>(enemy), masterData);
        enemy.pressturn = std::max(enemy.pressturn, 1);
        enemy.atk_pr = AI_SKILL_PRIORITY_MIDDLE;
        // One priority for each skill. The skills come with the master data, so this can't be done
        // before the devil has grown.
        enemy.skl_pr = Array<int16_t>(std::vector<int16_t>(enemy.skl.size(), AI_SKILL_PRIORITY_MIDDLE));
    }
}

// Lists the enemies of the whole battle in the order of their waves, one entry for each even if a
// kind comes twice. Empty skill slots, with an id of 0 or less, are left out.
Array<SCEnemySource> sources(const Plan& plan) {
    Array<SCEnemySource> sources;
    const auto add = [&](const Array<SCDevilEnemy>& enemies) {
        for (const SCDevilEnemy& enemy : enemies) {
            auto& source = *sources.entries().emplace_back(std::make_shared<SCEnemySource>());
            source.devil_id = enemy.id;
            source.enemy_type = enemy.enemy_type;
            for (const auto& skill : enemy.skl)
                if (skill.id > 0) source.skill_id.entries().push_back(skill.id);
        }
    };
    add(plan.entry->enemies);
    for (const auto& wave : plan.next) add(wave.enemies);
    return sources;
}

// Begins a battle and fills in the reply. `choose` picks the plan, and may return null if there is
// none. The player gets the battle in the last step, so a refusal or a script that can't be read
// leaves an earlier battle as it was; otherwise the new one takes its place.
void enter(const Game& game, Player& player, int stage,
           const std::function<std::shared_ptr<Plan>(const Plans&)>& choose, BattleEntryResponse& reply) {
    const auto battle = std::make_shared<Battle>();
    // The script is read anew for each battle, in the player's language, since a battle changes
    // its own copy.
    const std::string text = inLanguage(player.language, engine::readFile(game.content / "battles.json").value());
    battle->plans = ZORNFW::Common::Json::Reader(text).read<Plans>();
    battle->plan = choose(battle->plans);
    if (!battle->plan) throw Refusal{Code::BATTLE_START_ERROR, "There is no such battle."};
    battle->stage = stage;

    Plans& plans = battle->plans;
    BattleEntryResponse& entry = *battle->plan->entry;
    grow(entry.enemies, game.masterData);
    for (BattleNextResponse& wave : battle->plan->next) grow(wave.enemies, game.masterData);
    for (SCParty& party : plans.parties)
        for (SCDevilPlayer& devil : party.devils) {
            grow(devil, game.masterData);
            devil.pressturn = 1;
        }
    grow(*plans.helper->devil, game.masterData);
    for (SCAssist& assist : plans.assists) {
        grow(*assist.card, game.masterData);
        // The same user stands behind each of the assists.
        assist.user = plans.friend_;
    }

    entry.wave = 1;
    entry.wave_max = battle->waves();
    entry.stage_name = "btl_stg_akiba_00";
    entry.parties = plans.parties;
    // Without `is_change` the player fights with the first party alone. The script therefore needs
    // at least one.
    if (!entry.is_change) entry.parties = {plans.parties[0]};
    entry.item = plans.item;
    // Comes after the growing, which is what gives the enemies their skills.
    entry.enemy_src = sources(*battle->plan);
    reply = entry;
    player.battle = battle;
}

// The player's battle, or a refusal if there is none. Some callers want just the refusal and
// ignore what it returns.
Battle& battleOf(const Player& player) {
    if (!player.battle) throw Refusal{Code::BATTLE_ERROR, "You aren't in a battle."};
    return *player.battle;
}

// Takes what the client has used, a JSON list of items, off the battle's stock. An empty text
// means nothing was used, and items that the battle doesn't have are passed over. A negative
// number counts as 0, so it can't add to the stock, and using 5 of 3 leaves 0.
void useItems(Battle& battle, const std::string& used) {
    Array<Item::SCItem> items;
    if (!used.empty()) ZORNFW::Common::Json::Reader(used).read(items);
    for (const Item::SCItem& item : items)
        for (Item::SCBattleItem& own : battle.plans.item)
            if (own.id == item.id) own.num = std::max(own.num - std::max(item.num, 0), 0);
}

// Ends the player's battle, and gives what a victory brings.
std::shared_ptr<Result::SCReward> end(const Game& game, Player& player, int result) {
    constexpr int expPerWave = 40, maccaPerWave = 120;
    // Holds on to the battle, which is still read after the player has let go of it below. The
    // next line refuses if there is none, before it is used.
    const auto battle = player.battle;
    battleOf(player);
    // Refused before the battle is taken from the player, so it can go on.
    if (result == victory && battle->wave < battle->waves())
        throw Refusal{Code::BATTLE_ERROR, "There are still enemies to come."};
    player.battle.reset();

    // Everything gained is counted in waves: a victory over three brings 3 * 40 = 120 experience
    // and 3 * 120 = 360 macca. Without a victory the reward is still filled in, with gains of 0.
    const int won = result == victory ? battle->waves() : 0;
    player.macca += won * maccaPerWave;
    const auto& levels = game.masterData.devils.dvl_lv;
    // Works out how far the experience leads from the beginning of a level. If the levels begin at
    // 0, 100 and 250, then 120 points on level 1 pass 100 but not 250: the result is level 2, and
    // `exp_next` holds 0, 100 and 250. The level has to be from 1 to the size of the table; on the
    // last one the loop adds nothing.
    const auto gain = [&](int64_t id, int level) {
        auto gained = std::make_shared<Result::SCLevelUp>();
        gained->id = id;
        gained->exp_pre = levels[size_t(level - 1)];
        gained->exp_new = gained->exp_pre + won * expPerWave;
        gained->level = level;
        gained->exp_next = Array<int>({levels[size_t(level - 1)]});
        for (size_t next = size_t(level); next < levels.size(); ++next) {
            gained->exp_next.entries().push_back(levels[next]);
            if (levels[next] > gained->exp_new) break;
            ++gained->level;
        }
        return gained;
    };
    auto reward = std::make_shared<Result::SCReward>();
    reward->smn_exp_plus = reward->dbl_exp_plus = reward->usr_exp_plus = won * expPerWave;
    for (const SCParty& party : battle->plan->entry->parties) {
        reward->smn.entries().push_back(party.summoner);
        reward->smn_lv.entries().push_back(gain(party.summoner->id, party.summoner->level));
        for (const SCDevilPlayer& devil : party.devils) {
            // A copy of its own, so that `dvl_before` still shows the devil as it was.
            const auto after = std::make_shared<Devil::SCDevil>(devil);
            const auto gained = gain(devil.uniq, devil.lv);
            after->lv = gained->level;
            after->exp = gained->exp_new;
            reward->dvl_before.entries().push_back(std::make_shared<Devil::SCDevil>(devil));
            reward->dvl.entries().push_back(after);
            reward->dvl_lv.entries().push_back(gained);
        }
    }
    // The player's own level is reckoned from level 1 with the experience of this battle.
    reward->usr_lv = gain(0, 1);
    reward->usr = std::make_shared<User::SCUser>();
    reward->usr->usr_id = player.id;
    reward->usr->name = player.name;
    reward->usr->lv = reward->usr_lv->level;
    reward->usr->cp = player.cp;
    reward->usr->mc = player.macca;
    reward->get_money = won * maccaPerWave;
    reward->curr_money = player.macca;
    if (won > 0) {
        auto prize = std::make_shared<Prize::SCPrizeEx>();
        prize->type = PRIZE_TYPE_ITEM;
        prize->id = prize->num = 1;
        reward->item.entries().push_back(prize);
    }
    return reward;
}

// The first plan with this id, or null, which `enter` turns into a refusal.
std::shared_ptr<Plan> find(const Array<Plan>& plans, int id) {
    for (size_t i = 0; i < plans.size(); ++i)
        if (plans[i]->id == id) return plans[i];
    return nullptr;
}

}  // namespace

// Registers what happens on each battle message. The functions keep a reference to the game, so it
// has to live as long as the server may call them.
void addBattle(Server& server, Game& game) {
    server.on<BattleEntryRequest>([&](Player& player, const BattleEntryRequest& request, BattleEntryResponse& reply) {
        enter(
            game, player, request.stage, [&](const Plans& plans) { return find(plans.quests, request.stage); }, reply);
        // The request only decides whether a helper comes along. Who it is stands in the script.
        if (request.helper != 0) reply.helper = player.battle->plans.helper;
    });
    server.on<GateDungeonBattleEntryRequest>(
        [&](Player& player, const GateDungeonBattleEntryRequest& request, BattleEntryResponse& reply) {
            enter(
                game, player, request.pos, [&](const Plans& plans) { return find(plans.cells, request.pos); }, reply);
            // Everybody fights the same gatekeeper. When it has fallen, the next one comes.
            for (SCDevilEnemy& enemy : reply.enemies) {
                if (enemy.enemy_type != ENEMY_TYPE_GATE_KEEPER) continue;
                // The check comes when somebody enters, not when the blow falls. With a maximum of
                // 10000, earlier damage of 4000 leaves 6000, while 12000 starts the count at 0
                // again and shows full life. After it the damage is below `hpmx`, so the cast to
                // int loses nothing.
                if (game.gatekeeperDamage >= enemy.hpmx) game.gatekeeperDamage = player.gatekeeperDamage = 0;
                enemy.hp = enemy.hpmx - int(game.gatekeeperDamage);
                reply.totalGkDamage = player.gatekeeperDamage;
            }
        });
    server.on<PvpBattleEntryRequest>(
        [&](Player& player, const PvpBattleEntryRequest& request, BattleEntryResponse& reply) {
            enter(
                game, player, request.user_id, [](const Plans& plans) { return plans.arena; }, reply);
            reply.enemy_user = player.battle->plans.friend_;
        });
    // The first battle ends the tutorial in this world.
    server.on<Tutorial::TutorialBattleEntryRequest>(
        [&](Player& player, const Tutorial::TutorialBattleEntryRequest&, BattleEntryResponse& reply) {
            enter(
                game, player, 0, [](const Plans& plans) { return plans.tutorial; }, reply);
            // Comes after `enter`, so a battle that can't begin leaves the tutorial where it was.
            player.tutorialStep = Ashgrove::Server::Define::Tutorial::NONE;
        });

    server.on<BattleNextRequest>([&](Player& player, const BattleNextRequest& request, BattleNextResponse& reply) {
        Battle& battle = battleOf(player);
        // The client names the wave that it has just finished. A request that comes again after
        // the wave has moved on no longer fits and is refused, and so is one after the last wave.
        if (request.stage != battle.stage || request.wave != battle.wave || battle.wave == battle.waves())
            throw Refusal{Code::BATTLE_ERROR, "There is no such wave."};
        // Before the reply gets its items, so that it shows what is left.
        useItems(battle, request.item_use);
        // In wave 1 this is next[0]. The copy overwrites the whole reply, so the fields below have
        // to be set after it.
        reply = *battle.plan->next[size_t(battle.wave - 1)];
        reply.wave = ++battle.wave;
        reply.wave_max = battle.waves();
        reply.item = battle.plans.item;
        reply.assist_target = battle.plans.friend_;
        // One assist comes by itself with the second wave; the script needs at least one for that.
        if (battle.wave == 2) reply.assist_queue = {battle.plans.assists[0]};
    });

    server.on<BattleResultRequest>(
        [&](Player& player, const BattleResultRequest& request, BattleResultResponse& reply) {
            reply.reward = end(game, player, request.result);
            // `end` comes first, as it may still refuse. The quest is put among the cleared ones
            // after a victory alone, and `second` is true just for the first time, so the prize
            // below is given once.
            reply.is_first = request.result == victory && player.clearedQuests.insert(request.stage).second;
            if (!reply.is_first) return;
            reply.first_prize = std::make_shared<Prize::SCPrize>();
            reply.first_prize->type = PRIZE_TYPE_CP;
            reply.first_prize->num = 10;
            player.cp += reply.first_prize->num;
        });
    server.on<GateDungeonBattleResultRequest>(
        [&](Player& player, const GateDungeonBattleResultRequest& request, GateDungeonBattleResultResponse& reply) {
            // Taken before `end`, which clears the player's battle. If it is null, `end` refuses
            // before it is used.
            const auto battle = player.battle;
            reply.reward = end(game, player, request.result);
            // Damage counts whether the battle was won or not, both for the player and for the
            // game. A negative number counts as 0.
            const int64_t damage = std::max<int64_t>(request.damage, 0);
            player.gatekeeperDamage += damage;
            game.gatekeeperDamage += damage;

            reply.ctx = std::make_shared<Dungeon::SCFloorContext>();
            reply.ctx->map_pos = battle->stage;
            reply.ctx->dungeon = std::make_shared<Dungeon::SCDungeon>();
            reply.ctx->devils = reply.reward->dvl;
            Array<SCDevilHP> left;
            ZORNFW::Common::Json::Reader(request.dvhp_info).read(left);
            // The client reports the life that is left, which is held between 0 and the maximum:
            // 900 of 500 becomes 500. Devils that it doesn't mention keep full life.
            for (const SCDevilHP& unit : left)
                for (Devil::SCDevil& devil : reply.ctx->devils)
                    if (devil.uniq == unit.uniq) devil.hp = std::clamp(unit.hp, 0, devil.hpmx);
        });
    server.on<PvpBattleResultRequest>(
        [&](Player& player, const PvpBattleResultRequest& request, PvpBattleResultResponse& reply) {
            const auto battle = player.battle;
            reply.reward = end(game, player, request.result);
            reply.enemy_user = battle->plans.friend_;
            reply.pvp = std::make_shared<SCPvp>();
            reply.pvp->tier_before = reply.pvp->tier_after = 1;
            reply.pvp->ranking_point_before = player.arenaPoints;
            // A victory brings 20 points and everything else costs 10, but never below 0: with 5
            // points, a defeat leaves 0.
            player.arenaPoints = std::max(player.arenaPoints + (request.result == victory ? 20 : -10), 0);
            reply.pvp->ranking_point_after = player.arenaPoints;
        });

    server.on<BattleContinueRequest>([&](Player& player, const BattleContinueRequest&, BattleContinueResponse& reply) {
        const int cost = game.masterData.general.consts->battle_continue_cost;
        // Only for its refusal, so that nobody pays outside a battle.
        battleOf(player);
        if (player.cp < cost) throw Refusal{ZORNFW::Common::Server::ResCode::CP_LESS, "You don't have enough CP."};
        reply.cp_num = player.cp -= cost;
    });

    server.on<BattleTalkRequest>([&](Player& player, const BattleTalkRequest& request, BattleTalkResponse& reply) {
        Battle& battle = battleOf(player);
        const auto& enemies = battle.enemies();
        // Only enemies of the current wave can be talked to.
        if (std::none_of(enemies.begin(), enemies.end(), [&](const auto& enemy) { return enemy.uniq == request.tgt; }))
            throw Refusal{Code::BATTLE_TALK_NOT_TALKING, "Nobody there wants to talk."};
        // Below 0 has to be ruled out first, as the cast would make a huge number of it.
        if (request.select < 0 || size_t(request.select) >= battle.plans.talk.size())
            throw Refusal{Code::BATTLE_TALK_CHOICE_NOT_SELECTED, "There is no such answer."};
        reply = *battle.plans.talk[size_t(request.select)];
        // A contract overrides the result that the script has for this answer.
        if (request.is_contract) reply.result = int(TalkResult::ContractSuccess);
        // The stock is that of the last change of wave, for items are taken off then.
        if (reply.req_item)
            for (const Item::SCBattleItem& item : battle.plans.item)
                if (item.id == reply.req_item->id) reply.current_item_num = item.num;
    });

    server.on<BattleAssistAddRequest>(
        [](Player& player, const BattleAssistAddRequest&, BattleAssistAddResponse& reply) {
            reply.assist_queue = battleOf(player).plans.assists;
        });
    server.on<BattleAssistSelectRequest>(
        [](Player& player, const BattleAssistSelectRequest&, BattleAssistSelectResponse& reply) {
            reply.assist_prizes = battleOf(player).plans.assist_prizes;
            reply.yell_fame = 1;
            reply.assist_fame = 5;
        });
    server.on<BattleAssistSendRequest>(
        [](Player& player, const BattleAssistSendRequest& request, BattleAssistSendResponse& reply) {
            const Battle& battle = battleOf(player);
            // A yell needs no devil, so the card isn't looked at.
            if (request.type == BATTLE_ASSIST_ACTION_TYPE_YEAL) {
                reply.fame = 1;
                return;
            }
            // Looks through the script's parties, also those that the entry left out.
            const auto isOwn = [&](const SCParty& party) {
                return std::any_of(party.devils.begin(), party.devils.end(),
                                   [&](const auto& devil) { return devil.uniq == request.card; });
            };
            if (request.type != BATTLE_ASSIST_ACTION_TYPE_SKILL ||
                std::none_of(battle.plans.parties.begin(), battle.plans.parties.end(), isOwn))
                throw Refusal{Code::BATTLE_ASSIST_INCORRECT_DESIGNATION, "This devil can't help."};
            reply.fame = 5;
            for (const SCAssistPrize& prize : battle.plans.assist_prizes)
                reply.prizes.entries().push_back(std::make_shared<Item::SCItem>(prize.id, prize.num));
        });
    server.on<BattleAssistThankRequest>(
        [](Player& player, const BattleAssistThankRequest&, BattleAssistThankResponse& reply) {
            // Asked only so that it refuses outside a battle.
            battleOf(player);
            reply.fame = 1;
        });
    server.on<GateKeeperSupportDamageRequest>(
        [&](Player& player, const GateKeeperSupportDamageRequest&, GateKeeperSupportDamageResponse& reply) {
            reply = *battleOf(player).plans.supporters;
            // The supporters' damage goes to the shared count alone, not to the player's own.
            game.gatekeeperDamage += reply.damage;
        });
}

}  // namespace GameServer
