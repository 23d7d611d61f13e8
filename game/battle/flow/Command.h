#pragma once

#include <optional>

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// The player decides what a unit does, and to whom. What comes at another time, late from a menu or a dialog, does
// nothing; each of these says whether it was taken.
class Command : public virtual Flow {
public:
    bool onClickButtonAttack() override;
    bool onClickButtonPass();
    bool onClickButtonSkill(int slot);
    bool onClickChange();
    bool OnItemUse(int itemID);
    bool onClickTalk();
    bool Withdraw();
    // On the stage or the status panel; none is a tap beside everybody. Whether it has aimed at another enemy.
    bool onTouch(ModelDevil* unit);

    // The unit about which the player is asked, if any.
    ModelDevil* askedUnit() const;
    int aimedAt() const { return TargetEnemyIndex; }
    const Action::Command& command() const { return action.command; }
    const ModelDevil* actingUnit() const { return action.Unit(); }  // whose turn it is, or was last
    bool isChangeEnabled() const {
        return !isChanged && model.EnableChangeGroup() && model.kind().partyChange != Kind::Never;
    }
    bool isItemEnabled() const { return model.kind().IsUseItem(); }
    // Withdrawing costs action points in the gate dungeon, and a tutorial has to be fought to its end.
    bool isWithdrawEnabled() const;
    int withdrawCost() const;
    bool canPayWithdraw() const { return model.argument.dungeonActionPoint >= withdrawCost(); }

protected:
    void PlayerCommand_Init();
    void PlayerCommand_Proc();
    void PlayerCommand_Term();
    void TargetSelectPlayer_Init();
    void TargetSelectPlayer_Proc();
    void TargetSelectEnemy_Init();
    void TargetSelectEnemy_Proc();

    bool isTouched() const override { return touch_.has_value(); }
    void forgetTouch() { touch_.reset(); }

private:
    void offerCommand(ModelDevil& unit);
    bool isOpen() const;  // a command that the player or the computer can still give
    void ask();           // the player, once
    void explain(ModelDevil& unit);
    void chooseAutomatically();
    bool canSelect(const ModelDevil& unit) const;
    void PlayerTargetSelectMode();
    void selectWithTouch(ModelGroup& side);

    bool isOffered_ = false, isAsked_ = false;
    std::optional<ModelDevil*> touch_;  // since the last step
};

}  // namespace Ashgrove::Scenes::Battle
