#pragma once

#include "game/battle/hud/parts/Speech.h"
#include "game/common/touch/EventTrigger.h"

namespace Ashgrove::Scenes::Battle::UI {

// An item that a negotiation is about: how many the devil wants, and how many the player has.
class TalkItemView : public Panel {
public:
    void Setup(int id, int need, int held);

private:
    Ref<engine::RawImage> rimgIcon;
    Ref<engine::Text> txtName, txtNeed, txtHeld;
    Ref<Utility::EventTrigger> eventTrigger;
    bool isContract = false;
    FIELDS_BEFORE(Panel, rimgIcon, txtName, txtNeed, txtHeld, eventTrigger, isContract)
};

// The window of a negotiation: who speaks, what it says and wants, and the contract that settles everything.
class TalkView : public engine::Component, public engine::AnimationListener {
public:
    // All of it at once, and for good.
    void leave();

    Ref<Panel> title;
    Ref<engine::Text> txtTitle, txtContract;
    Ref<Speech> speech;
    Ref<TalkItemView> trade, contract;
    Ref<engine::Button> btnContract;

private:
    void heard(const engine::AnimationEvent&) override { node().destroy(); }

    Ref<engine::Animator> animator;
    FIELDS(title, txtTitle, txtContract, speech, trade, contract, btnContract, animator)
};

}  // namespace Ashgrove::Scenes::Battle::UI
