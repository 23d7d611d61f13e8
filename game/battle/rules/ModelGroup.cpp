/*
 * Holds one side of a battle: its units, where they stand, who acts next and how many press turn
 * icons they bring. places_ is the line-up that indices refer to, and order_ is the sequence of
 * action; both point to the same units. They match for the player, while enemies act by speed
 * without changing places. Any change to places_ must be followed by SpeedOrder, or turns would
 * run on the old line-up. nextActive_ is a position in order_, moved on by nextActiveUnit and put
 * back by Reset.
 */
#include "game/battle/rules/ModelGroup.h"

#include <algorithm>
#include <numeric>

#include "game/battle/rules/GameManager.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;

namespace {

// Brings the fastest to the front. Each swap can carry a unit behind another of its speed, as it does for the server.
template <class Units>
void sortBySpeed(Units units) {
    // Speeds 5, 5, 9 show the effect: the first unit changes places with the third, and so ends up
    // behind the second. A stable sort would give another order. Units is passed by value but is a
    // view, so the swaps reach the caller's list.
    for (auto place = units.begin(); place != units.end(); ++place) {
        auto fastest = place;
        for (auto other = place; other != units.end(); ++other)
            if ((*other)->Data().agi > (*fastest)->Data().agi) fastest = other;
        std::iter_swap(place, fastest);
    }
}

}  // namespace

ModelGroup::ModelGroup(GameManager& battle, GroupType type, std::shared_ptr<const Http::Summoner::SCSummoner> summoner)
    : PressTurn(0), Summoner(battle, std::move(summoner)), battle_(battle), type_(type) {}

ModelGroup::ModelGroup(GameManager& battle, const Http::Array<Http::Battle::SCDevilPlayer>& devils,
                       const Http::Battle::SCDevil* helper, std::shared_ptr<const Http::Summoner::SCSummoner> summoner)
    : ModelGroup(battle, Player, std::move(summoner)) {
    // Each unit keeps a pointer to its entry in analyze_, so the list must not reallocate while
    // units are added. The extra place is for the helper.
    analyze_.reserve(devils.size() + 1);
    for (const auto& devil : devils) add(devil, devil.anlz);
    if (helper) {
        add(*helper, 0);  // the player has found out nothing about it
        units_.back().IsHelper = true;
    }
    // Places are settled here by speed, with the helper kept last; enemies below keep the places
    // of the reply.
    ResetOrder();
    PressTurn = ModelPressTurn(sumPressturn());
}

ModelGroup::ModelGroup(GameManager& battle, const Http::Array<Http::Battle::SCDevilEnemy>& devils)
    : ModelGroup(battle, Enemy, nullptr) {
    analyze_.reserve(devils.size());
    for (const auto& devil : devils) add(devil, devil.anlz);
    SpeedOrder();
    PressTurn = ModelPressTurn(sumPressturn());
}

// Units of one kind share what the player knows of them.
template <class Record>
void ModelGroup::add(const Record& record, int knownAttr) {
    // The first unit of a kind brings the knowledge; what later records of the same kind say is
    // ignored.
    auto known =
        std::find_if(analyze_.begin(), analyze_.end(), [&](const auto& entry) { return entry.id == record.id; });
    if (known == analyze_.end()) known = analyze_.insert(known, {record.id, knownAttr});
    // The length is read before the new place is added, so it is the unit's index. places_ stores
    // addresses, so units_ must not move its elements.
    places_.push_back(&units_.emplace_back(*this, Length(), record, &*known));
}

// Dead units count as well; Reset is what turns their icons into empty ones.
int ModelGroup::sumPressturn() const {
    return std::accumulate(units_.begin(), units_.end(), 0,
                           [](int sum, const ModelDevil& unit) { return sum + unit.Pressturn(); });
}

ModelDevil* ModelGroup::getUnitByIndex(int index) const {
    return index >= 0 && index < Length() ? places_[index] : nullptr;
}

ModelDevil* ModelGroup::getUnitByUniqueId(int64_t uniq) const {
    const auto unit = std::find_if(begin(), end(), [&](const ModelDevil* unit) { return unit->Uniq() == uniq; });
    return unit == end() ? nullptr : *unit;
}

// IsBoss covers gate keepers too. A dead unit is also found, as in FindBoss.
ModelDevil* ModelGroup::findBossOrGateKeeper() const {
    const auto boss = std::find_if(begin(), end(), [](const ModelDevil* unit) { return unit->IsBoss(); });
    return boss == end() ? nullptr : *boss;
}

ModelDevil* ModelGroup::FindBoss() const {
    const auto boss =
        std::find_if(begin(), end(), [](const ModelDevil* unit) { return unit->IsBoss() && !unit->IsGateKeeper(); });
    return boss == end() ? nullptr : *boss;
}

int ModelGroup::LiveCount() const {
    return int(std::count_if(begin(), end(), [](const ModelDevil* unit) { return !unit->IsDead(); }));
}

// A living target is kept, otherwise the first living unit takes the blow. If nobody lives, the
// index comes back unchanged, so it may still name a dead unit or none.
int ModelGroup::adjustTarget(int index) const {
    const ModelDevil* unit = getUnitByIndex(index);
    if (unit && !unit->IsDead()) return index;
    const auto living = std::find_if(begin(), end(), [](const ModelDevil* unit) { return !unit->IsDead(); });
    return living == end() ? index : int(living - begin());
}

void ModelGroup::Init() {
    for (ModelDevil* unit : places_) unit->Init();
    // The icons stay as they are here; just the turn order and the action counts start again.
    Reset(false);
}

void ModelGroup::Reset(bool resetPressTurn) {
    nextActive_ = 0;
    int emptyIcons = 0;
    for (ModelDevil* unit : places_) {
        unit->ActionCountInTurn = 0;
        // A dead unit that would bring 2 icons adds 2 empty ones. The summoner's bonus is rolled
        // only when the icons are really reset.
        if (unit->IsDead()) emptyIcons += unit->Pressturn();
    }
    if (resetPressTurn) PressTurn.reset(emptyIcons, Summoner.rollSum(SUMMONER_SKILL_TYPE_PRESS_TURN_PLUS));
}

bool ModelGroup::ResetOrder() {
    // The flag is subtracted as 0 or 1, which leaves a helper out of the sorting and so in last
    // place.
    const bool hasHelper = !places_.empty() && places_.back()->IsHelper;
    const std::span moving(places_.begin(), places_.end() - hasHelper);
    // Speed here is the plain value without buffs. The result tells the caller whether the line-up
    // was out of order and has changed.
    const bool moves = !std::is_sorted(moving.begin(), moving.end(), [](const ModelDevil* a, const ModelDevil* b) {
        return a->Data().agi > b->Data().agi;
    });
    if (moves) sortBySpeed(moving);
    // Indices must follow the new places, as getUnitByIndex and adjustTarget work by place.
    for (int i = 0; i < Length(); ++i) places_[i]->setIndex(i);
    SpeedOrder();
    return moves;
}

void ModelGroup::SpeedOrder() {
    order_ = places_;
    if (!IsPlayer()) sortBySpeed(std::span(order_));
}

// Searches from nextActive_ onward and wraps round: with four units, position 3 and a dead unit
// there, it tries 0 next. If all are dead it stays where it is, and with no units the loop, and so
// the division by zero, is never reached.
int ModelGroup::activePlace() const {
    for (int i = 0; i < Length(); ++i) {
        const int place = (nextActive_ + i) % Length();
        if (!order_[place]->IsDead()) return place;
    }
    return nextActive_;
}

// Without units order_ has nothing to index, hence the first test. The unit returned can be dead
// when the whole side is.
ModelDevil* ModelGroup::currentActiveUnit(bool ignorePressTurn) const {
    if (places_.empty() || (!ignorePressTurn && PressTurn.isEmpty())) return nullptr;
    return order_[activePlace()];
}

ModelDevil* ModelGroup::nextActiveUnit(bool ignorePressTurn) {
    ModelDevil* unit = currentActiveUnit(ignorePressTurn);
    // Moves on from the unit found, not from the old position: at 1, with that unit dead and the
    // next alive, it returns the unit at 2 and goes to 3. A dead unit doesn't move it.
    if (unit && !unit->IsDead()) nextActive_ = (activePlace() + 1) % Length();
    return unit;
}

// The first living unit speaks for the side, since the fallen have lost their buffs.
Buff ModelGroup::getBuffInfo() const {
    const auto living = std::find_if(begin(), end(), [](const ModelDevil* unit) { return !unit->IsDead(); });
    return living == end() ? Buff() : (*living)->buff;
}

void ModelGroup::decBuffTurn() {
    for (ModelDevil* unit : places_)
        for (BuffStage& stage : unit->buff)
            if (stage.isChantPlayer != battle_.IsPlayerTurn()) stage.decTurn();
}

void ModelGroup::ClearWaveMoveStatus() {
    for (ModelDevil* unit : places_) unit->buff = {};
}

void ModelGroup::updateGoodConditions() {
    // Messages of all units are gathered into one event, and none is sent when nothing ended.
    std::vector<Text> texts;
    for (ModelDevil* unit : places_)
        for (const Status ended : unit->Conditions.updateGoodConditions(battle_.IsPlayerTurn()))
            texts.push_back(StatusRules::changeText(ended, false, {unit->Name()}));
    if (!texts.empty()) battle_.events.Trigger(EventBattleInfo{texts});
}

void ModelGroup::AIAutoRefresh() {
    for (ModelDevil* unit : places_) unit->Auto.Refresh();
}

void ModelGroup::forceDefeatTypes() {
    for (ModelDevil* unit : places_) {
        unit->incHP(-unit->HP());
        // Written outright because incHP fills in the type only where there was none. Units that
        // were defeated in another way are reported as killed, too.
        unit->DefeatType = ENEMY_DEFEAT_TYPE_KILL;
    }
}

std::string ModelGroup::getDefeatTypesAsJson() const {
    std::string json = "[";
    for (const ModelDevil* unit : places_) {
        // A length of 1 means just the opening bracket, so no comma goes before the first entry. A
        // side without units gives an empty list.
        if (json.size() > 1) json += ',';
        json += "{\"uniq\": " + std::to_string(unit->Uniq()) + ",\"type\": " + std::to_string(unit->DefeatType) + '}';
    }
    return json + ']';
}

void ModelGroup::DisplayUsedSummonerSkill(ModelSummoner::MessageTiming timing) {
    // An event goes out only if some skill of this timing was used.
    if (const auto used = Summoner.takeUsedSkills(timing); !used.empty())
        battle_.events.Trigger(EventSummonerMessage{used});
}

void ModelGroup::ShowStartSummonerSkill() {
    std::vector<const SummonerSkill*> shown;
    // Only skills with display type 2 are announced at the start.
    for (const SummonerSkill* skill : Summoner.Skills())
        if (skill->disp_type == 2) shown.push_back(skill);
    if (!shown.empty()) battle_.events.Trigger(EventSummonerMessage{shown});
}

}  // namespace Ashgrove::Scenes::Battle
