/*
 * Runs a battle on the server's side, from the entry to the result. enterBattle() copies the
 * encounter into the player's Fight, which the later calls read and change: takeHelperAlong() adds
 * a helper, takeReport() books what the client says was used or learned, and nextWave() moves on.
 * finishBattle() or abandonQuest() takes the Fight out of the state, the one to hand out rewards,
 * the other to return what was spent. BattleMemory outlasts the fights and holds what was analysed
 * and which friends have helped.
 */
#include "server/battles.h"

#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/growth.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Refusal.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/friends.h"
#include "server/news.h"
#include "server/offers.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/stamina.h"
#include "server/summoners.h"
#include "server/tutorials.h"

namespace GameServer {

namespace Battle = Http::Battle;
using Http::Offer::SCLevelReward;
using Http::Result::SCItemTag, Http::Result::SCReward;

namespace {

// What stays from one battle to the next.
struct BattleMemory {
    static constexpr const char* savedAs = "battles";
    std::map<int, int> analysed;  // the attributes' bits, by the kind of devil; a boss counts as its kind
    std::map<int, int> helpedOn;  // the day, by the friend
    std::vector<int> offered;     // the helpers who were listed last
    FIELDS(analysed, helpedOn, offered)
};

// content/world/rewards.json
struct Rewards {
    Array<SCItemTag> tags;  // the words for each kind
    FIELDS(tags)
};

struct Analysis {
    int id = 0, attr = 0;
    FIELDS(id, attr)
};

// An empty report is an empty list, and the reader is never given an empty text.
template <class Entry>
Array<Entry> reportedList(const std::string& json) {
    Array<Entry> list;
    if (!json.empty()) ZORNFW::Common::Json::Reader(json).read(list);
    return list;
}

void completeEnemy(Battle::SCDevilEnemy& enemy, int64_t uniq) {
    // An enemy without hit points has only its kind, level and arc taken from the content. The
    // assignment replaces the SCDevil part alone, so what belongs to the enemy itself, such as its
    // type, stays.
    if (enemy.hpmx == 0) {
        static_cast<Http::Devil::SCDevil&>(enemy) = *makeDevil(enemy.id, enemy.lv, enemy.arc);
        enemy.is_awk = true;  // it has all its skills, but isn't the stronger for it
    }
    enemy.uniq = uniq;
    enemy.pressturn = std::max(enemy.pressturn, 1);
    enemy.atk_pr = Numbers::AI_SKILL_PRIORITY_MIDDLE;
    // One priority is needed for each skill, so this has to come after the skills have been filled
    // in above.
    if (!enemy.skl_pr) enemy.skl_pr.entries().assign(enemy.skl.size(), Numbers::AI_SKILL_PRIORITY_MIDDLE);
}

std::shared_ptr<Battle::SCEnemySource> sourceOf(const Battle::SCDevilEnemy& enemy) {
    const auto source = std::make_shared<Battle::SCEnemySource>(enemy.id, Array<int>(), enemy.enemy_type);
    // Skills without a positive id are left out. The enemy must have been through completeEnemy()
    // before, or the skills of a kind that is made there would be missing.
    for (const auto& skill : enemy.skl)
        if (skill.id > 0) source->skill_id.entries().push_back(skill.id);
    return source;
}

// Only the SCDevil part is copied from the player's devil. The fields that the unit adds keep
// their defaults, except for the press turn.
template <class Unit>
std::shared_ptr<Unit> unitOf(const Http::Devil::SCDevil& devil) {
    const auto unit = std::make_shared<Unit>();
    static_cast<Http::Devil::SCDevil&>(*unit) = devil;
    unit->pressturn = 1;
    return unit;
}

void sendParty(Player& player, int number, Battle::BattleEntryResponse& reply) {
    Fight& fight = player.state<Fight>();
    // Parties are numbered from 1. The range is checked first, because ownParty() is asked for the
    // number right after.
    if (number < 1 || number > int(player.parties.size()) || membersOf(player, ownParty(player, number)).empty())
        throw Refusal{Code::BATTLE_START_ERROR, "There is no such party, or nobody is in it."};
    const auto& party = ownParty(player, number);
    if (party.is_gd && fight.kind == Fight::Quest)
        throw Refusal{Code::QUEST_START_CANNOT_GATE_PLAYING, "This party is in the gate dungeon."};
    const bool isListed = std::ranges::count(fight.encounter.limit_smn_ids, party.summoner) > 0;
    // A listed summoner is refused by a list that denies, an unlisted one by a list that allows.
    // With summoner 3 on the list, "allow" turns 5 away and "deny" turns 3 away; other types of
    // limit refuse nobody.
    if (fight.encounter.limit_type ==
        (isListed ? Numbers::QUEST_SUMMONER_LIMIT_TYPE_DENY : Numbers::QUEST_SUMMONER_LIMIT_TYPE_ALLOW))
        throw Refusal{Code::QUEST_INVALID_SUMMONER, "This summoner may not go."};

    const auto sent = std::make_shared<Battle::SCParty>(findSummoner(player, party.summoner));
    for (const DevilPointer& devil : membersOf(player, party)) {
        // These are the parties sent before this one. The number is added only at the end, so a
        // party isn't compared with itself.
        for (const int other : fight.parties)
            if (std::ranges::count(ownParty(player, other).devils, devil->uniq) > 0)
                throw Refusal{Code::BATTLE_TWO_MORE_SAME_DEVILS, "A devil is in both parties."};
        sent->devils.entries().push_back(unitOf<Battle::SCDevilPlayer>(*devil));
    }
    reply.parties.entries().push_back(sent);
    fight.parties.push_back(number);
}

// Summoners who stay at home lend the skills that they have learned for it.
void sendSupport(const Player& player, Battle::BattleEntryResponse& reply) {
    for (const auto& summoner : player.summoners) {
        const auto support = std::make_shared<Battle::SCSummonerSupport>(summoner.uniq, summoner.id);
        for (const auto& skill : summoner.lineup)
            if (skill.is_support && skill.is_learned) support->skl_support.entries().push_back(skill.id);
        // A summoner with nothing to lend isn't listed.
        if (support->skl_support) reply.smn_skl_support_list.entries().push_back(support);
    }
}

void sendWave(Player& player, Battle::BattleNextResponse& reply) {
    Fight& fight = player.state<Fight>();
    const Wave& wave = fight.currentWave();
    reply.wave = fight.wave;
    reply.wave_max = int(fight.encounter.waves.size());
    for (const auto& enemy : wave.enemies) {
        // The reply gets copies, so what this player has analysed is written there and not into
        // the fight's own enemies.
        reply.enemies.entries().push_back(std::make_shared<Battle::SCDevilEnemy>(enemy));
        reply.enemies.entries().back()->anlz = analysedOf(player, enemy.id);
    }
    reply.talk = wave.talk;
    reply.drama_before = wave.drama_before;
    reply.drama_after = wave.drama_after;
    reply.is_read_before = player.knownStories.contains(wave.drama_before);
    reply.is_read_after = player.knownStories.contains(wave.drama_after);
    auto& items = reply.item.entries();
    for (const auto& [id, number] : player.items) {
        const int effect = Context::FindItem(id) ? Context::FindItem(id)->effect_type : Numbers::ITEM_EFFECT_NONE;
        const bool isUsable = effect == Numbers::ITEM_EFFECT_BATTLE;
        // Items for talking are sent too, but marked as not usable. An item that the master data
        // doesn't know has no effect and is left out, and an encounter without items sends none.
        if (fight.encounter.has_items && (isUsable || effect == Numbers::ITEM_EFFECT_TALK_ITEM))
            items.push_back(std::make_shared<Http::Item::SCBattleItem>(Http::Item::SCItem{id, number}, isUsable));
    }
}

int boostInPercent(const Player& player, int effect) { return isBoosted(player, effect) ? 100 : 0; }

std::shared_ptr<Http::Result::SCLevelUp> levelUp(int64_t id, const Array<int>& floors, int before, int after) {
    const auto gained = std::make_shared<Http::Result::SCLevelUp>(id, Context::findLevel(floors, after), before, after);
    // The client gets the thresholds from the old level up to the one after the new. A rise from 3
    // to 5 sends those of 3, 4, 5 and 6; at the highest level the list ends with the last
    // threshold there is.
    const int last = std::min(gained->level + 1, int(floors.size()) - 1);
    for (int level = Context::findLevel(floors, before); level <= last; ++level)
        gained->exp_next.entries().push_back(floors[size_t(level)]);
    return gained;
}

const Rewards& rewardsOf(const Player& player) { return player.game->world<Rewards>("rewards", player.language); }

void celebrateLevel(Player& player, int before, SCReward& reward) {
    // Takes in each level that was passed, not just the one reached: from 4 to 6 both 5 and 6 are
    // new. The player's level must have been raised before this is called.
    const auto isNew = [&](int level) { return before < level && level <= player.level; };
    for (const auto& kind : Context::master().devil)
        if (isNew(kind->fusion_limit_level)) reward.fusion_grade = std::max(reward.fusion_grade, kind->grade);
    for (const SCLevelReward& earned : levelRewardsOf(player)) {
        if (!isNew(earned.lv)) continue;
        give(player, *earned.reward);
        reward.level_reward.entries().push_back(std::make_shared<SCLevelReward>(earned));
    }
}

// Nobody's part gets smaller by the number who fight: each summoner, each devil and the player
// gain the full amount. A lost battle comes through here with 0, which still fills the lists of
// summoners and devils for the result.
void shareExp(Player& player, const Fight& fight, int exp, SCReward& reward) {
    const auto& floors = Context::master().devil_level;
    reward.smn_exp_plus = reward.dbl_exp_plus = reward.usr_exp_plus = exp;
    for (const int number : fight.parties) {
        const auto& party = ownParty(player, number);
        const SummonerPointer summoner = findSummoner(player, party.summoner);
        const int before = summoner->exp;
        gainExp(player, *summoner, exp);
        if (summoner->exp > before)
            reward.smn_lv.entries().push_back(levelUp(summoner->id, floors, before, summoner->exp));
        reward.smn.entries().push_back(summoner);
        for (const DevilPointer& devil : membersOf(player, party)) {
            // The copy has to be made before the devil gains anything, since it is also where the
            // old experience is read from below.
            const auto old = reward.dvl_before.entries().emplace_back(std::make_shared<Http::Devil::SCDevil>(*devil));
            gainExp(*devil, exp);
            reward.dvl_lv.entries().push_back(levelUp(devil->uniq, floors, old->exp, devil->exp));
            reward.dvl.entries().push_back(std::make_shared<Http::Devil::SCDevil>(*devil));
        }
    }
    // Both are read before the gain, as the level-up and its rewards are worked out from the
    // difference.
    const int before = expOf(player), level = player.level;
    gainExp(player, exp);
    reward.usr_lv = levelUp(0, playerLevels(), before, player.exp);
    if (player.level > level) celebrateLevel(player, level, reward);
}

// A stone that has no place is sold at once, and the player sees which one it was.
Http::Prize::SCPrizeEx giveStone(Player& player, const Drop& drop, bool hasPlace) {
    // The stone is added even without a place, because its price and its data for the result come
    // from the real stone. The macca are paid only if it could be taken out of the stock again.
    const StonePointer stone = addStone(player, drop.id);
    if (!hasPlace && takeFromStock(player, stone)) give(player, macca(stone->prc));
    return {drop, stone};
}

void addDrop(const Player& player, const Http::Prize::SCPrizeEx& drop, int tag, SCReward& reward) {
    reward.item.entries().push_back(std::make_shared<Http::Prize::SCPrizeEx>(drop));
    // Each label is copied by the loop, so that the index can be set without changing the world's
    // list. The index points to the drop just added: the third item has 2.
    for (SCItemTag label : rewardsOf(player).tags) {
        if (label.id != tag) continue;
        label.item_index = int(reward.item.size()) - 1;
        reward.item_tag.entries().push_back(std::make_shared<SCItemTag>(label));
    }
}

}  // namespace

std::shared_ptr<Http::Result::SCResultUser> helperInResult(const Player& player, const Player& helper) {
    const auto shown = std::make_shared<Http::Result::SCResultUser>(usr(helper));
    for (const DevilPointer& devil : membersOf(helper, leaderParty(helper)))
        shown->devils.entries().push_back(inShort(*devil));
    if (const DevilPointer lent = findDevil(helper, helper.helper)) shown->helper = inShort(*lent);
    shown->is_friend = isFriendOrAsked(player, helper.id);
    return shown;
}

std::optional<Encounter> findQuest(Player& player, int quest) {
    // Sources added later are asked first, and the first one that knows the quest decides.
    for (const auto& source : player.game->part<Quests>().sources | std::views::reverse)
        if (auto found = source(player, quest)) return found;
    return {};
}

std::optional<Encounter> findEncounter(const std::vector<Encounter>& encounters, int id) {
    const auto found = std::ranges::find(encounters, id, &Encounter::id);
    return found == encounters.end() ? std::nullopt : std::optional(*found);
}

// None as the wanted kind accepts any battle that is going on. Without a battle this refuses, so
// callers can rely on a running fight.
Fight& fightOf(Player& player, Fight::Kind kind) {
    Fight& fight = player.state<Fight>();
    if (fight.kind == Fight::None || (kind != Fight::None && fight.kind != kind))
        throw Refusal{Code::BATTLE_ERROR, "You aren't in such a battle."};
    return fight;
}

// Such lessons can share a fight, since they come up only when their occasion does. enterBattle()
// relies on this when it picks the lessons.
bool waitsForOccasion(int lesson) {
    using namespace Ashgrove::Server::Define::Tutorial;
    constexpr int waiting[] = {INGAME_DEVIL_TALK,          INGAME_BATTLE_COOP,         INGAME_DEVIL_ANALYSE_AVOID,
                               INGAME_DEVIL_ANALYSE_REPEL, INGAME_DEVIL_ANALYSE_DRAIN, INGAME_DEVIL_ANALYSE_PHYSICAL};
    return std::ranges::count(waiting, lesson) > 0;
}

// Some can't have one in this battle.
static bool canTeach(const Encounter& encounter, int lesson) {
    using namespace Ashgrove::Server::Define::Tutorial;
    // Only the first wave counts for the talk, and the encounter must have at least one wave.
    if (lesson == INGAME_DEVIL_TALK) return encounter.waves.at(0).talk != nullptr;
    return lesson != INGAME_BATTLE_ASSIST || encounter.has_assists;
}

void enterBattle(Player& player, Fight::Kind kind, const Encounter& encounter, int main, int sub,
                 Battle::BattleEntryResponse& reply) {
    // Whatever fight was there is replaced. The kind, the encounter and the wave have to be set
    // before the parties and the wave are sent, since those functions read them from the state.
    Fight& fight = player.state<Fight>() = {};
    fight.kind = kind;
    fight.encounter = Saving::load<Encounter>(Saving::save(encounter));  // shares nothing with the world
    fight.wave = 1;
    for (int64_t number = 1; Wave & wave : fight.encounter.waves) {
        // Gives the first wave 101, 102 and so on, the second 201, 202, so the numbers differ
        // between waves as long as a wave has fewer than 100 enemies. The sources of all waves go
        // out now, not wave by wave.
        for (int64_t uniq = 100 * number++; auto& enemy : wave.enemies) {
            completeEnemy(enemy, ++uniq);
            reply.enemy_src.entries().push_back(sourceOf(enemy));
        }
    }

    sendParty(player, main, reply);
    // The second party goes only if the encounter lets parties change. It is sent after the main
    // one, which it is then compared with for devils that are in both.
    if (encounter.is_change && sub != 0 && sub != main) sendParty(player, sub, reply);
    sendSupport(player, reply);
    sendWave(player, reply);
    reply.is_change = encounter.is_change;
    reply.is_talk = encounter.is_talk;
    reply.is_continue = encounter.is_continue;
    reply.stage_name = !encounter.stage.empty() ? encounter.stage
                       : kind == Fight::Dungeon ? "btl_stg_dungeon_00"
                       : kind == Fight::Arena   ? "btl_stg_arena_00"
                                                : "btl_stg_akiba_00";
    reply.stage_pos = encounter.id;
    // The arena goes without the general advice if the encounter has none of its own.
    reply.advice = encounter.advice.empty() && kind != Fight::Arena ? reason(player, "advice") : encounter.advice;
    reply.battle_type = encounter.battle_type;
    reply.twr_msn = encounter.twr_msn;
    reply.secret = encounter.secret;
    reply.resource = resource(player);
    // One lesson a fight, and after the short one about the automatic battle one more.
    using Ashgrove::Server::Define::Tutorial::INGAME_AUTO_BATTLE;
    auto& lessons = reply.igts.entries();
    for (const int lesson : encounter.tutorials) {
        const auto pending = canTeach(encounter, lesson) ? igt(player, {lesson}) : nullptr;
        if (!pending) continue;
        // An empty list counts as if the automatic battle came last, which lets the first pending
        // lesson in. After INGAME_BATTLE_ASSIST nothing more is added, but INGAME_DEVIL_TALK can
        // be followed by INGAME_BATTLE_COOP, because both wait for their occasion.
        const int last = lessons.empty() ? INGAME_AUTO_BATTLE : lessons.back()->id;
        if (last == INGAME_AUTO_BATTLE || (waitsForOccasion(last) && waitsForOccasion(lesson)))
            lessons.push_back(pending);
    }
}

// What is paid this way is remembered in the fight, and abandonQuest() gives it back from there.
void payInFight(Player& player, const SCPrize& price) {
    take(player, price);
    fightOf(player).paid.push_back(price);
}

void takeReport(Player& player, const std::string& item_use, const std::string& an_info) {
    for (const auto& used : reportedList<Http::Item::SCItem>(item_use)) {
        // The client's number is held between 0 and what the player owns: with 3 in stock, a
        // report of 5 takes 3 and one of -1 takes none.
        const int number = std::clamp(used.num, 0, player.items.contains(used.id) ? player.items.at(used.id) : 0);
        if (number == 0) continue;
        payInFight(player, item(used.id, number));
        note(player, Deed::itemUsed, used.id, number);
    }
    for (const Analysis& found : reportedList<Analysis>(an_info))
        if (const auto& kind = Context::FindDevil(found.id))
            player.state<BattleMemory>().analysed[kind->org_id] |= found.attr;
}

void nextWave(Player& player, int after, Battle::BattleNextResponse& reply) {
    Fight& fight = fightOf(player);
    // The client names the wave it has finished. With three waves, 2 leads to the third; the same
    // request again is refused, because the fight has moved on, and so is 3, which is the last.
    if (after != fight.wave || after == int(fight.encounter.waves.size()))
        throw Refusal{Code::BATTLE_ERROR, "There is no such wave."};
    ++fight.wave;
    fight.hasAssisted = false;
    sendWave(player, reply);
}

std::shared_ptr<SCReward> finishBattle(Player& player, Fight::Kind kind, bool isWon) {
    // The fight leaves the state before anything is given, so a second request for the result
    // finds none. From here on only this copy is used.
    const Fight fight = std::exchange(fightOf(player, kind), {});
    const Encounter& encounter = fight.encounter;
    if (isWon && fight.wave < int(encounter.waves.size()))
        throw Refusal{Code::BATTLE_ERROR, "There are still enemies to come."};
    // A boost doubles the number, and a lost battle brings 0. For experience the encounter's
    // percentage comes first: 50 at 150 percent are 75, and 150 with the boost.
    const auto won = [&](int number, int boost) {
        return isWon ? number + number * boostInPercent(player, boost) / 100 : 0;
    };
    const int exp = won(encounter.exp * encounter.expPercent / 100, Numbers::ITEM_EFFECT_EXP_BOOST);

    const auto reward = std::make_shared<SCReward>();
    shareExp(player, fight, exp, *reward);
    reward->get_money = give(player, macca(won(encounter.macca, Numbers::ITEM_EFFECT_GOLD_BOOST))).num;
    // Devils who were talked into joining are shown after a defeat too, unlike the drops below.
    for (const int recruit : fight.recruits)
        addDrop(player, {{Numbers::PRIZE_TYPE_DEVIL, recruit, 1}}, SCItemTag::TalkDevil, *reward);
    // All stones of a battle have a place or none has, since its result says so once.
    const bool keepsStones = !isStoneStockFull(player);
    for (const Drop& drop : encounter.drops) {
        // Each drop has its own roll, so a battle can bring several of them or none.
        if (!isWon || !player.game->chance(drop.percent)) continue;
        const bool isStone = drop.type == Numbers::PRIZE_TYPE_MAGATAMA;
        addDrop(player, isStone ? giveStone(player, drop, keepsStones) : give(player, drop), drop.tag, *reward);
    }
    if (isWon) note(player, Deed::battleWon, ownParty(player, fight.parties.front()).summoner);
    if (fight.helper > 0) reward->helper = helperInResult(player, *findPlayer(player, fight.helper));
    // A friend gets the favour whether the battle was won or lost.
    if (player.friends.contains(fight.helper))
        sendFavour(player, fight.helper, item(Ashgrove::Server::Define::Item::FAME, Numbers::QUEST_HELP_BONUS));
    for (const int assistant : fight.assistants)
        reward->assist.entries().push_back(helperInResult(player, *findPlayer(player, assistant)));
    // The money and the profile are read last, so that they include the drops, the sold stones and
    // the rewards for new levels.
    reward->curr_money = player.macca;
    reward->usr = usr(player);
    return reward;
}

void abandonQuest(Player& player) {
    if (player.state<Fight>().kind != Fight::Quest) return;
    const Fight fight = std::exchange(player.state<Fight>(), {});
    // The AP come back only if no devil was recruited, since the recruits stay with the player.
    // The prices paid during the fight are returned in both cases.
    const int ap = fight.recruits.empty() ? fight.encounter.ap : 0;
    refill(player, Stamina::AP, ap);
    for (const SCPrize& price : fight.paid) give(player, price);
    if (!fight.recruits.empty())
        tellLater(player, "devil_stays");
    else if (ap > 0 || !fight.paid.empty())
        tellLater(player, "ap_returned");
    if (fight.helper == 0) return;
    // Undoes what takeHelperAlong() did. The fame doesn't go below 0, and the friend may help
    // again on the same day.
    player.fame = std::max(player.fame - fameForHelper(player, fight.helper), 0);
    player.state<BattleMemory>().helpedOn.erase(fight.helper);
}

// Reads the percentage from the running fight, so it has to be called before finishBattle() takes
// that away. The figures are what goes beyond the normal 100: 150 percent with the boost makes 150
// + 150 - 100 = 200. After a defeat only the notes about full stocks are set.
template <class Result>
void addBonuses(const Player& player, bool isWon, Result& reply) {
    reply.is_card_max = isBoxFull(player);
    reply.is_magatama_max = isStoneStockFull(player);
    if (!isWon) return;
    const int exp = player.state<Fight>().encounter.expPercent;
    reply.bonus_exp = reply.bonus_player_exp =
        exp + exp * boostInPercent(player, Numbers::ITEM_EFFECT_EXP_BOOST) / 100 - 100;
    reply.bonus_gold = boostInPercent(player, Numbers::ITEM_EFFECT_GOLD_BOOST);
}
// The template's body is in this file alone, so each type of reply that it is used with elsewhere
// needs its line here.
template void addBonuses(const Player&, bool isWon, Battle::BattleResultResponse&);
template void addBonuses(const Player&, bool isWon, Battle::GateDungeonBattleResultResponse&);

int analysedOf(const Player& player, int kind) {
    const auto& analysed = player.state<BattleMemory>().analysed;
    const auto& entry = Context::FindDevil(kind);
    // Looks under org_id, as takeReport() stores it. An unknown kind or one not yet analysed gives
    // 0.
    return entry && analysed.contains(entry->org_id) ? analysed.at(entry->org_id) : 0;
}

bool lendsDevil(const Player& lender, const Player& player) {
    const DevilPointer devil = findDevil(lender, lender.helper);
    // A friend lends the devil on any level. For others it must be at least on the party's level
    // and not far above: for a party on level 20 it may be from 20 to 20 * 5 / 4 + 2 = 27.
    if (!devil || player.friends.contains(lender.id)) return bool(devil);
    const int level = partyLevelOf(player);
    return level <= devil->lv && devil->lv <= level * 5 / 4 + 2;
}

// Only friends are written down when they help, so other helpers never rest. The day is compared,
// so the rest ends with the day and not after 24 hours.
bool isHelperResting(const Player& player, int id) {
    const auto& helpedOn = player.state<BattleMemory>().helpedOn;
    return helpedOn.contains(id) && helpedOn.at(id) == player.game->clock.today();
}

int fameForHelper(const Player& player, int id) {
    if (id == guestHelper) return 0;
    return player.friends.contains(id) ? Numbers::QUEST_HELP_BONUS_FRIEND : Numbers::QUEST_HELP_BONUS;
}

void offerHelpers(Player& player, const std::vector<int>& ids) { player.state<BattleMemory>().offered = ids; }

void takeHelperAlong(Player& player, int id, Battle::BattleEntryResponse& reply) {
    const Player* helper = findPlayer(player, id);
    const bool isOffered = std::ranges::count(player.state<BattleMemory>().offered, id) > 0;
    // Somebody from the last list may come even if the levels no longer fit; anyone else has to
    // pass lendsDevil(). The player can't be their own helper.
    const bool comes = helper && helper != &player && findDevil(*helper, helper->helper) &&
                       (isOffered || lendsDevil(*helper, player)) && !isHelperResting(player, id);
    if (!comes) throw Refusal{Code::QUEST_CHOICE_CANNOT_CHOSEN, "This helper can't come."};
    // The battle must have been entered before, because fightOf() refuses otherwise and
    // enterBattle() would clear the helper again.
    fightOf(player).helper = id;
    if (player.friends.contains(id)) player.state<BattleMemory>().helpedOn[id] = player.game->clock.today();
    player.fame += fameForHelper(player, id);
    note(player, Deed::helperUsed);
    reply.helper = std::make_shared<Battle::SCHelper>(unitOf<Battle::SCDevil>(*findDevil(*helper, helper->helper)));
    // Taken once more, since enterBattle() filled it in before the fame was added.
    reply.resource = resource(player);
}

}  // namespace GameServer
