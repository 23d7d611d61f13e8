/*
 * Works out how a facility stands for one player: open or locked, its level, which upgrade can be
 * bought and whether it has news. The plans come from the world's content, the level, locks and
 * lessons from the player, and facilityOf joins them anew at each call without changing either.
 * The lesson on raising a facility reaches into this, as it sets the require_num of one upgrade to
 * 0 while it is due.
 */
#include "server/facilities.h"

#include "game/http/define/Facility.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "server/Game.h"
#include "server/Refusal.h"
#include "server/deeds.h"
#include "server/society.h"

namespace GameServer {

namespace Define = Ashgrove::Server::Define;

namespace {

// Level and Plan extend the records that replies use. facilityOf copies only the base part of
// each, so player_level, bonus and lock don't go out with a reply.
struct FacilityPlans {
    struct Level : Http::Facility::SCFacilityUpgrade {
        int player_level = 0;  // from which on it can be bought
        int bonus = 0;
        std::shared_ptr<Http::Facility::SCProduct> product;
        FIELDS_BEFORE(SCFacilityUpgrade, player_level, bonus, product)
    };
    struct Plan : Http::Facility::SCFacility {
        int lock = 0;  // of Define::LockMenu, which closes it
        std::vector<Level> levels;
        FIELDS_BEFORE(SCFacility, lock, levels)
    };
    std::vector<Plan> facilities;
    FIELDS(facilities)
};

const std::vector<FacilityPlans::Plan>& facilityPlans(const Player& player) {
    return player.game->world<FacilityPlans>("facilities", player.language).facilities;
}

const FacilityPlans::Plan& facilityPlan(const Player& player, int id) {
    for (const auto& plan : facilityPlans(player))
        if (plan.id == id) return plan;
    throw Refusal{Define::ResCode::FACILITY_NOT_EXIST, "There is no such facility."};
}

bool hasNews(const Player& player, int id) {
    switch (id) {
        case Define::Facility::SOCIETY:
            return canRise(player) || waitingMissionPrizes(player) > 0;
        case Define::Facility::DISPATCH:
            return isDispatchDone(player);
        case Define::Facility::DAILY_SHOP:
            return isWheelDue(player);
        default:
            return false;
    }
}

bool isToLearnRaising(const Player& player) {
    using namespace Define::Tutorial;
    // The lesson on raising comes after the one on enhancing and from level 3 on. Raising a
    // facility once ends it, even if its tutorial is still pending.
    return player.pendingTutorials.contains(INGAME_FACILITY_UPGRADE) &&
           !player.pendingTutorials.contains(INGAME_BUILDUP_ENHANCE) &&
           !player.locks.contains(Define::LockMenu::FACILITY_UPGRADE) && player.level >= 3 &&
           tally(player, Deed::facilityRaised) == 0;
}

}  // namespace

std::shared_ptr<Http::Facility::SCFacility> facilityOf(const Player& player, int id) {
    const auto& plan = facilityPlan(player, id);
    const auto facility = std::make_shared<Http::Facility::SCFacility>(plan);
    facility->is_open = plan.lock == 0 || !player.locks.contains(plan.lock);
    facility->level = player.facilityLevel(id);
    facility->lv_max = int(plan.levels.size());
    // Drops whatever list came with the copy of the plan; the rows are built from levels.
    facility->upgrade = {};
    for (const auto& level : plan.levels) {
        const auto row = std::make_shared<Http::Facility::SCFacilityUpgrade>(level);
        // Only the step right above the present level qualifies: at level 2 that is level 3, if
        // the player has reached its player_level. At the top no row matches.
        row->can_upgrade = level.level == facility->level + 1 && player.level >= level.player_level;
        if (row->can_upgrade && id == Define::Facility::BUILDUP && isAltarLessonDue(player)) row->require_num = 0;
        facility->upgrade.entries().push_back(row);
        // If no row has the present level, the product stays as the plan has it.
        if (level.level == facility->level) facility->product = level.product;
    }
    if (const auto& fullAt = player.state<FacilityStores>().fullAt; fullAt.contains(id))
        facility->max_value_ts = fullAt.at(id);
    // Needs is_open from above: a locked facility shows no badge, whatever news it has.
    facility->is_badge = facility->is_open && hasNews(player, id);
    return facility;
}

Array<Http::Facility::SCFacility> facilitiesOf(const Player& player) {
    Array<Http::Facility::SCFacility> all;
    for (const auto& plan : facilityPlans(player)) all.entries().push_back(facilityOf(player, plan.id));
    return all;
}

int facilityBonus(const Player& player, int id) {
    for (const auto& level : facilityPlan(player, id).levels)
        if (level.level == player.facilityLevel(id)) return level.bonus;
    // A level without a row in the plan, such as one below the first, brings no bonus.
    return 0;
}

bool isAltarLessonDue(const Player& player) {
    return isToLearnRaising(player) && !player.state<TownLessons>().areWaiting;
}

bool isAltarLessonPutOff(const Player& player) {
    // Asks another flag than isAltarLessonDue, so neither answer can be had by negating the other;
    // both are false once a facility has been raised.
    return isToLearnRaising(player) && player.state<TownLessons>().hasHadOne;
}

}  // namespace GameServer
