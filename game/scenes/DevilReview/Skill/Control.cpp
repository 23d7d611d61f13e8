/*
 * Lists the skills that a kind of devil is given, each with its share, and opens a skill's
 * explanation at a tap. Setup fills a row from the master data, and showUse adds what only an
 * active skill has.
 */
#include "game/scenes/DevilReview/Skill/Control.h"

#include "game/common/labels/icons.h"
#include "game/features/devil/badges.h"
#include "game/http/define/Game.h"
#include "game/http/master/master.h"
#include "game/scenes/DevilSkillSimple/Argument.h"

namespace Ashgrove::Scenes::DevilReview::Skill {

void ItemView::Setup(const Http::Devil::SCSkillRank& record) {
    // Comes before the lookup, so that the share is there even when the skill isn't known.
    showShare(record.rank, record.percent);
    const auto& skill = Common::Context::FindDevilSkill(record.id);
    // A skill that is neither active nor passive is treated like an unknown one.
    btnSkill->node().setActive(skill && (skill->active || skill->passive));
    if (!btnSkill->node().isActiveSelf()) return;

    // The id is copied, as the record is only a reference. The row's onClick is read at the tap,
    // which lets open set it after the rows are made.
    btnSkill->onClick.add([this, id = record.id] { onClick(id); });
    txtName->setText(skill->name);
    Common::UI::showPicture(rimgIcon,
                            GetImageFilePath(Common::Static::Icon::Skill, skill->active ? skill->img : "psv"));
    goActive->setActive(skill->active != nullptr);
    // A skill with both parts counts as active.
    goPassive->setActive(!skill->active);
    if (skill->active) showUse(*skill);
}

void ItemView::showUse(const Http::DevilSkill::SCBD& skill) {
    using namespace Server::Define::Game;
    // Needs a skill with an active part, which Setup has checked.
    const auto& use = *skill.active;
    txtAttr->setText(Common::Context::FindSkillAttr(use.attr));
    txtCost->setText(Game::Devil::costOf(use));
    target->Setup(skill);
    if (use.type != SKILL_TYPE_DAMAGE && use.type != SKILL_TYPE_HEAL) target->node().setActive(false);
}

void Control::open() {
    const auto explain = [this](int id) {
        add(DevilSkillSimple::Argument{std::make_shared<Http::DevilSkill::SCSkill>(id, 1)});
    };
    for (const auto& row :
         list<ItemView>("devil_review_skill_ranking_title", "Prefabs/DevilReview/Skill/skill_item", argument()->skills))
        row->onClick = explain;
}

}  // namespace Ashgrove::Scenes::DevilReview::Skill
