/*
 * Computes the skill points that materials give a base and decides which devils can take part.
 * GetSkillPoint values one material and AfterSkillPoint adds them up over the slots. A devil
 * counts as material through its rarity, so keepCandidates filters by it and Supply counts by it
 * to tell whether a base has a partner at all.
 */
#include "game/features/growth/skillPoints.h"

namespace Ashgrove::Game::Growth::SkillPoints {
namespace {

int rarityOfKind(const SCDevil& devil) {
    const auto& kind = devil.BD();
    // -1 groups the devils without a known kind with each other and apart from real rarities.
    return kind ? kind->rarity : -1;
}

}  // namespace

int GetSkillPoint(const Tables& tables, const SCDevil& base, const SCDevil& material) {
    const auto& kind = material.BD();
    if (material.isItem || !kind) return 0;
    // The same devil gives a fixed amount plus a share of its grade in whole numbers: 10 with a
    // grade of 45 and a divisor of 20 makes 12. A divisor of 0 leaves the fixed amount.
    if (material.id == base.id)
        return tables.point_add_base + (tables.point_div_base > 0 ? kind->grade / tables.point_div_base : 0);
    const auto& points = tables.rarity_point_ary;
    if (kind->rarity != rarityOfKind(base) || points.empty()) return 0;
    // A rarity beyond the table takes its last value.
    return points[size_t(std::clamp<int>(kind->rarity, 0, int(points.size()) - 1))];
}

int AfterSkillPoint(const Tables& tables, const Stock& stock, const Selection& selection) {
    // Without a base there is no total; the caller must not take -1 for a debt.
    if (!selection.base) return -1;
    int points = selection.base->spt;
    for (const DevilRef& material : selection.slots) {
        if (!material) continue;
        const auto* item = material->isItem ? stock.item(material->itemId) : nullptr;
        // An item that the stock doesn't know falls through to GetSkillPoint, which gives 0 for
        // items.
        points += item ? item->value : GetSkillPoint(tables, *selection.base, *material);
    }
    return points;
}

void keepCandidates(std::vector<DevilRef>& devils, const SCDevil& base) {
    const int rarity = rarityOfKind(base);
    std::erase_if(devils, [=](const DevilRef& devil) { return rarityOfKind(*devil) != rarity; });
    // Devils with the base's id come to the front; within both groups the order stays.
    std::ranges::stable_partition(devils, [&](const DevilRef& devil) { return devil->id == base.id; });
}

Supply::Supply(const Stock& stock, std::span<const DevilRef> box) : hasItems_(!stock.itemEntries().empty()) {
    // With any item in stock every entry is selectable, so there is nothing to count.
    if (hasItems_) return;
    for (const DevilRef& devil : box) ++byRarity_[rarityOfKind(*devil)];
}

bool Supply::isSelectable(const SCDevil& entry) const {
    const auto counted = byRarity_.find(rarityOfKind(entry));
    // The entry is itself one of those counted, so it takes a second devil of its rarity.
    return hasItems_ || (counted != byRarity_.end() && counted->second > 1);
}

Refusal refuseBase(const Duties& duties, const Supply& supply, const SCDevil& entry) {
    if (entry.isItem) return "";
    if (!supply.isSelectable(entry)) return "learn_skill_point_select_err_msg_1";
    return refusalIfAny(duties.refusal(entry, "learn_skill_point_", {Duty::Dungeon}));
}

Refusal refuseMaterial(const Duties& duties, const Supply& supply, const Selection& selection, const SCDevil& entry) {
    using enum Duty;
    if (selection.isFull() && selection.slotOf(entry) < 0) return "learn_skill_point_full";
    // A lock or helper duty is named before the missing partner, the other duties after it and
    // under another prefix.
    if (const auto key = duties.refusal(entry, "learn_skill_point_because_", {Lock, Helper}); !key.empty()) return key;
    if (!supply.isSelectable(entry)) return "learn_skill_point_select_err_msg_1";
    return refusalIfAny(duties.refusal(entry, "learn_skill_point_", {Dungeon, Defence}));
}

Refusal refuseOk(const Selection& selection) {
    if (!selection.base) return "learn_skill_point_select_base";
    if (selection.count() == 0) return "learn_skill_point_select_ingr";
    if (selection.hasLocked()) return "learn_skill_point_lock";
    return {};
}

}  // namespace Ashgrove::Game::Growth::SkillPoints
