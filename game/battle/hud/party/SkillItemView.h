#pragma once

#include "game/battle/rules/forward.h"
#include "game/common/touch/EventTrigger.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Battle::UI {

// A skill on its button, with what it costs and whom it reaches. One that can't be used now says why.
class SkillItemView : public engine::Component {
public:
    engine::Action<> onClick;

    // What the unit has in one of its slots, if anything.
    void Setup(const ModelDevil& unit, int slot);
    // Something that costs nothing and is no skill.
    void SetupOther(const std::string& name);
    bool IsActive() const { return isActive_; }

    Ref<Node> cost;
    Ref<Utility::EventTrigger> eventTrigger;  // whoever has details to show wants its long press, too

protected:
    void created() override;

private:
    void clear();
    void setupActive(const ModelDevil& unit, const Skill& skill);
    void refuse(std::string reason, const std::string& band = {});

    Ref<engine::Text> txtName, txtCost, txtKind, txtUses, txtStop;
    Ref<engine::RawImage> rimgIcon;
    Ref<engine::Image> stop;
    engine::Color stopTint, sealTint;
    Ref<Node> words, lit, lock;
    std::vector<Ref<Node>> reaches;  // one, all, at random
    FIELDS(txtName, txtCost, txtKind, txtUses, txtStop, rimgIcon, stop, stopTint, sealTint, words, lit, lock, reaches,
           eventTrigger, cost)

    bool isActive_ = false;
    std::string refusal_;  // what a tap says in place of using it
};

}  // namespace Ashgrove::Scenes::Battle::UI
