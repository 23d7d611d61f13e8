/*
 * Makes devils and stones, works out their values, and moves them in and out of a player's box,
 * parties and stock. Values are derived anew from kind, level, rarity, awakening and stones by the
 * two refresh functions, so whatever changes one of these must call refresh afterwards. Devils can
 * also be lent: findDevil and heldDevil see those too, while ownDevil turns a lent one into the
 * player's own. Lookups that fail end in a Refusal, except findDevil, which returns null.
 */
#include "server/devils.h"

#include "game/features/devil/compendium.h"
#include "game/features/growth/awakening.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/growth.h"
#include "game/http/master/master.h"
#include "server/MasterData.h"
#include "server/Refusal.h"
#include "server/deeds.h"
#include "server/facilities.h"

namespace GameServer {

using Http::Devil::SCDevil;
using Http::Magatama::SCMagatamaEffect;
using Http::Party::SCParty;

namespace {

const Http::Devil::SCBD& kindOfDevil(int id) {
    const auto& kind = Context::FindDevil(id);
    if (!kind) throw Refusal{Code::DATA_NOT_EXIST, "There is no devil " + std::to_string(id) + "."};
    return *kind;
}

// What its stones add to a value: the effect of this type as it is, that of the next type in percent.
int stoneBonus(const SCDevil& devil, int value, int adding) {
    int bonus = 0;
    const auto add = [&](const SCMagatamaEffect& effect) {
        // Percentages are taken of the value passed in and rounded down one by one, so the order
        // of the stones doesn't matter: with 250, a plain 12 and 5 percent give 12 + 12 = 24.
        bonus += effect.type == adding ? effect.val : effect.type == adding + 1 ? value * effect.val / 100 : 0;
    };
    for (const auto& stone : devil.mgtms) std::ranges::for_each(stone.effs, add);
    std::ranges::for_each(devil.getMgtmSetEffects(), add);
    return bonus;
}

Array<int64_t> devilsOfParties(const Player& player, bool onlyInDungeon) {
    // A devil may stand in several parties but is listed once; 0 is an empty place and is dropped.
    std::set<int64_t> uniqs;
    for (const SCParty& party : player.parties)
        if (party.is_gd || !onlyInDungeon) uniqs.insert(party.devils.begin(), party.devils.end());
    uniqs.erase(0);
    return Array<int64_t>(std::vector(uniqs.begin(), uniqs.end()));
}

}  // namespace

DevilPointer makeDevil(int id, int level, int archetype) {
    const Rules rules;
    const auto devil = Ashgrove::Game::Devil::specimenOf(kindOfDevil(id), archetype);
    devil->lv = std::max(level, 1);
    // gainExp works out the level from the experience, so both have to agree from the start.
    devil->exp = Context::GetExpFloor(devil->lv);
    refresh(*devil);
    return devil;
}

// Starts from the kind's values each time instead of adding to the devil's, so calling it again
// does no harm. It also heals the devil fully.
void refresh(SCDevil& devil) {
    const Rules rules;
    const auto& kind = kindOfDevil(devil.id);
    // One that has evolved begins with what it had.
    const auto grown = [&](int first, int levelsToDouble) {
        // With 40 levels to double, 100 becomes 150 at level 21 and 200 at level 41. Each rarity
        // above the kind's own adds 20 percent, so one step up makes that 150 into 180.
        const auto at = [&](int rarity, int level) {
            return (first + first * (level - 1) / levelsToDouble) * (100 + 20 * (rarity - kind.rarity)) / 100;
        };
        if (devil.rarity <= kind.rarity) return at(devil.rarity, devil.lv);
        const int top = Context::GetDevilMaxLevel(devil.rarity);
        const int before = at(devil.rarity - 1, Context::GetDevilMaxLevel(devil.rarity - 1));
        // Climbs from the value at the top of the previous rarity to the one at the top of this
        // rarity, rounding up. From 200 to 300 over 50 levels, level 1 gives 202 and level 50
        // exactly 300.
        return before + ((at(devil.rarity, top) - before) * devil.lv + top - 1) / top;
    };
    devil.str = grown(kind.str, 40);
    devil.mag = grown(kind.mag, 40);
    devil.vit = grown(kind.vit, 40);
    devil.agi = grown(kind.agi, 40);
    devil.luk = grown(kind.luk, 40);
    // Has to follow the five lines above, which would overwrite it. The values below start from
    // the kind's and take awakenBonus by themselves.
    if (devil.is_awk) Ashgrove::Game::Growth::Awakening::raiseStatus(devil, awakenBonus);

    const auto workOut = [&](int& value, int& bonus, int first, int effect) {
        value = int(float(grown(first, 10)) * (devil.is_awk ? awakenBonus : 1));
        // The stones' percentages count on the value without stones, and their share is also kept
        // apart: 1000 with a plain 30 and 5 percent gives a bonus of 80 and a value of 1080.
        value += bonus = stoneBonus(devil, value, effect);
    };
    workOut(devil.hpmx, devil.hp_bns, kind.hp_max, Numbers::MAGATAMA_EFFECT_HP_ADD);
    workOut(devil.patk, devil.patk_bns, kind.phy_atk, Numbers::MAGATAMA_EFFECT_PHY_ATK_ADD);
    workOut(devil.pdef, devil.pdef_bns, kind.phy_def, Numbers::MAGATAMA_EFFECT_PHY_DEF_ADD);
    workOut(devil.matk, devil.matk_bns, kind.mag_atk, Numbers::MAGATAMA_EFFECT_MAG_ATK_ADD);
    workOut(devil.mdef, devil.mdef_bns, kind.mag_def, Numbers::MAGATAMA_EFFECT_MAG_DEF_ADD);
    devil.hp = devil.hptotal = devil.hpmx;
}

// Brings a devil into line with what its kind and archetype give now. One whose kind is unknown is
// left as it is, where refresh would refuse.
void renewAwakening(SCDevil& devil) {
    const Rules rules;
    const auto& kind = devil.BD();
    if (!kind) return;
    const auto specimen = Ashgrove::Game::Devil::specimenOf(*kind, devil.arc);
    for (size_t slot = 0; slot < std::min(kind->skl.size(), devil.skl.size()); ++slot) {
        const int now = specimen->skl[slot]->id;
        const bool hasLearned = std::ranges::count(devil.skl, now, &Http::DevilSkill::SCSkill::id) > 0;
        // A slot that the kind marks as learned keeps its skill, and so does one whose new skill
        // the devil already has, which would otherwise appear twice.
        if (!kind->skl[slot]->is_learn && !hasLearned) devil.skl[slot]->id = now;
    }
    // The stones come first, as the devil's values are worked out from their effects.
    for (auto& stone : devil.mgtms) refresh(stone);
    refresh(devil);
}

void gainExp(SCDevil& devil, int exp) {
    const Rules rules;
    const int top = Context::GetExpFloor(Context::GetDevilMaxLevel(devil.rarity));
    // Added in 64 bits so that a large gain can't overflow. What goes beyond the start of the
    // highest level for this rarity is lost.
    devil.exp = int(std::min<int64_t>(int64_t(devil.exp) + exp, top));
    devil.lv = Context::GetLevel(devil.exp);
    refresh(devil);
}

DevilPointer copyOf(const SCDevil& devil) {
    // Saving and loading gives the copy stones of its own; a plain copy would share them, as they
    // are held by pointers.
    return std::make_shared<SCDevil>(Saving::load<SCDevil>(Saving::save(devil)));
}

std::shared_ptr<Http::Devil::SCDevilSimple> inShort(const SCDevil& devil) {
    return std::make_shared<Http::Devil::SCDevilSimple>(devil.id, devil.uniq, devil.rarity, devil.lv, devil.is_awk,
                                                        devil.is_bos, devil.arc, devil.hpmx, devil.patk, devil.pdef,
                                                        devil.matk, devil.mdef);
}

bool isBoxFull(const Player& player) { return int(player.devils.size()) >= player.devilRoom; }

// Doesn't ask whether the box is full; that is up to the caller, with isBoxFull. A devil that
// already has a uniq keeps it, so parties that name a lent devil still find it once it is owned.
DevilPointer addDevil(Player& player, DevilPointer devil) {
    if (devil->uniq == 0) devil->uniq = player.newUniq();
    devil->is_new = true;
    player.devils.entries().push_back(devil);
    player.compendium[devil->id].insert(devil->arc);
    // Comes last, so that whoever listens finds the devil in the box and in the compendium.
    note(player, Deed::devilGot, devil->id);
    return devil;
}

// A lent devil is first made the player's own, and so counts as got before it goes. Its stones
// return to the stock even when that is full, and its places in parties and defence become empty
// instead of closing up.
void removeDevil(Player& player, int64_t uniq) {
    const DevilPointer devil = ownDevil(player, uniq);
    leaveDispatch(player, uniq);
    for (const auto& stone : devil->mgtms.entries()) player.stones.entries().push_back(stone);
    std::erase(player.devils.entries(), devil);
    for (SCParty& party : player.parties) std::ranges::replace(party.devils.entries(), uniq, 0);
    std::ranges::replace(player.defence.devils.entries(), uniq, 0);
    // Only after the devil has left the box can the first one there take over as helper; an empty
    // box leaves 0.
    if (player.helper == uniq) player.helper = player.devils.empty() ? 0 : player.devils[0]->uniq;
}

DevilPointer findDevil(const Player& player, int64_t uniq) {
    const DevilPointer devil = player.devils.find(&SCDevil::uniq, uniq);
    return devil ? devil : player.lent.find(&SCDevil::uniq, uniq);
}

DevilPointer heldDevil(const Player& player, int64_t uniq) {
    if (const DevilPointer devil = findDevil(player, uniq)) return devil;
    throw Refusal{Code::DATA_NOT_USERS, "This devil isn't yours."};
}

// Erasing tells whether the devil was lent. If so it moves to the box through addDevil, with its
// compendium entry and its deed, so use heldDevil where looking is enough.
DevilPointer ownDevil(Player& player, int64_t uniq) {
    const DevilPointer devil = heldDevil(player, uniq);
    return std::erase(player.lent.entries(), devil) ? addDevil(player, devil) : devil;
}

std::vector<DevilPointer> ownDevils(Player& player, const Array<int64_t>& uniqs) {
    std::vector<DevilPointer> devils;
    for (const int64_t uniq : uniqs) {
        // Empty places are skipped, so the result can be shorter than the list, though in its
        // order.
        if (uniq == 0) continue;
        if (std::ranges::count(uniqs, uniq) > 1) throw Refusal{Code::PARAMETER, "A devil is named twice."};
        devils.push_back(ownDevil(player, uniq));
    }
    return devils;
}

std::shared_ptr<Http::Devil::SCCapacityUp> nextCapacity(const Player& player) {
    constexpr int step = 5, price = 50;
    const auto next = std::make_shared<Http::Devil::SCCapacityUp>();
    next->before = player.devilRoom;
    next->after = std::min(player.devilRoom + step, Numbers::CARD_MAX_LIMIT);
    // At the limit nothing is gained and no price is set. Just below it, the last step may bring
    // fewer than 5 places for the same price.
    if (next->after > next->before)
        next->consume = std::make_shared<Http::Devil::SCCapacityUpConsume>(Numbers::SHOP_PRICE_TYPE_CP, price);
    return next;
}

// The reference is to the player's stored party, even though the player is const: changes made
// through it stay.
SCParty& ownParty(const Player& player, int number) {
    for (SCParty& party : player.parties)
        if (party.idx == number) return party;
    throw Refusal{Code::PARTY_EDIT_ERROR, "There is no such party."};
}

SCParty& leaderParty(const Player& player) {
    for (SCParty& party : player.parties)
        if (party.is_leader) return party;
    return ownParty(player, 1);
}

// Empty places and devils no longer held are left out, so an index here isn't the place in the
// party.
std::vector<DevilPointer> membersOf(const Player& player, const SCParty& party) {
    std::vector<DevilPointer> members;
    for (const int64_t uniq : party.devils)
        if (const DevilPointer devil = findDevil(player, uniq)) members.push_back(devil);
    return members;
}

int partyLevelOf(const Player& player) {
    // The fourth highest level counts, and the four ones stand in for missing devils: 30, 20, 12,
    // 8 and 5 give 8, but 30 and 20 alone give 1.
    std::vector<int> levels{1, 1, 1, 1};
    for (const SCDevil& devil : player.devils) levels.push_back(devil.lv);
    std::ranges::nth_element(levels, levels.begin() + 3, std::greater());
    return levels[3];
}

Array<int64_t> devilsInParties(const Player& player) { return devilsOfParties(player, false); }
Array<int64_t> devilsInDungeon(const Player& player) { return devilsOfParties(player, true); }

StonePointer addStone(Player& player, int kind, int level) {
    const auto stone = std::make_shared<Http::Magatama::SCMagatama>();
    stone->id = kind;
    stone->uniq = player.newUniq();
    stone->lv = level;
    // Needs the id, uniq and level set above, as the effects are chosen and measured by them.
    refresh(*stone);
    player.stones.entries().push_back(stone);
    player.newStones.insert(stone->uniq);
    note(player, Deed::stoneGot, kind);
    return stone;
}

// False when the stone wasn't in the stock, as when a devil wears it; its mark as new goes in
// either case.
bool takeFromStock(Player& player, const StonePointer& stone) {
    player.newStones.erase(stone->uniq);
    return std::erase(player.stones.entries(), stone) > 0;
}

// The part tells the main effect and the last option, and the stone's uniq which others it has.
void refresh(Http::Magatama::SCMagatama& stone) {
    using namespace Numbers;
    const Rules rules;
    if (!stone.BD()) throw Refusal{Code::DATA_NOT_EXIST, "There is no stone " + std::to_string(stone.id) + "."};
    const int rarity = stone.BD()->rarity;
    stone.part = stone.BD()->part;
    static constexpr int mains[] = {MAGATAMA_EFFECT_HP_ADD, MAGATAMA_EFFECT_PHY_ATK_ADD, MAGATAMA_EFFECT_MAG_ATK_ADD,
                                    MAGATAMA_EFFECT_PHY_DEF_ADD, MAGATAMA_EFFECT_MAG_DEF_ADD};
    // At rarity 3 and level 5 this is 3 * 8 = 24, or 144 for the head.
    const auto main = [&](int level) { return (stone.part == MAGATAMA_PARTS_HEAD ? 6 : 1) * rarity * (level + 3); };
    const auto rises = [](const Array<int>& levels, int level) {
        return int(std::ranges::count_if(levels, [=](int step) { return step <= level; }));
    };
    const auto sub = [&](int level) { return rarity + rises(Context::GetMatamaEffectSubUpLevel(rarity), level); };
    // The next type after a main one is its percentage, as stoneBonus reads it. Following uniq,
    // the choice is the same at each refresh, and neighbouring slots differ: uniq 7 gives magic
    // attack, then physical defence, then magic defence.
    const auto other = [&](int slot) { return mains[size_t(stone.uniq + slot) % std::size(mains)] + 1; };

    // Must be read before the effects are replaced below.
    const bool keepsLast =
        stone.effs.size() == MAGATAMA_EFFECT_SLOT_MAX && stone.effs[MAGATAMA_EFFECT_SLOT_OPT3]->type == other(3);
    // The part is an index from 1 to 5 into both tables.
    stone.effs = {std::make_shared<SCMagatamaEffect>(mains[stone.part - 1], main(stone.lv)),
                  std::make_shared<SCMagatamaEffect>(other(0), sub(stone.lv))};
    const int small = 1 + rises(Context::GetMatamaEffectOptionUpLevel(rarity), stone.lv);
    static constexpr int lasts[] = {MAGATAMA_EFFECT_MP_NATURAL_RECOVERTY, MAGATAMA_EFFECT_PHY_HIT_MUL,
                                    MAGATAMA_EFFECT_STATUS_HIT_MUL, MAGATAMA_EFFECT_STATUS_HIT_EVA_MUL,
                                    MAGATAMA_EFFECT_PHY_HIT_EVA_MUL};
    const bool heals = stone.part == MAGATAMA_PARTS_LEFT_ARM && stone.uniq % 2 == 1;
    const SCMagatamaEffect last{heals ? MAGATAMA_EFFECT_RECOVERY_MUL : lasts[stone.part - 1],
                                stone.part == MAGATAMA_PARTS_HEAD ? 1 : 3 * small};
    // Stones of older saves have had one that raises a value, and keep it.
    const SCMagatamaEffect options[] = {
        {other(1), small}, {other(2), small}, keepsLast ? SCMagatamaEffect{other(3), small} : last};
    for (int slot = MAGATAMA_EFFECT_SLOT_OPT1; const SCMagatamaEffect& option : options) {
        const int opens = Context::GetMagatamaEffectOpenLevel(rarity, slot++);
        // Slots open in order, and 0 means that this rarity never opens it. Stopping at the first
        // closed one keeps each effect at the index of its slot.
        if (opens == 0 || opens > stone.lv) break;
        stone.effs.entries().push_back(std::make_shared<SCMagatamaEffect>(option));
    }
    stone.nxt_mval = main(stone.lv + 1);
    stone.nxt_sval = sub(stone.lv + 1);
    stone.prc = 50 * rarity * (stone.lv + 1);
}

int64_t lentStone(const Player& player) {
    const bool isPending =
        player.pendingTutorials.contains(Ashgrove::Server::Define::Tutorial::INGAME_BUILDUP_MAGATAMA);
    return isPending ? player.state<StoneLesson>().stone : 0;
}

int roomForStones(const Player& player) {
    const auto lent = std::ranges::count(player.stones, lentStone(player), &Http::Magatama::SCMagatama::uniq);
    // The stone lent for the lesson takes no room: 50 places with 50 stones, one of them lent,
    // leave 1. The result can be negative, as stones are also added to a full stock.
    return player.stoneRoom - int(player.stones.size()) + int(lent);
}

bool isStoneStockFull(const Player& player) { return roomForStones(player) <= 0; }

// Looks in the stock and then on the player's own devils, but not on lent ones.
StonePointer ownStone(const Player& player, int64_t uniq) {
    const auto in = [uniq](const auto& stones) { return stones.find(&Http::Magatama::SCMagatama::uniq, uniq); };
    if (const auto stone = in(player.stones)) return stone;
    for (const SCDevil& devil : player.devils)
        if (const auto stone = in(devil.mgtms)) return stone;
    throw Refusal{Code::MAGATAMA_NOT_HAVE, "This stone isn't yours."};
}

}  // namespace GameServer
