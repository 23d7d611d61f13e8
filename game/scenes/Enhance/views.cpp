/*
 * Draws experience as gauges and numbers, before enhancing as a preview and afterwards as an
 * animated count. Both take their fills from shareOfLevel(), which turns total experience into a
 * share of one level. Setup() puts the old values on the result panel first, and countUp() then
 * moves it to the new ones.
 */
#include "game/scenes/Enhance/views.h"

#include "game/http/master/growth.h"

namespace Ashgrove::Scenes::Enhance {
namespace {

using Common::Context::GetDevilMaxLevel, Common::Context::GetExpFloor;

constexpr float fillPerFrame = 0.1f;

// How far a devil with this much experience is on the way from a level to the next. Its top level is full.
float shareOfLevel(int exp, int level, int rarity) {
    // With floors of 100 and 300, 150 experience gives 50 / 200 = 0.25.
    const int floor = GetExpFloor(level), width = GetExpFloor(level + 1) - floor;
    // Also keeps a level without width out of the division.
    if (width <= 0 || level >= GetDevilMaxLevel(rarity)) return 1;
    return std::clamp(float(exp - floor) / float(width), 0.0f, 1.0f);
}

std::string expToNextLevel(int exp, int level, int rarity) {
    return std::to_string(level < GetDevilMaxLevel(rarity) ? std::max(GetExpFloor(level + 1) - exp, 0) : 0);
}

}  // namespace

void View::RefreshExpData(const Game::DevilRef& base, int plusExp) {
    goExp->setActive(bool(base));
    if (!base) return;
    const int total = base->exp + plusExp, level = Common::Context::GetLevel(total);
    nowLvNumTxt->setText(std::to_string(base->lv));
    nxtLvNumTxt->setText(std::to_string(level));
    // Measured against the level to be reached, so a base that rises lies below its floor and
    // shows an empty gauge.
    nowLvGauge->setFillAmount(shareOfLevel(base->exp, level, base->rarity));
    nxtLvGauge->setFillAmount(shareOfLevel(total, level, base->rarity));
    nxtPntNumTxt->setText(expToNextLevel(total, level, base->rarity));
}

void ResultPanel::Setup(const SCDevil& before, const SCDevil& after) {
    stats->ShowBefore(before, after);
    txtExpGain->setText(GetText("battle_result_plus_txt", after.exp - before.exp));
    txtLvNum->setText(std::to_string(before.lv));
    txtLvUpNum->setText(std::to_string(after.lv));
    imgExpGauge->setFillAmount(shareOfLevel(before.exp, before.lv, before.rarity));
}

Routine ResultPanel::countUp(SCDevil before, SCDevil after, std::function<bool()> isHurried) {
    float fill = shareOfLevel(before.exp, before.lv, before.rarity);
    // From level 5 to 7 this fills the gauge for 5 and 6; the part of level 7 comes after the
    // loop. A hurry skips the filling but still leaves a frame for each level.
    for (int level = before.lv; level < after.lv; ++level) {
        txtLvNum->setText(std::to_string(level));
        txtExpNext->setText(std::to_string(GetExpFloor(level + 1) - GetExpFloor(level)));
        for (; fill < 1 && !isHurried(); fill += fillPerFrame) {
            imgExpIncGauge->setFillAmount(fill);
            co_await engine::nextFrame;
        }
        fill = 0;
        imgExpIncGauge->setFillAmount(0);
        imgExpGauge->setFillAmount(0);
        co_await engine::nextFrame;
    }
    // Back to the old level, since the new one has its own text in txtLvUpNum.
    txtLvNum->setText(std::to_string(before.lv));
    obLvUp->setActive(after.lv != before.lv);
    const float target = shareOfLevel(after.exp, after.lv, after.rarity);
    for (; fill < target; fill += fillPerFrame) {
        imgExpIncGauge->setFillAmount(fill);
        co_await engine::nextFrame;
    }
    // The steps stop short of the target: from empty to 0.25 they draw 0, 0.1 and 0.2, and this
    // sets the rest.
    imgExpIncGauge->setFillAmount(target);
    imgExpGauge->setFillAmount(target);
    txtExpNext->setText(expToNextLevel(after.exp, after.lv, after.rarity));
}

}  // namespace Ashgrove::Scenes::Enhance
