/*
 * Shows a devil's skills, from a row of slots down to the cost and target of each. SimpleSkillView
 * gets the slots and gives one to each SkillItemView, which looks the skill up in the master and
 * decides what of the slot may be seen; showSkill then fills in the details. An item passes its
 * skill on even when it is null, and SimpleSkillView drops those calls.
 */
#include "game/features/devil/skillViews.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/features/devil/badges.h"
#include "game/http/define/Game.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Devil {

// An active part of type 0 counts as none, so such a skill is shown as a passive one.
bool isActiveSkill(const Http::DevilSkill::SCBD& skill) { return skill.active && skill.active->type != 0; }

// Percent types get a sign after the number: a cost of 20 reads "20%" after the MP or HP label,
// and plain "20" for the absolute types. Any other cost type gives an empty text.
std::string costOf(const Http::DevilSkill::SCActive& skill) {
    using namespace Server::Define::Game;
    const int type = skill.cost_type;
    const bool isMp = type == SKILL_COST_TYPE_MP || type == SKILL_COST_TYPE_MP_PERCENT;
    const bool isShare = type == SKILL_COST_TYPE_MP_PERCENT || type == SKILL_COST_TYPE_HP_PERCENT;
    if (!isMp && !isShare && type != SKILL_COST_TYPE_HP) return {};
    return GetText(isMp ? "skill_consume_mp" : "skill_consume_hp") + std::to_string(skill.cost) + (isShare ? "%" : "");
}

void showSign(const Ref<engine::RawImage>& picture, const Http::DevilSkill::SCBD& skill, const std::string& file) {
    // The sign is hidden only for a skill whose active part has attr 0; one without an active part
    // keeps it.
    picture->node().setActive(!skill.active || skill.active->attr != 0);
    if (picture->node().isActiveSelf())
        Common::UI::showPicture(picture, GetImageFilePath(Common::Static::Icon::Skill, file));
}

void SkillTargetView::Setup(const Http::DevilSkill::SCBD& skill) {
    using namespace Server::Define::Game;
    const auto& active = skill.active;
    const int type = active ? active->type : SKILL_TYPE_NONE;
    const bool isAimed = type == SKILL_TYPE_DAMAGE || type == SKILL_TYPE_HEAL || type == SKILL_TYPE_GOOD_STATUS ||
                         type == SKILL_TYPE_BAD_STATUS;
    // Without an active part the type is SKILL_TYPE_NONE, so isAimed is false and active isn't
    // dereferenced. Past this check one of the three targets holds, which is why random needs no
    // test of its own below.
    node().setActive(isAimed && (active->IsTargetSingle() || active->IsTargetAll() || active->IsTargetRandom()));
    if (!node().isActiveSelf()) return;
    const auto [sprite, key] = active->IsTargetSingle() ? std::pair(sprSingle, "devil_skill_target_single")
                               : active->IsTargetAll()  ? std::pair(sprAll, "devil_skill_target_all")
                                                        : std::pair(sprRandom, "devil_skill_target_random");
    img->setSprite(sprite);
    // The caption is optional; a template may have the icon alone.
    if (txt) txt->setText(GetText(key));
}

Ref<SkillItemView> SkillItemView::Create(const SkillSlot& slot, const Ref<Node>& root, bool entersAtOnce) {
    const auto view = ZORNFW::uGUI::Manager::Create<SkillItemView>("Prefabs/Devil/devil_skill", {.root = root});
    view->Setup(slot);
    view->anim->play(entersAtOnce ? "entry" : "unseen");
    return view;
}

void SkillItemView::created() {
    evt->onClick.add([this] { onClick(SkillRef(skill_)); });
    evt->onLongPress.add([this] { onLongPress(SkillRef(skill_)); });
}

void SkillItemView::Setup(const SkillSlot& slot, bool isPvp) {
    // Against other players a changeable slot keeps its skill hidden: the skill isn't even looked
    // up, skill_ stays null, and the text says so in place of "empty".
    const bool isSecret = isPvp && slot.isChange;
    const auto skill = slot.skill && !isSecret ? Common::Context::FindDevilSkill(slot.skill->id) : nullptr;
    skill_ = skill ? slot.skill : nullptr;
    // A changeable slot counts as a slot even while it has no skill; goNone is for those that are
    // neither filled nor changeable.
    goSlot->setActive(skill || slot.isChange);
    goNone->setActive(!goSlot->isActiveSelf());
    goLock->setActive(slot.isLock);
    goLockCover->setActive(slot.isLock);
    goChange->setActive(slot.isChange);
    goLearn->setActive(slot.isLearn && !slot.isChange);
    txtEmpty->setText(GetText(isSecret ? "skill_pvp" : "skill_empty"));
    SetEmpty(!skill);
    SetLongPress(skill != nullptr);
    if (skill) showSkill(*skill);
}

void SkillItemView::SetEmpty(bool isEmpty) {
    goSkill->setActive(!isEmpty);
    txtEmpty->node().setActive(isEmpty);
}

void SkillItemView::showSkill(const Http::DevilSkill::SCBD& skill) {
    const bool isActive = isActiveSkill(skill);
    // The limit is read only for an active skill, since skill.active may be null for a passive
    // one. 0 leaves the text blank.
    const int limit = isActive ? skill.active->use_limit_count : 0;
    SetName(skill.name);
    showSign(rimgIcon, skill, isActive || showsPassivesOwnIcon ? skill.img : "psv");
    goPassive->setActive(!isActive);
    txtCost->setText(isActive ? costOf(*skill.active) : "");
    txtUseLimit->setText(limit > 0 ? GetText("skill_use_limit", limit) : "");
    target->Setup(skill);
}

void SimpleSkillView::Setup(const DevilRef& devil, Look look) {
    auto slots = devil ? slotsWithArchetype(*devil) : std::vector<SkillSlot>();
    // Makes one slot for each view: with 3 slots and 5 views the last two are set up as empty, and
    // slots beyond the views are cut off.
    slots.resize(skillView.size());
    for (size_t i = 0; i < slots.size(); ++i) {
        // This can only take a lock away: with isForceUnlock it becomes false, otherwise it stays
        // as it was.
        slots[i].isLock &= !look.isForceUnlock;
        skillView[i]->Setup(slots[i], look.isPvp);
        skillView[i]->onClick = skillView[i]->onLongPress = [this](const SkillRef& skill) {
            if (skill) onClickSkill(skill);
        };
    }
    if (!look.isNoAnim) RestartAnim();
}

void SimpleSkillView::RestartAnim() {
    for (const auto& slot : skillView) slot->SetEntry();
}

}  // namespace Ashgrove::Game::Devil
