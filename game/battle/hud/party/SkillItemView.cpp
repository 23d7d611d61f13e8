/*
 * Dresses a skill button and answers its taps. Setup() clears what the last skill left, sets the
 * lock, the name and the sign, and leaves cost, reach and most refusals to setupActive(). refuse()
 * keeps the reason in refusal_, which a later tap says in place of running onClick. isActive_
 * stays true for a refused active skill, so it doesn't tell whether the skill can be used now.
 */
#include "game/battle/hud/party/SkillItemView.h"

#include "game/battle/hud/parts/Panel.h"
#include "game/battle/rules/GameManager.h"
#include "game/common/labels/icons.h"
#include "game/common/sound/SE.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/devil/skillViews.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle::UI {

void SkillItemView::created() {
    namespace SE = Common::SE;
    eventTrigger->onPointerDown = [this] { node().setLocalScale(glm::vec3(isActive_ ? 0.95f : 1)); };
    eventTrigger->onPointerUp = [this] { node().setLocalScale(glm::vec3(1)); };
    // A passive skill that isn't locked has neither a refusal nor isActive_, so a tap on it does
    // nothing.
    eventTrigger->onClick = [this] {
        if (!refusal_.empty()) {
            SE::Play(SE::Cue::ErrorNormal);
            Common::UI::FlyText::View::Add(refusal_);
        } else if (isActive_) {
            SE::Play(SE::Cue::DecideNormal);
            onClick();
        }
    };
}

void SkillItemView::clear() {
    isActive_ = false;
    refusal_.clear();
    node().setLocalScale(glm::vec3(1));
    for (const auto& text : {txtName, txtCost, txtKind, txtUses}) text->setText("");
    for (const auto& part : {lit, lock, Ref<Node>(&stop->node()), Ref<Node>(&rimgIcon->node())}) part->setActive(false);
    for (const auto& reach : reaches) reach->setActive(false);
    txtName->setColor(colorOf("soft"));
    // Takes back the extra width that Setup() gives the words of a skill without an icon.
    words->rect()->setSizeDelta({0, 0});
}

void SkillItemView::Setup(const ModelDevil& unit, int slot) {
    clear();
    const auto& skills = unit.skills().raw;
    const Skill* skill = size_t(slot) < skills.size() ? skills[size_t(slot)] : nullptr;
    const auto& slots = unit.BaseData().skl;
    const bool canLearn = size_t(slot) < slots.size() && slots[size_t(slot)] && slots[size_t(slot)]->is_learn;
    // Full for a skill, 0.7 for an empty slot whose is_learn is set, 0.35 for the rest.
    node().getOrAdd<engine::CanvasGroup>()->setAlpha(skill ? 1 : canLearn ? 0.7f : 0.35f);
    eventTrigger->hasRing = skill != nullptr;
    if (!skill) return txtKind->setText(canLearn ? GetText("battle_skill_empty") : "");

    // Set before setupActive(), since the cost check and refuse() there both read the lock.
    lock->setActive(!unit.Data().is_awk && unit.skills().isSkillAwake(slot));
    txtName->setText(skill->name);
    Game::Devil::showSign(rimgIcon, *skill, skill->active ? skill->img : "psv");
    if (skill->active)
        setupActive(unit, *skill);
    else
        txtKind->setText(GetText("battle_skill_passive"));
    if (lock->isActiveSelf()) {
        // A reason found by setupActive() goes first; the awakening is named when there is no
        // other.
        if (refusal_.empty()) refuse(GetText("battle_action_short_arousal_disable"));
    } else if (!rimgIcon->node().isActiveSelf() && txtUses->text().empty()) {
        words->rect()->setSizeDelta({36, 0});  // they take the icon's place
    }
}

void SkillItemView::SetupOther(const std::string& name) {
    clear();
    isActive_ = true;
    lit->setActive(true);
    txtName->setText(name);
    txtName->setColor(colorOf("ink"));
    rimgIcon->node().setActive(true);
    Common::UI::ImageLoader::Request(rimgIcon, GetImageFilePath(Common::Static::Icon::Item, "fame"));
}

void SkillItemView::setupActive(const ModelDevil& unit, const Skill& skill) {
    using namespace Server::Define::Game;
    const auto& active = *skill.active;
    isActive_ = true;
    lit->setActive(true);
    txtName->setColor(colorOf("ink"));

    // A share is printed as the plain figure with a percent sign, while a fixed cost comes from
    // the unit's GetSkillTotalCost().
    const bool isShare =
        active.cost_type == SKILL_COST_TYPE_MP_PERCENT || active.cost_type == SKILL_COST_TYPE_HP_PERCENT;
    const bool costsMp = active.cost_type == SKILL_COST_TYPE_MP || active.cost_type == SKILL_COST_TYPE_MP_PERCENT;
    if (active.cost_type != SKILL_COST_TYPE_NONE)
        txtCost->setText(GetText(costsMp ? "battle_mp" : "battle_hp") +
                         (isShare ? std::to_string(active.cost) + "%" : std::to_string(unit.GetSkillTotalCost(skill))));
    txtCost->setColor(colorOf(costsMp ? "sky" : "leaf"));
    // With a limit of 0 no count is shown; with a limit of 3 and one use behind it, 2 are left.
    if (active.use_limit_count != 0)
        txtUses->setText(GetText("battle_skill_uses", active.use_limit_count - unit.GetSkillUseCount(skill.id)));
    if (!active.IsTargetOwn() && active.type != SKILL_TYPE_BUFF && active.type != SKILL_TYPE_DEBUFF)
        reaches[active.IsTargetSingle() ? 0 : active.IsTargetAll() ? 1 : 2]->setActive(true);

    // The first reason that applies wins: closed, barred, used up, too costly. A closed unit with
    // a barred skill gives the closure as its reason but wears the band of the bar.
    const bool isBarred = active.pvp_disabled && unit.battle().model.IsPVP();
    if (unit.has(Status::Close))
        refuse(GetText("battle_condition_closed", unit.Name()), isBarred ? "battle_skill_pvp_disable" : "battle_close");
    else if (isBarred)
        refuse(GetText("battle_action_short_pvp_disable"), "battle_skill_pvp_disable");
    else if (unit.isOverUseLimit(skill))
        refuse(GetText("battle_action_short_limit"), "battle_skill_limit_over");
    else if (!unit.hasEnoughCost(skill, false) && !(costsMp && lock->isActiveSelf()))  // its awakening comes first
        refuse(GetText(costsMp ? "battle_action_short_mp" : "battle_action_short_hp"),
               costsMp ? "battle_not_enough_mp" : "battle_not_enough_hp");
}

// Undoes the lit look that setupActive() gave. The band is the key of its text and also chooses
// the tint; a locked skill shows no band, though its reason is kept.
void SkillItemView::refuse(std::string reason, const std::string& band) {
    refusal_ = std::move(reason);
    lit->setActive(false);
    txtName->setColor(colorOf("soft"));
    if (band.empty() || lock->isActiveSelf()) return;
    stop->node().setActive(true);
    stop->setColor(band == "battle_close" ? sealTint : stopTint);
    txtStop->setText(GetText(band));
}

}  // namespace Ashgrove::Scenes::Battle::UI
