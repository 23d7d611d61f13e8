#pragma once

#include "game/battle/hud/parts/AilmentView.h"
#include "game/battle/hud/parts/MPEffectTips.h"
#include "game/battle/hud/parts/notices.h"
#include "game/common/touch/EventTrigger.h"

namespace Ashgrove::Scenes::Battle::UI {

// A unit's card: its face, HP, MP and statuses. An enemy's keeps the numbers to itself.
class StatusItemView : public engine::Component {
public:
    static Ref<StatusItemView> Create(ModelDevil& unit, const Ref<Node>& root);

    engine::Action<ModelDevil&> onClicked, onPressed;
    ModelDevil& Devil() const { return *unit_; }

    // Nothing happens while the unit is as it was shown last. Only a hit moves the card, and lets its HP run.
    void Refresh(Gauge::Change change);
    enum class Pose { Resting, Acting, Raised, Offered, Barred };
    void setPose(Pose pose);
    // A number rises from it.
    void ShowDamage(int change);

    Ref<MPPopView> mpPop;  // with the MP that a turn brings
    Ref<Node> tutorialMpBase;

protected:
    void update() override;

private:
    void showHp(int hp);

    Ref<engine::RawImage> rimgIcon;
    Ref<engine::Text> txtHp, txtHpMax, txtMp, txtPop;
    Ref<Gauge> hpGauge, mpGauge;
    Ref<MPEffectTips> mpTips;
    Ref<AilmentView> ailmentBad, ailmentGood;
    Ref<Node> body, numbers, fallen, danger, helper;
    Ref<engine::Animator> animator, hitAnimator, popAnimator;
    Ref<Utility::EventTrigger> eventTrigger;
    FIELDS(rimgIcon, txtHp, txtHpMax, txtMp, txtPop, mpPop, hpGauge, mpGauge, mpTips, ailmentBad, ailmentGood, body,
           numbers, fallen, danger, helper, animator, hitAnimator, popAnimator, eventTrigger, tutorialMpBase)

    ModelDevil* unit_ = nullptr;
    Pose pose_ = Pose::Resting;
    int hp_ = -1, mp_ = -1;
    int countedHp_ = hp_, countStep_ = 1;  // on its way to hp_
    float untilCount_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle::UI
