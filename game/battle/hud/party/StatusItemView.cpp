/*
 * Keeps a unit's card in step with its model. Refresh() compares HP and MP with the values shown
 * last and touches the gauges and numbers just where they differ. After a hit the HP number lags
 * behind: hp_ holds the target, countedHp_ what is written, and update() moves one towards the
 * other.
 */
#include "game/battle/hud/party/StatusItemView.h"

#include "engine/world/World.h"
#include "game/battle/Const.h"
#include "game/battle/hud/parts/Panel.h"
#include "game/battle/rules/ModelDevil.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Scenes::Battle::UI {

Ref<StatusItemView> StatusItemView::Create(ModelDevil& unit, const Ref<Node>& root) {
    const auto item = createPart<StatusItemView>("battle_chara_status", root);
    item->node().setName("unit" + std::to_string(unit.Uniq()));
    // Kept as a bare pointer and read again by Refresh() and showHp(), so the unit has to outlive
    // the card.
    item->unit_ = &unit;
    Common::UI::ImageLoader::Request(item->rimgIcon,
                                     GetImageFilePath(Common::Static::Icon::DevilSmall, unit.BaseData().img));
    item->numbers->setActive(unit.IsPlayer());
    item->mpGauge->node().setActive(unit.IsPlayer());
    item->helper->setActive(unit.IsHelper);
    item->eventTrigger->onClick = [item] { item->onClicked(item->Devil()); };
    item->eventTrigger->onLongPress = [item] { item->onPressed(item->Devil()); };
    item->Refresh(Gauge::Change::AtOnce);
    return item;
}

void StatusItemView::Refresh(Gauge::Change change) {
    // Comes before isHit is worked out, so a card out of sight takes its values without a count or
    // a shake.
    if (!node().isActive()) change = Gauge::Change::AtOnce;
    const ModelDevil& unit = *unit_;
    ailmentBad->show(unit);
    ailmentGood->show(unit);
    const int hpBefore = std::exchange(hp_, unit.HP()), mpBefore = std::exchange(mp_, unit.MP());
    const bool isHit = change == Gauge::Change::Hit;
    if (mp_ != mpBefore) {
        txtMp->setText(std::to_string(mp_));
        mpGauge->set(float(mp_) / MPEffectTips::MpPlusMax, change);
        mpTips->Play(change);
    }
    if (hp_ != hpBefore) {
        txtHpMax->setText("/" + std::to_string(std::min(unit.HPMax(), Const::HPMax)));
        hpGauge->set(float(hp_) / float(std::max(unit.HPMax(), 1)), isHit ? change : Gauge::Change::AtOnce);
        fallen->setActive(unit.IsDead());
        // 64 bits, because HP above some 21 million times 100 no longer fits in an int.
        danger->setActive(!unit.IsDead() && int64_t(hp_) * 100 <= int64_t(unit.HPMax()) * Const::DangerPercent);
        if (!isHit) showHp(hp_);
        untilCount_ = 0.5f;  // the card shakes first
        // From 1000 to 745 the step is 25, so the count takes ten steps and a last one of 5. A
        // difference under 20 goes by 1.
        countStep_ = std::max(std::abs(hp_ - countedHp_) / 10, 1);
    }
    const int gain = hp_ != hpBefore ? hp_ - hpBefore : mp_ - mpBefore;
    if (isHit && gain != 0) hitAnimator->play(gain < 0 ? "damage" : "recovery");
}

void StatusItemView::showHp(int hp) {
    countedHp_ = hp;
    txtHp->setText(std::to_string(std::min(hp, Const::HPMax)));
    txtHp->setColor(colorOf(float(hp) < Gauge::Danger * float(unit_->HPMax()) ? "alarm" : "ink"));
}

void StatusItemView::update() {
    // A long frame makes up for lost steps: with untilCount_ at 0 and a delta of 0.12, up to three
    // steps are taken and 0.03 is left.
    for (untilCount_ -= engine::frameTime().delta; countedHp_ != hp_ && untilCount_ <= 0; untilCount_ += 0.05f)
        showHp(countedHp_ + std::clamp(hp_ - countedHp_, -countStep_, countStep_));
}

void StatusItemView::setPose(Pose pose) {
    // Indexed by Pose, so the order has to be that of the enum. Resting and Raised share a clip
    // and differ in height.
    constexpr struct {
        std::string_view clip;
        float height;
    } looks[] = {{"inactive", 0}, {"active", 8}, {"inactive", 14}, {"action", 14}, {"barred", 0}};
    const auto& look = looks[int(pose)];
    if (animator->state() != look.clip) animator->play(look.clip);
    if (std::exchange(pose_, pose) != pose)
        engine::PositionTween::begin(*body, 0.15f, {0, look.height, 0})->realTime = true;
}

void StatusItemView::ShowDamage(int change) {
    txtPop->setText(std::to_string(std::min(std::abs(change), Const::HPMax)));
    txtPop->setColor(colorOf(change > 0 ? "leaf" : "ink"));
    popAnimator->play("entry");
}

}  // namespace Ashgrove::Scenes::Battle::UI
