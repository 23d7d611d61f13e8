/*
 * Keeps the client's state of a run on one floor: which party leads, the AP, the steps to report
 * and the player's settings. The floor context is shared, so DP spent and prizes picked up here
 * show to its other holders too. Steps gather through addStep, go out through getSteps and may be
 * dropped only after confirmSteps. The settings lie in the device's preferences and outlast the
 * Model.
 */
#include "game/features/dungeon/Model.h"

#include "game/common/settings/preferences.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Dungeon {

namespace {

using Common::Static::Preference;
constexpr Preference<int> keptSwipeV{"dungeon_swipe_v", 1}, keptSwipeH{"dungeon_swipe_h", 1};
constexpr Preference<int> keptMoveMode{"dungeon_move_mode"}, keptAuto{"dungeon_auto"};
constexpr Preference<std::string> keptAutoUntil{"dungeon_last_end_ts"};

void keepAtOnce(const Preference<int>& preference, int value) {
    preference.set(value);
    engine::Preferences::current().save();
}

}  // namespace

void NewsQueue::add(const Http::Dungeon::SCNews& news) {
    // Lower numbers come out first, and equal ones in the order they came: a new 2 goes behind the
    // 2s already waiting and before a 3.
    lines_.insert(std::ranges::upper_bound(lines_, news.priority, {}, &Http::Dungeon::SCNews::priority), news);
}

std::optional<Http::Dungeon::SCNews> NewsQueue::take() {
    if (lines_.empty()) return {};
    const auto first = lines_.front();
    lines_.pop_front();
    return first;
}

void takeAp(int ap, int maximum, int secondsForOne, int64_t nextAt) {
    auto& user = *PlayerInfo::Model::User;
    user.apmx = maximum;
    user.ap_spn = secondsForOne;
    user.ap_rec_ts = nextAt;
    PlayerInfo::Model::set(PlayerInfo::ResourceType::AP, ap);
}

// floorCtx is declared before the members that read it, so it is filled first; context is already
// moved from and can't be used in its place. The list needs at least one party. A second one
// becomes subParty, and main_pary then decides whether the two change places.
Model::Model(std::shared_ptr<SCFloorContext> context)
    : floorCtx(std::move(context)), currentFloor(floorCtx->floor->floor), skills_(GetDungeonSkills(*floorCtx)) {
    auto party = floorCtx->party.begin();
    mainParty = (*party).idx;
    if (++party != floorCtx->party.end()) subParty = (*party).idx;
    if (floorCtx->main_pary != mainParty) swapParties();
    takeAp(floorCtx->ap, floorCtx->ap_max, floorCtx->ap_recover_sec, floorCtx->ap_next_recover_ts);
}

const Http::Dungeon::SCStage& Model::CurrentStage() const {
    return *dungeon().stages[stageIndex(dungeon(), currentFloor)];
}

bool Model::swapParties() {
    if (subParty == mainParty || !findParty(*floorCtx, subParty)) return false;
    std::swap(mainParty, subParty);
    return true;
}

void Model::OnPickupItem(const Http::Array<Http::Prize::SCPrize>& prizes) {
    devilBox().expect(prizes);
    for (const auto& prize : prizes) {
        pickUp(*floorCtx, prize);
        if (refills(prize, Refill::AP)) PlayerInfo::Model::add(PlayerInfo::ResourceType::AP, prize.num);
    }
}

Http::Array<int> Model::getSteps() const {
    constexpr size_t room = 300;
    // Only confirmed steps are dropped, so a report can exceed the room. Of 350 steps with 100
    // confirmed, the oldest 50 go and 300 are sent; with 20 confirmed, only 20 go and 330 are
    // sent.
    const size_t leftOut = steps_.size() > room ? std::min(steps_.size() - room, confirmed_) : 0;
    return Http::Array<int>(std::vector<int>(steps_.begin() + ptrdiff_t(leftOut), steps_.end()));
}

bool Model::SwipeSettingV() { return keptSwipeV.get() == 1; }
bool Model::SwipeSettingH() { return keptSwipeH.get() == 1; }
void Model::setSwipeSettingV(bool isOn) { keepAtOnce(keptSwipeV, isOn); }
void Model::setSwipeSettingH(bool isOn) { keepAtOnce(keptSwipeH, isOn); }
// A stored 5 reads as 2 and a negative number as 0, so the result is one of the three modes.
int Model::MoveMode() { return std::max(keptMoveMode.get(), 0) % MOVE_MODE_MAX; }
void Model::setMoveMode(int mode) { keepAtOnce(keptMoveMode, mode % MOVE_MODE_MAX); }

bool Model::AutoMode() const {
    if (keptAuto.get() == 0) return false;
    if (keptAutoUntil.get() == std::to_string(dungeon().end_ts)) return true;
    // The stored end belongs to another dungeon, so auto lapses. Unlike keepAtOnce, this doesn't
    // save by itself.
    keptAuto.set(0);
    return false;
}

void Model::setAutoMode(bool isOn) {
    if (isOn == AutoMode()) return;
    // Comes before keepAtOnce, so that its save follows both changes.
    keptAutoUntil.set(std::to_string(dungeon().end_ts));
    keepAtOnce(keptAuto, isOn);
}

}  // namespace Ashgrove::Game::Dungeon
