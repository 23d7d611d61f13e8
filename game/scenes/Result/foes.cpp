/*
 * Fills the item page's panels about a single enemy: a secret dungeon's, with the number defeated,
 * or the gatekeeper, with the damage done and the HP left. Both take the first unit of the enemy
 * group for picture and name. The gatekeeper's damage numbers run up in routines of their own,
 * while its HP bars are set at once.
 */
#include "game/scenes/Result/foes.h"

#include "game/battle/rules/Model.h"
#include "game/common/animation/CountUp.h"
#include "game/common/labels/icons.h"
#include "game/features/devil/badges.h"

namespace Ashgrove::Scenes::Result {

void FoeView::showFoe(const Battle::Model& battle) {
    const Battle::ModelDevil* foe = battle.EnemyGroup().getUnitByIndex(0);
    // With no enemy the picture and name stay as they are.
    if (!foe) return;
    Common::UI::showPicture(img, GetImageFilePath(Common::Static::Icon::DevilSmall, foe->BaseData().img));
    imgName->setText(foe->BaseData().name);
}

void ItemPageSecretDungeonView::Setup(const Battle::Model& battle, int defeated) {
    showFoe(battle);
    txtDefeatedNum->setText(std::to_string(defeated));
}

void ItemPageGateKeeperView::Setup(const Battle::Model& battle) {
    showFoe(battle);
    txtResult->setText(GetText(battle.Result == Battle::Model::WIN    ? "battle_result_gk_win"
                               : battle.Result == Battle::Model::LOSE ? "battle_result_gk_lose"
                                                                      : "battle_result_gk_runaway"));
    const int64_t damage = std::max<int64_t>(battle.GateKeeperDamage, 0);
    run(countUp(txtDamageNum, "battle_result_gk_damage_num", damage));
    // Runs beside the count above and takes the same time: with 300 now and 1200 from the entry,
    // one goes to 300 while the other goes to 1500.
    run(countUp(txtTotalDamageNum, "battle_result_gk_total_damage_num", damage + battle.entry().totalGkDamage));
    if (const Battle::ModelDevil* keeper = battle.EnemyGroup().getUnitByIndex(0)) SetHp(keeper->HP(), keeper->HPMax());
}

// Text and key are copied into the routine, which outlasts the call that starts it.
Routine ItemPageGateKeeperView::countUp(Ref<engine::Text> text, std::string key, int64_t damage) {
    constexpr float countUpTime = 1.5f;
    Common::Counter<int64_t> counter;
    counter.Setup(0, damage, countUpTime, [&](int64_t now) { text->setText(GetText(key, now)); });
    while (counter.now() != damage) {
        co_await engine::nextFrame;
        counter.advance(engine::frameTime().delta);
    }
}

void ItemPageGateKeeperView::SetHp(int hp, int maximum) {
    // HP in units of one bar: three bars at 50 of 100 HP give 1.5, so the bars are handed 1.5, 0.5
    // and -0.5. A maximum of 0 avoids the division and counts as no HP.
    float bars = maximum > 0 ? float(enemyBars.size()) * float(hp) / float(maximum) : 0;
    for (const auto& bar : enemyBars) {
        bar->setFillAmount(bars);
        // The last bar with something in it gives the number its colour, the second one in that
        // example. With no HP left it is the first bar's.
        if (bars > 0 || bar == enemyBars.front()) txtBarHp->setColor(bar->color());
        --bars;
    }
    txtBarHp->setText(GetText("battle_result_gk_hp", hp));
    txtBarHpMax->setText(GetText("battle_result_gk_hp_max", maximum));
}

}  // namespace Ashgrove::Scenes::Result
