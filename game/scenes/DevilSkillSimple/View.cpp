/*
 * Fills a skill's card from its master data and the level given. Setup writes the parts that any
 * skill has and hides those that don't apply; showLevel then adds the level's effect and the next
 * one's, for active skills only, since it reads skill.active.
 */
#include "game/scenes/DevilSkillSimple/View.h"

#include "framework/ugui/TextManager.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::DevilSkillSimple {

void View::Setup(const Http::DevilSkill::SCBD& skill, int level) {
    // A skill that has a passive part shows neither attribute nor cost, even if it has an active
    // part too.
    const bool isUsed = skill.active && !skill.passive;
    txtName->setText(skill.name);
    txtDesc->setText(skill.desc);
    Game::Devil::showSign(rimgIcon, skill, skill.img);
    goPassive->setActive(skill.passive != nullptr);
    txtAttr->setText(isUsed ? Common::Context::FindSkillAttr(skill.active->attr) : "");
    goAttr->setActive(!txtAttr->text().empty());
    txtCost->setText(isUsed ? Game::Devil::costOf(*skill.active) : "");
    goCost->setActive(!txtCost->text().empty());
    target->Setup(skill);

    // 0 stands for no limit, and hides the node.
    const int limit = skill.active ? skill.active->use_limit_count : 0;
    goUseLimit->setActive(limit > 0);
    txtUseLimit->setText(GetText("skill_use_limit", limit));
    ZORNFW::uGUI::TextManager::SetText(
        txtPoint, "devil_skill_learn_pt",
        skill.cap_pt > 0 ? std::to_string(skill.cap_pt) : GetText("devil_skill_learn_pt_none"));

    goLevel->setActive(skill.active != nullptr);
    if (skill.active) showLevel(skill, level);
}

// The first level adds nothing. One that isn't learned yet has level 0, and is told of as at the first.
void View::showLevel(const Http::DevilSkill::SCBD& skill, int level) {
    txtLevel->setText(std::to_string(level));
    txtLevelMax->setText(GetText("devil_skill_level_max", skill.max_level));
    const auto effectOf = [&](int ofLevel, bool hasOne) {
        const std::string effect = hasOne ? skill.active->GetLvUpDesc(ofLevel - 1) : "";
        return effect.empty() ? GetText("devil_skill_level_effect_not") : effect;
    };
    // Raised only after the number was written, so level 0 still reads 0.
    level = std::max(level, 1);
    // At level 3 of 5, GetLvUpDesc is asked for 2 and then for 3. At 5 of 5 there is no next
    // level, so the second text says that there is no effect.
    txtEffect->setText(effectOf(level, level > 1 && skill.max_level != 1));
    txtNextEffect->setText(effectOf(level + 1, level < skill.max_level));
}

}  // namespace Ashgrove::Scenes::DevilSkillSimple
