#pragma once

#include "game/battle/hud/parts/Panel.h"
#include "game/battle/rules/ModelPressTurn.h"

namespace Ashgrove::Scenes::Battle::UI {

// One of the icons: whole, halved, or gone.
class PressturnItemView : public engine::Component {
public:
    ModelPressTurn::Icon icon = ModelPressTurn::Empty;

    std::vector<Ref<engine::Image>> tinted;
    Ref<engine::Animator> animator, iconEffect;
    FIELDS(tinted, animator, iconEffect)
};

// The icons by which the side whose turn it is still acts, in that side's colour.
class PressturnView : public Panel {
public:
    void ChangeTurn(bool isPlayer, const ModelPressTurn& icons);
    // Plays what is different from what it shows, with a sound for icons that were won and for those that were lost.
    void Refresh(const ModelPressTurn& icons, const PressturnConsumeResult& result = {}, bool isPass = false);
    // The same after a spark has flown here from a hit, in the world of the canvas.
    void fly(glm::vec3 from, bool isGain, const ModelPressTurn& icons, const PressturnConsumeResult& result);
    bool IsAnimating() const;

private:
    Routine flight(glm::vec3 from, bool isGain, ModelPressTurn icons, PressturnConsumeResult result);
    void markNext();

    std::vector<Ref<PressturnItemView>> slots;
    Ref<Node> next;  // lies under the icon that is spent next
    Ref<engine::Image> imgSpark;
    engine::Color clrPlayer, clrEnemy;
    FIELDS_BEFORE(Panel, slots, next, imgSpark, clrPlayer, clrEnemy)

    int count_ = 0;       // in halves
    double settles_ = 0;  // on the real clock
    engine::RunningRoutine flying_;
};

}  // namespace Ashgrove::Scenes::Battle::UI
