/*
 * Works out what awakening costs, which values and skills it changes and when it is refused. Of
 * these functions only raiseStatus changes the devil it is given.
 */
#include "game/features/growth/awakening.h"

#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Growth::Awakening {

using Server::Define::Game::PRIZE_TYPE_ITEM;

Http::Prize::SCPrize scroll() {
    return {.type = PRIZE_TYPE_ITEM, .id = Server::Define::Item::AWAKEN_SECRET_TICKET, .num = 1};
}

Price priceOf(const SCDevil& devil, bool useScroll) {
    if (useScroll) return {scroll()};
    Price price;
    // A devil without a known kind gets an empty price.
    if (const auto& kind = devil.BD())
        for (const auto& item : kind->awake_items)
            price.push_back({.type = PRIZE_TYPE_ITEM, .id = item.id, .num = item.num});
    return price;
}

void raiseStatus(SCDevil& devil, float bonus) {
    // 25 with a bonus of 1.5 gives 37.5 and becomes 37.
    for (int* value : {&devil.str, &devil.mag, &devil.vit, &devil.agi, &devil.luk}) *value = int(float(*value) * bonus);
}

std::vector<Devil::SkillSlot> GetAwakeSkills(const SCDevil& devil) {
    std::vector<Devil::SkillSlot> opened;
    // The exchange tests the lock and opens the slot in one go, so the slots returned already read
    // as unlocked.
    for (Devil::SkillSlot& slot : Devil::slotsOf(devil))
        if (std::exchange(slot.isLock, false) && slot.skill && Common::Context::FindDevilSkill(slot.skill->id))
            opened.push_back(slot);
    return opened;
}

Refusal refuseBase(const Duties& duties, const SCDevil& devil) {
    if (devil.is_awk) return "awaken_already";
    return refusalIfAny(duties.refusal(devil, "awaken_because_", {Duty::Dungeon}));
}

}  // namespace Ashgrove::Game::Growth::Awakening
