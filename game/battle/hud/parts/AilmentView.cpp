/*
 * Collects a unit's statuses of one kind and shows them in turn, with name and icon. An unchanged
 * list returns early, so repeated calls to show don't disturb the rhythm.
 */
#include "game/battle/hud/parts/AilmentView.h"

#include "engine/assets/Resources.h"
#include "game/battle/rules/ModelDevil.h"

namespace Ashgrove::Scenes::Battle::UI {

void AilmentView::show(const ModelDevil& unit) {
    std::vector<Status> statuses;
    for (const StatusRules& rules : isGood ? StatusRules::goodStatuses() : StatusRules::ailments())
        if (!unit.IsDead() && unit.has(rules.status)) statuses.push_back(rules.status);
    std::ranges::sort(statuses);
    node().setActive(!statuses.empty());
    if (statuses == statuses_) return;
    statuses_ = std::move(statuses);
    restart();
    setNext();
}

void AilmentView::setNext() {
    // Takes the next higher status, or wraps to the lowest: of 2, 5 and 7, 5 leads to 7 and 7 to
    // 2. This needs the list sorted.
    const auto next = std::ranges::upper_bound(statuses_, shown_);
    shown_ = next != statuses_.end() ? *next : statuses_.empty() ? Status::None : statuses_.front();
    if (shown_ == Status::None) return;
    const std::string name(StatusRules::find(shown_)->name);
    txtName->setText(GetText(name));
    imgIcon->setSprite(engine::Resources::sprite("battle/status/" + name));
}

}  // namespace Ashgrove::Scenes::Battle::UI
