/*
 * Keeps the whole state of a battle outside its single actions: the player's parties, one enemy
 * side for each wave, items, assists and tutorials. The reply that opens the battle also serves as
 * its first wave, so the constructor and setNextBattle both go through takeWave and takeAssists.
 * Those two start the counts of used items and assists afresh, so what the server is to hear about
 * them must be read before the next reply is taken in. The current party and the latest enemy side
 * are the ones in play.
 */
#include "game/battle/rules/Model.h"

#include <algorithm>
#include <cmath>

#include "game/battle/rules/GameManager.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;
using Utility::Number::truncate;

// The check comes first because the rest relies on it: PlayerGroup needs at least one party to
// point at. The helper joins every party, and a leader in the reply replaces each party's own
// summoner.
Model::Model(GameManager& battle, const Argument& argument) : argument(argument), battle_(battle) {
    const auto isEmpty = [](const auto& array) { return array.begin() == array.end(); };
    if (!argument.response || isEmpty(entry().parties) || isEmpty(entry().enemies))
        throw std::runtime_error("a battle needs two sides");
    const auto& helper = entry().helper;
    const auto& leader = entry().soc_btl_summoner;
    for (const auto& party : entry().parties)
        playerGroups_.push_back(std::make_unique<ModelGroup>(
            battle_, party.devils, helper ? helper->devil.get() : nullptr, leader ? leader : party.summoner));
    // If no other party has a living unit either, the first stays in play.
    if (PlayerGroup().isAllDead()) ChangePlayerGroupToNext();  // it has fallen in the battle before
    for (size_t i = 0; i < entry().igts.size(); ++i) addTutorial(entry().igts[i]);
    battle_.mission.SetMissionData(entry().twr_msn);
    takeWave(argument.response);
    if (!IsPVP() && !IsTutorial()) takeAssists();
}

// The test precedes takeWave, so a refused reply leaves the old wave, items and assists as they
// were.
bool Model::setNextBattle(std::shared_ptr<const Http::Battle::BattleNextResponse> reply) {
    if (!reply || reply->enemies.begin() == reply->enemies.end()) return false;
    takeWave(std::move(reply));
    takeAssists();
    return true;
}

// Older enemy sides stay in the list, as units must outlive their wave, and EnemyGroup takes the
// last. wave_ has to be set first, since the lines below read it through wave(). BattleItem and
// itemsBefore_ are parallel by index and must be emptied and filled together.
void Model::takeWave(std::shared_ptr<const Http::Battle::BattleNextResponse> reply) {
    wave_ = std::move(reply);
    enemyGroups_.push_back(std::make_unique<ModelGroup>(battle_, wave().enemies));
    BattleItem.clear();
    itemsBefore_.clear();
    for (const auto& item : wave().item) addItem(item);
    addTutorial(wave().igt);
}

// Those of the wave before can still come if none has.
void Model::takeAssists() {
    AssistTarget = wave().assist_target;
    // With three assists of which one was used, the other two are dropped even when the new queue
    // is empty. With none used and an empty queue, all three stay.
    if (currentReceivedAssist_ > 0 || !wave().assist_queue.empty()) receiveAssists_.clear();
    currentReceivedAssist_ = 0;
    addRecievedAssist(wave().assist_queue);
}

// Not all replies say it.
const Kind& Model::kind() const {
    // Several of these can hold at once, such as a gate keeper in a gate dungeon, and the first
    // one decides. Keep the narrower cases before the wider ones.
    return kindOf(IsGateKeeper()      ? BATTLE_TYPE_GATE_KEEPER
                  : IsSocial()        ? BATTLE_TYPE_GATE_DUNGEON_SOCIAL
                  : IsGateDungeon()   ? BATTLE_TYPE_GATE_DUNGEON
                  : IsPVP()           ? BATTLE_TYPE_PVP
                  : IsSecretDungeon() ? BATTLE_TYPE_SECRET
                                      : BATTLE_TYPE_QUEST);
}

bool Model::IsSecretDungeon() const { return argument.isSecretDungeon || entry().battle_type == BATTLE_TYPE_SECRET; }

// FindBoss passes over gate keepers, so they don't stop automatic play here. It doesn't look at
// HP, so a boss that has fallen still does.
bool Model::IsEnableAuto() const {
    return kind().computer == Kind::Free || (kind().computer == Kind::WithoutBoss && !EnemyGroup().FindBoss());
}

void Model::init() {
    PlayerGroup().Init();
    EnemyGroup().Init();
}

// The one in play when nobody lives in any other.
int Model::nextPlayerGroup() const {
    const int number = int(playerGroups_.size());
    // Goes round from the party after the current one: with three parties and number 2 in play it
    // tries 0, then 1. The current party itself isn't tested.
    for (int i = 1; i < number; ++i) {
        const int next = (currentPlayerGroup_ + i) % number;
        if (!playerGroups_[next]->isAllDead()) return next;
    }
    return currentPlayerGroup_;
}

// Works by the difference: at 500 HP and a rest of 1, incHP gets -499. A unit with less than
// restHp is raised to it, up to its maximum.
void Model::destroyParty(int restHp) {
    for (ModelDevil* unit : PlayerGroup())
        if (!unit->IsDead()) unit->incHP(restHp - unit->HP());
}

Http::Battle::SCLvStatus Model::GetLvUpStatus(int lv, const ModelDevil& devil) const {
    const auto& table = entry().lv_st_table;
    // Level 1 is row 0, and levels beyond the table take its last row. With no table or an empty
    // row, the level plays no part: each value grows by a tenth of what it is now, so 15 becomes
    // 16. The values are given by position and must keep the order of the record's fields.
    if (!table.empty())
        if (const auto& row = table[size_t(std::clamp<int>(lv, 1, int(table.size())) - 1)]) return *row;
    const auto more = [](int value) { return truncate(float(value) * 1.1f); };
    const auto& data = devil.Data();
    return {RARITY_SSR,     more(data.hpmx), more(data.str),  more(data.mag),  more(data.vit), more(data.agi),
            more(data.luk), more(data.patk), more(data.pdef), more(data.matk), more(data.mdef)};
}

// The rate is a percentage of maximum HP, with fractions dropped: 10 percent of 255 gives 25. It
// reaches all parties, but the dead stay dead.
void Model::ApplyDungeonAutoHeal() {
    for (const auto& group : playerGroups_)
        for (ModelDevil* unit : *group)
            if (!unit->IsDead()) unit->incHP(truncate(float(argument.dungeonAutoHeal) / 100 * float(unit->HPMax())));
}

// Does nothing once the enemies are beaten. Otherwise units of the first party are set to a share
// of the HP they came with, whether that is more or less than they have now, and the fallen rise
// too. It rounds up: 50 percent of 301 is 151. Those who came in dead are left out.
void Model::ApplyDungeonGKHeal() {
    if (EnemyGroup().isAllDead()) return;
    for (ModelDevil* unit : *playerGroups_.front())
        if (unit->entryHP() != 0)
            unit->incHP(int(std::ceil(float(argument.dungeonLoseHeal) / 100 * float(unit->entryHP()))) - unit->HP());
}

std::vector<Http::Battle::SCDevilHP> Model::getDevilHP() const {
    std::vector<Http::Battle::SCDevilHP> units;
    // Two parties are both reported; with any other number, just the first.
    for (size_t i = 0; i < (playerGroups_.size() == 2 ? 2 : 1); ++i)
        for (const ModelDevil* unit : *playerGroups_[i]) units.push_back({unit->Uniq(), unit->HP()});
    return units;
}

// The use is the difference between the two lists: 5 at the reply and 3 now makes an entry of 2.
// Items without a difference are left out.
Http::Array<Http::Item::SCItem> Model::UseItem() const {
    Http::Array<Http::Item::SCItem> used;
    for (size_t i = 0; i < BattleItem.size(); ++i)
        if (const int number = itemsBefore_[i] - BattleItem[i].Num)
            used.entries().push_back(std::make_shared<Http::Item::SCItem>(BattleItem[i].ID, number));
    return used;
}

// Lowers only the present number, which is what makes the item count as used. An unknown or
// exhausted item is ignored.
void Model::UsedItem(int itemId) {
    const auto item = std::ranges::find(BattleItem, itemId, &Common::Item::ID);
    if (item != BattleItem.end() && item->Num > 0) --item->Num;
}

// Raises both numbers, so their difference stays: 5 before and 3 now become 7 and 5 after a gift
// of 2.
void Model::addItem(const Http::Item::SCBattleItem& item) {
    const auto known = std::ranges::find(BattleItem, item.id, &Common::Item::ID);
    if (known == BattleItem.end()) {
        BattleItem.push_back({item.id, item.num, item.is_use});
        itemsBefore_.push_back(item.num);
    } else {
        known->Num += item.num;
        itemsBefore_[size_t(known - BattleItem.begin())] += item.num;
    }
}

const Common::Item* Model::ResetItem(const Http::Item::SCItem& item) {
    const auto known = std::ranges::find(BattleItem, item.id, &Common::Item::ID);
    if (known == BattleItem.end()) return nullptr;
    // Gives no more than there is. The inner max keeps the upper bound from dropping below 0,
    // which std::clamp doesn't allow. The returned pointer goes into BattleItem and holds only
    // until that list grows or is cleared.
    const int given = std::clamp(item.num, 0, std::max(known->Num, 0));
    known->Num -= given;
    itemsBefore_[size_t(known - BattleItem.begin())] -= given;
    return &*known;
}

void Model::addRecievedAssist(const Http::Array<Http::Battle::SCAssist>& assists) {
    for (size_t i = 0; i < assists.size(); ++i) {
        // Empty records and skills that the master data lacks stay out, so the functions below can
        // use each entry unchecked.
        if (!assists[i] || !battle_.master.findActiveSkill(assists[i]->skill)) continue;
        assists[i]->thank_ = Http::Battle::SCAssist::Thank_None;
        receiveAssists_.push_back(assists[i]);
    }
}

// currentReceivedAssist_ divides the list: entries before it are used, the rest wait. Call
// consumeReceivedAssist only when this gave an assist, or the lists of used ones would read past
// the end.
std::shared_ptr<Http::Battle::SCAssist> Model::getCurrentReceivedAssist() const {
    return currentReceivedAssist_ < int(receiveAssists_.size()) ? receiveAssists_[currentReceivedAssist_] : nullptr;
}

// The unit belongs to the player's side without being listed there. assistUnits_ owns it through a
// pointer, so the reference stays good when more are added. The assist must have a card.
ModelDevil& Model::createAssistUnit(const Http::Battle::SCAssist& assist) {
    const Http::Battle::SCDevil record(*assist.card);
    auto& unit = assistUnits_.emplace_back(std::make_unique<ModelDevil>(PlayerGroup(), 0, record, nullptr));
    unit->IsAssist = true;
    return *unit;
}

std::vector<int64_t> Model::getReceiveAssists() const {
    std::vector<int64_t> used;
    for (int i = 0; i < currentReceivedAssist_; ++i) used.push_back(receiveAssists_[i]->uniq);
    return used;
}

std::vector<int64_t> Model::getThanks() const {
    std::vector<int64_t> thanked;
    for (int i = 0; i < currentReceivedAssist_; ++i)
        if (receiveAssists_[i]->thank_ == Http::Battle::SCAssist::Thank_OK) thanked.push_back(receiveAssists_[i]->uniq);
    return thanked;
}

std::vector<Model::AssistSkill> Model::getAvailableSkillsForAssist() const {
    const auto canSend = [](const ModelDevil& unit, const Skill& skill) {
        const auto& active = *skill.active;
        const bool revivesOrCures =
            active.heal && (active.heal->ressurect != 0 ||
                            std::ranges::any_of(StatusRules::ailments(),
                                                [&](const StatusRules& rules) { return rules.taken(active) != 0; }));
        // Asks for the cost with self-damage included, so an HP skill that would fell its own user
        // isn't offered.
        return active.target != TARGET_TYPE_OWN && !revivesOrCures && !active.good_cancel &&
               !unit.isOverUseLimit(skill) && unit.hasEnoughCost(skill, true);
    };
    std::vector<AssistSkill> skills;
    for (ModelDevil* unit : PlayerGroup()) {
        if (unit->IsHelper || !unit->IsActable() || unit->has(Status::Close)) continue;
        // The test for an active part has to come before canSend, which dereferences it.
        for (const Skill* skill : unit->skills().usable)
            if (skill->active && canSend(*unit, *skill))
                skills.push_back({unit, skill, unit->GetSkillTotalCost(*skill)});
    }
    return skills;
}

bool Model::enableSendAssist() const {
    return AssistTarget && AssistTarget->usr_id > 0 && !getAvailableSkillsForAssist().empty();
}

// Finished tutorials aren't found, though their entries remain.
std::shared_ptr<Http::Tutorial::SCInGameTutorial> Model::FindIngameTutorialData(int id) const {
    for (const TutorialData& tutorial : ingameTutorials_)
        if (!tutorial.IsFinish && tutorial.Data->id == id) return tutorial.Data;
    return nullptr;
}

void Model::BeginIngameTutorialData(int id) {
    for (TutorialData& tutorial : ingameTutorials_) tutorial.hasBegun |= tutorial.Data->id == id;
}

bool Model::isTaught() const {
    return std::ranges::any_of(ingameTutorials_,
                               [](const auto& lesson) { return lesson.hasBegun && !lesson.IsFinish; });
}

// The entry is marked, not removed, so that addTutorial still knows the id and refuses it later.
void Model::FinishIngameTutorialData(int id) {
    for (TutorialData& tutorial : ingameTutorials_)
        if (tutorial.Data->id == id) tutorial.IsFinish = true;
}

// Not again when the battle has had it.
void Model::addTutorial(const std::shared_ptr<Http::Tutorial::SCInGameTutorial>& tutorial) {
    const auto same = [&](const TutorialData& known) { return known.Data->id == tutorial->id; };
    // The null test must stay in front, because the comparison reads the id. It also keeps empty
    // entries out of the list, on which the other tutorial methods rely.
    if (tutorial && std::none_of(ingameTutorials_.begin(), ingameTutorials_.end(), same))
        ingameTutorials_.push_back({tutorial});
}

}  // namespace Ashgrove::Scenes::Battle
