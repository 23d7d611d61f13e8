#pragma once

#include "game/battle/camera/SkillCamera.h"
#include "game/battle/flow/Blows.h"
#include "game/battle/view/play/Reactions.h"

namespace Ashgrove::Scenes::Battle {

// One action as players see it: the run or the chant, the hits, and then whatever comes back to who acted. It takes the
// blows one by one as it gets to them, and changes nothing itself.
class ActionPlay {
public:
    ActionPlay(View& view, Reactions& reactions, Action& action);

    // The stage's model is what a special skill may take away.
    engine::Routine play(Blows& blows, engine::Ref<engine::Node> stageModel);
    // The skill of a friend's devil, which isn't seen itself.
    engine::Routine playAssist(Blows& blows);
    // What a unit gets as its turn comes.
    engine::Routine playBeforeAction();

private:
    // Before the hits
    void begin();
    engine::Routine attackMovePhysical(UnitGeometry& unit, UnitGeometry& target);
    void playSpecial(engine::Ref<SkillCamera> eye);
    static engine::Routine film(ViewCamera& camera, engine::Ref<SkillCamera> eye);
    int lookOfHit() const;  // by which it is filmed
    void showTargets();

    // All that have a value give for how many seconds they should still be watched; who comes next waits for that.
    engine::Task<float> doSkillProc(Blows& blows);
    engine::Task<float> hits(Blows& blows);
    engine::Task<float> hit(const Blow& blow, bool tellsPressTurn);
    int GetPressturnEffectMultiTargetIndex() const;
    void tellPressTurn();

    // After them
    engine::Task<float> follows(Blows& blows, float rest);
    engine::Task<float> follow(const Blow& blow);
    engine::Task<float> repel(const Blow& blow);
    engine::Task<float> counter(const Blow& blow);
    void turnToCaster(int animationType);
    engine::Routine endActionProc(float rest);

    bool hasManyTargets() const { return skill_ && (skill_->IsTargetAll() || skill_->IsTargetRandom()); }

    View& view_;
    ViewCamera& camera_;
    Reactions& reactions_;
    Overlay& overlay_;
    Action& action_;
    const Http::DevilSkill::SCActive* const skill_;  // none for a plain attack
    UnitGeometry* const caster_;                     // may be none, as may the first target
    UnitGeometry* const target_;
    engine::Ref<engine::Node> stageModel_;
    EffectSet hitEffect_;
    engine::RunningRoutine filming_;  // while a special skill leads the camera
    bool isAssist_ = false, hasTurned_ = false;
};

}  // namespace Ashgrove::Scenes::Battle
