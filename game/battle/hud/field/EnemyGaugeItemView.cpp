/*
 * Shows enemies' HP in two places: a gauge with statuses for each enemy on the field, and a row of
 * small gauges with faces. Both remember the HP they last showed, so that a gauge is set only when
 * it changes, and both let a fallen enemy's gauge run empty before it disappears.
 */
#include "game/battle/hud/field/EnemyGaugeItemView.h"

#include "engine/canvas/Tween.h"
#include "game/battle/rules/ModelGroup.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Scenes::Battle::UI {

// The lower bound of 1 avoids a division by zero; 30 of 120 HP gives 0.25.
static float shareOfHp(const ModelDevil& unit) { return float(unit.HP()) / float(std::max(unit.HPMax(), 1)); }

Ref<EnemyGaugeItemView> EnemyGaugeItemView::Create(const ModelDevil& enemy, const Ref<Node>& root) {
    const auto view = createPart<EnemyGaugeItemView>(enemy.IsGateKeeper() ? "battle_gk_gauge"
                                                     : enemy.IsBoss()     ? "battle_boss_gauge"
                                                                          : "battle_enemy_gauge",
                                                     root);
    view->node().setName("enemy" + std::to_string(enemy.Index()));
    view->enemy_ = &enemy;
    view->Refresh(Gauge::Change::AtOnce);
    return view;
}

void EnemyGaugeItemView::Refresh(Gauge::Change change) {
    ailmentBad->show(*enemy_);
    ailmentGood->show(*enemy_);
    // Statuses can change while HP doesn't, so they are refreshed before this return. hp_ starts
    // at -1, which makes the first call set the gauge.
    if (std::exchange(hp_, enemy_->HP()) == enemy_->HP()) return;
    if (hp_ > 0) show(true);
    gauge->set(shareOfHp(*enemy_), change);
}

void EnemyGaugeItemView::update() {
    // Refresh leaves a gauge at 0 HP visible, and it is hidden here once it has stopped moving.
    if (hp_ == 0 && !gauge->isMoving()) show(false);
}

void BattleSimpleGauge::Refresh(const ModelDevil& enemy, Gauge::Change change) {
    if (std::exchange(enemy_, &enemy) != &enemy) {
        Common::UI::ImageLoader::Request(rimgIcon,
                                         GetImageFilePath(Common::Static::Icon::DevilSmall, enemy.BaseData().img));
        // The slot showed another enemy before, and its gauge must not run from that one's HP to
        // this one's.
        change = Gauge::Change::AtOnce;
    } else if (hp_ == enemy.HP()) {
        return;
    }
    hp_ = enemy.HP();
    gauge->set(shareOfHp(enemy), change);
    // It runs empty before it goes, unless nobody sees it.
    const bool isFallen = enemy.IsDead();
    engine::AlphaTween::begin(node(), node().isActive() ? 0.2f : 0, isFallen ? 0 : 1,
                              isFallen && gauge->isMoving() ? 0.4f : 0);
}

void BattleSimpleInfo::Refresh(const ModelDevil& enemy, Gauge::Change change) {
    // The cast turns a negative index into a huge one, so this check skips it as well as one past
    // the last slot.
    if (size_t(enemy.Index()) < slots.size()) slots[size_t(enemy.Index())]->Refresh(enemy, change);
}

void BattleSimpleInfo::Refresh(const ModelGroup& enemies, Gauge::Change change) {
    // Slots are switched on first, since the fade in a slot's Refresh depends on whether its node
    // is active.
    for (size_t i = 0; i < slots.size(); ++i) slots[i]->node().setActive(int(i) < enemies.Length());
    for (const ModelDevil* enemy : enemies) Refresh(*enemy, change);
}

}  // namespace Ashgrove::Scenes::Battle::UI
