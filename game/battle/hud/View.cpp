/*
 * Hands each change in a side or unit on to the HUD parts that show it. The player's side goes to
 * the status cards, the enemies' to the field gauges and the simple info, and both to the
 * situation view and the buffs.
 */
#include "game/battle/hud/View.h"

namespace Ashgrove::Scenes::Battle::UI {

void View::showWave(int number, int waves) const {
    wave->setActive(true);
    // The total is at least the current number, so wave 4 of 3 reads "4/4".
    txtWave->setText(std::to_string(number) + "/" + std::to_string(std::max(number, waves)));
    waveAnimator->play("entry");
}

void View::Refresh(const ModelGroup& side, Gauge::Change change) const {
    if (side.IsPlayer()) {
        status->Refresh(side, change);
    } else {
        field->Refresh(side, change);
        simpleInfo->Refresh(side, change);
    }
    situation->Refresh(side, change);
    showBuffs(side);
}

void View::UpdateUnit(const ModelDevil& unit, Gauge::Change change) const {
    for (const auto& card : {status->itemOf(unit), situation->itemOf(unit)})
        if (card) card->Refresh(change);
    // Only enemies have a field gauge, so finding one also tells that simpleInfo has to follow.
    if (const auto gauge = field->gaugeOf(unit)) {
        gauge->Refresh(change);
        simpleInfo->Refresh(unit, change);
    }
    showBuffs(unit.Group());
}

void View::evict(bool isGone) const {
    for (const auto& part : node().children()) {
        if (part->get<RefusedEviction>()) continue;
        // Alpha and raycasts are switched instead of the node's active state, so the parts keep
        // running while hidden.
        const auto group = part->getOrAdd<engine::CanvasGroup>();
        group->setAlpha(isGone ? 0 : 1);
        group->blocksRaycasts = !isGone;
    }
}

void View::showBuffs(const ModelGroup& side) const {
    (side.IsPlayer() ? system->buffs : enemyBuffs)->SetValue(side.getBuffInfo());
    (side.IsPlayer() ? situation->partyBuffs : situation->enemyBuffs)->SetValue(side.getBuffInfo());
}

}  // namespace Ashgrove::Scenes::Battle::UI
