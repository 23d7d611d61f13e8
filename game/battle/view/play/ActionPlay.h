#pragma once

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
    engine::Routine doSkillProc(Blows& blows);
    engine::Routine playSpecial(engine::Ref<engine::Node> rig, float hitDelay, Blows& blows);
    void showTargets();

    engine::Routine hits(Blows& blows);
    engine::Routine hit(const Blow& blow, bool tellsPressTurn);
    int GetPressturnEffectMultiTargetIndex() const;
    void tellPressTurn();

    // After them
    engine::Routine follows(Blows& blows);
    engine::Routine repel(const Blow& blow);
    engine::Routine counter(const Blow& blow);
    engine::Routine turnToCaster(int animationType);
    engine::Routine endActionProc();

    // Waits until the last reaction has been seen, or up to so many seconds before that.
    engine::Routine rest(float early = 0);
    engine::Routine pause(float seconds);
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
    float rest_ = 0;
    bool isAssist_ = false, playingSpSkill_ = false, hasTurned_ = false;
};

}  // namespace Ashgrove::Scenes::Battle
