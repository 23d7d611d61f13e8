#pragma once

#include "engine/world/ComponentTable.h"
#include "game/features/devil/skillViews.h"

namespace Ashgrove::Scenes::DevilSkillSimple {

// A skill's card: what it does and costs, and what its level and the next one add to that.
class View : public engine::Component {
public:
    void Setup(const Http::DevilSkill::SCBD& skill, int level);

    Ref<Common::UI::Wall> wall;
    Ref<engine::Button> btnClose;
    Ref<engine::Animator> anim;

private:
    void showLevel(const Http::DevilSkill::SCBD& skill, int level);

    Ref<engine::RawImage> rimgIcon;
    Ref<Game::Devil::SkillTargetView> target;
    Ref<engine::Text> txtName, txtDesc, txtAttr, txtCost, txtUseLimit, txtLevel, txtLevelMax, txtPoint, txtEffect,
        txtNextEffect;
    Ref<Node> goAttr, goPassive, goCost, goUseLimit, goLevel;
    FIELDS(wall, btnClose, anim, rimgIcon, target, txtName, txtDesc, txtAttr, txtCost, txtUseLimit, txtLevel,
           txtLevelMax, txtPoint, txtEffect, txtNextEffect, goAttr, goPassive, goCost, goUseLimit, goLevel)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out", 0}};
};

}  // namespace Ashgrove::Scenes::DevilSkillSimple
