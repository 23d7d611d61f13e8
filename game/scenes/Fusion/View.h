#pragma once

#include "engine/world/ComponentTable.h"
#include "game/features/facility/UpgradeBtnView.h"

namespace Ashgrove::Scenes::Fusion {

// The hub's menu beside the master. The fusion of two unfolds into its two ways.
class View : public engine::Component {
public:
    enum class MenuState { Top, Double };

    void Setup(bool double_locked, bool multi_locked) {
        btnTwo->setInteractable(!double_locked);
        btnLockMulti->node().setActive(multi_locked);
    }
    void Show(MenuState state) {
        goTop->setActive(state == MenuState::Top);
        goDouble->setActive(state == MenuState::Double);
    }
    MenuState menuState() const { return goDouble->isActiveSelf() ? MenuState::Double : MenuState::Top; }

    Ref<engine::Button> btnTwo, btnMulti, btnLockMulti, btnIngredient, btnResult;
    Ref<Game::Facility::UpgradeBtnView> btnUpgrade;
    Ref<Node> charaRoot;

private:
    Ref<Node> goTop, goDouble;
    FIELDS(btnTwo, btnMulti, btnLockMulti, btnIngredient, btnResult, btnUpgrade, charaRoot, goTop, goDouble)
};

}  // namespace Ashgrove::Scenes::Fusion
