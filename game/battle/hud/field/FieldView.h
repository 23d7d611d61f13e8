#pragma once

#include "game/battle/hud/field/EnemyGaugeItemView.h"
#include "game/battle/hud/field/HitPopup.h"
#include "game/battle/view/Stage.h"

namespace Ashgrove::Scenes::Battle::UI {

// All that stands over the devils and follows them: gauges, the target's marker, the talk icon, and what pops up.
class FieldView : public engine::Component {
public:
    const Stage* stage = nullptr;

    struct Marks {
        const ModelDevil* target = nullptr;
        const ModelDevil* talker = nullptr;
        bool isChoosing = false;  // any enemy can be tapped
        bool hasGauges = false;
    } marks;

    // Makes the gauges anew when the enemies are others.
    void Refresh(const ModelGroup& enemies, Gauge::Change change);
    Ref<EnemyGaugeItemView> gaugeOf(const ModelDevil& enemy) const;
    bool isFading() const;

    void popUp(const Overlay::Hit& hit);
    const Ref<Node>& lastPopUp() const { return lastPopUp_; }
    // Lays one of two empty frames over a unit, for a tutorial to point at.
    Ref<Node> spotOn(const ModelDevil& unit, size_t spot) const;
    // A banner that stands by a unit's head while it plays, or that also goes where the unit goes.
    void attach(Node& part, const ModelDevil& unit);
    void follow(Node& part, const ModelDevil& unit);

    Ref<engine::Button> btnTalk;

protected:
    void lateUpdate() override;

private:
    // Where a point of the stage is seen; none behind the camera.
    std::optional<glm::vec2> project(glm::vec3 point) const;
    std::optional<glm::vec2> overHead(const ModelDevil& unit) const;
    // Inside the room that the HUD leaves, with something else above it, or out of sight.
    void put(Node& part, std::optional<glm::vec2> place, glm::vec2 offset = {}, float above = 0) const;

    Ref<Node> gauges, popUps, target, room;
    std::vector<Ref<Node>> spots;
    FIELDS(btnTalk, gauges, popUps, target, room, spots)

    std::vector<Ref<EnemyGaugeItemView>> gauges_;
    std::vector<Ref<HitPopup>> popUps_;  // also those that wait to be used again
    Ref<Node> lastPopUp_;
    std::vector<std::pair<Ref<Node>, const ModelDevil*>> followers_;
    const ModelDevil* marked_ = nullptr;
};

}  // namespace Ashgrove::Scenes::Battle::UI
