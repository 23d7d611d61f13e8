/*
 * Switches the fusion menu between its two levels and plays the buttons' animations. Which level
 * is open isn't stored: it is read from goDouble, and waysOf() picks the two ways to animate from
 * it.
 */
#pragma once

#include "engine/world/ComponentTable.h"
#include "engine/world/waits.h"
#include "game/features/facility/UpgradeBtnView.h"

namespace Ashgrove::Scenes::Fusion {

// The hub's menu beside the master. The fusion of two unfolds into its two ways.
class View : public engine::Component {
public:
    enum class MenuState { Top, Double };
    struct Way {
        Ref<engine::Button> btn;
        Ref<engine::Animator> anim;
        FIELDS(btn, anim)
    };

    void Setup(bool double_locked, bool multi_locked) {
        // The two locks differ: the way of two stops taking taps, while the multi way gets a lock
        // button shown.
        two.btn->setInteractable(!double_locked);
        btnLockMulti->node().setActive(multi_locked);
    }
    void Show(MenuState state) {
        goTop->setActive(state == MenuState::Top);
        goDouble->setActive(state == MenuState::Double);
        for (const Way& way : waysOf(state)) way.anim->trigger("entry");
    }
    MenuState menuState() const { return goDouble->isActiveSelf() ? MenuState::Double : MenuState::Top; }
    // All ways go, this one last.
    Routine press(Way pressed) {
        // Ways are told apart by their button, since pressed is a copy.
        for (const Way& way : waysOf(menuState())) way.anim->trigger(way.btn == pressed.btn ? "Pressed" : "out");
        // Holds the caller back for a quarter of a second while the animations play.
        co_await engine::seconds(0.25f);
    }

    Way two, multi, ingredient, result;
    Ref<engine::Button> btnLockMulti;
    Ref<Game::Facility::UpgradeBtnView> btnUpgrade;
    Ref<Node> charaRoot;

private:
    std::array<Way, 2> waysOf(MenuState state) const {
        return state == MenuState::Top ? std::array{two, multi} : std::array{ingredient, result};
    }

    Ref<Node> goTop, goDouble;
    FIELDS(two, multi, ingredient, result, btnLockMulti, btnUpgrade, charaRoot, goTop, goDouble)
};

}  // namespace Ashgrove::Scenes::Fusion
