/*
 * Fills the parts of the learning screen and reports taps through callbacks that the owner sets.
 * View shows the base and its slots, SkillMenuView offers what can be done with a slot, and
 * SkillList lays out the skills in reused rows. ConfirmPanel and ResultPanel compare the skill
 * before and after to tell a rank-up from a new skill, and both pass rank-ups on to RankUpView.
 */
#include "game/scenes/Learn/views.h"

#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Learn {

void SkillMenuView::created() {
    menu_wall->onClick = [this] { Close(); };
    btnInherit->onClick.add([this] { press(inherit_, onInherit); });
    btnLvUp->onClick.add([this] { press(rankUp_, onLvUp); });
    Close();
}

void SkillMenuView::Open(const Node& slot, Refusal inherit, Refusal rankUp) {
    // Kept until a button is pressed: a grey button still reacts, and press tells the reason.
    inherit_ = std::move(inherit);
    rankUp_ = std::move(rankUp);
    node().setActive(true);
    menu_root->setPosition(slot.position());
    greyInherit->setEnabled(inherit_.has_value());
    greyLvUp->setEnabled(rankUp_.has_value());
    anim->trigger("entry");
}

void SkillMenuView::press(const Refusal& refusal, const engine::Action<>& action) {
    // A refusal leaves the menu open. Otherwise it closes first, so the action runs with the menu
    // gone.
    if (Game::Growth::tellRefusal(refusal)) return;
    Close();
    action();
}

void SkillList::Show(std::vector<Skill> skills, int points) {
    // Set before the early return: a first call with no skills and 0 points equals the initial
    // state and would otherwise never show the empty note.
    goEmpty->setActive(skills.empty());
    // The vectors compare pointers, so only the same shared skill objects in the same order count
    // as unchanged.
    if (skills == skills_ && points == points_) return;
    skills_ = std::move(skills);
    points_ = points;
    dressRows<SkillLineView>(*rscr_skill, [this](SkillLineView& line, size_t row) { fill(line, row); });
    // Rounds up: 9 skills in rows of 4 give (9 + 3) / 4 = 3 rows.
    showRows(*rscr_skill, (skills_.size() + SkillLineView::NUM - 1) / SkillLineView::NUM);
    enterRows(*rscr_skill);
}

void SkillList::fill(SkillLineView& line, size_t row) {
    // Row 2 starts at skill 8. With 9 skills its first column is filled and the other three are
    // hidden.
    for (size_t index = row * SkillLineView::NUM; const auto& [card, price] : line.columns) {
        const Skill skill = index < skills_.size() ? skills_[index++] : nullptr;
        // The parent holds both card and price, so they vanish together.
        card->node().parent()->setActive(bool(skill));
        if (!skill) continue;
        card->node().setName("skill_" + std::to_string(skill->id));
        card->Setup({.skill = std::make_shared<Http::DevilSkill::SCSkill>(skill->id, 0)});
        card->GrayOut(skill->cap_pt > points_);
        // Captures the skill itself and not its index; refilling a reused row replaces the
        // callback.
        card->onClick = [this, skill](const SkillRef&) { onClick(skill); };
        card->onLongPress = [this, skill](const SkillRef&) { onLongPress(skill); };
        price->setText(std::to_string(skill->cap_pt));
    }
}

SkillCard SkillList::cardOf(int skillId) const {
    // Searches the row components that exist under the scroll, not skills_, so a listed skill may
    // have no card.
    for (const auto& line : rscr_skill->GetComponentsInChildren<SkillLineView>())
        for (const SkillCard& column : line->columns)
            if (column.card->Skill() && column.card->Skill()->id == skillId) return column;
    return {};
}

void View::created() {
    for (size_t place = 0; place < skills.size(); ++place) {
        const auto& card = skills[place].card;
        card->node().setName("skill_slot_" + std::to_string(place));
        card->onClick = [this, place](const SkillRef&) { onSlot(place); };
        card->onLongPress = [this](const SkillRef& skill) {
            // An empty slot has no skill to show, but a tap on it still reports its place.
            if (skill) onLongPressSkill(skill);
        };
    }
}

void View::ShowBase(const Game::DevilRef& base, std::optional<int> pointsLeft) {
    goBase->setActive(bool(base));
    // Level and points keep their old values, hidden along with goBase.
    if (!base) return;
    lvText->setText(GetText("game_level", base->lv));
    points->Show(base->spt, pointsLeft);
}

void View::ShowSlot(size_t place, const SkillSlot& slot, bool isGrey, bool isChosen) {
    const auto& [card, level] = skills[place];
    card->Setup(slot);
    card->GrayOut(isGrey);
    isChosen ? card->OnLearnSelected() : basePanel->hasChanged() ? card->SetEntry() : card->SetNormal();
    // Level 1 goes unmarked; a number appears from level 2 on.
    level->setText(card->Skill() && slot.skill->lv > 1 ? GetText("game_level", slot.skill->lv) : "");
}

void View::ShowList(bool isOfSkills) {
    skills_list->node().setActive(isOfSkills);
    list->node().setActive(!isOfSkills);
}

void RankUpView::Setup(const Http::DevilSkill::SCSkill& before, int after) {
    const auto& skill = Common::Context::FindDevilSkill(before.id);
    txtBeforeLv->setText(std::to_string(before.lv));
    txtAfterLv->setText(std::to_string(after));
    // The description is looked up by the level the skill rises from. A skill without an active
    // part gets an empty text.
    lvupDescTxt->setText(skill && skill->active ? skill->active->GetLvUpDesc(before.lv) : "");
}

void ConfirmPanel::Setup(const Game::DevilRef& material, const SkillRef& old, const SkillRef& learned) {
    // The numbers complete the question's key, learn_confirm_question_0 to _2, so keep the order.
    enum Kind { IntoEmpty, OverAnother, RankUp };
    // A skill with id 0 counts as an empty slot. The same id on both sides means a rank-up.
    const Kind kind = !old || old->id == 0 ? IntoEmpty : old->id != learned->id ? OverAnother : RankUp;
    questionTxt->setText(GetText("learn_confirm_question_" + std::to_string(kind)));
    learnSkillTxt->setText(GetText(kind == RankUp ? "learn_confirm_raised_skill" : "learn_confirm_new_skill"));

    const auto icon = Game::Devil::IconSBtnView::Create(material, vanishDevilRoot);
    icon->onClick = icon->onLongPress = [this](const Game::DevilRef& devil) { onLongPressItem(devil); };
    learnSkill->Setup({.skill = learned});
    vanishSkill->Setup({.skill = old});
    learnSkill->onLongPress = vanishSkill->onLongPress = [this](const SkillRef& skill) {
        if (skill) onSkill(skill);
    };
    goVanishSkill->setActive(kind == OverAnother);
    rankUp->node().setActive(kind == RankUp);
    // learned still has the present level here, so the next is reckoned from old: 2 rises to 3.
    if (kind == RankUp) rankUp->Setup(*old, old->lv + 1);
}

void ResultPanel::Setup(const SCDevil& before, const SCDevil& after, size_t slot) {
    // after may have fewer slots than before, and then learned is null.
    const SkillRef old = before.skl[slot], learned = slot < after.skl.size() ? after.skl[slot] : nullptr;
    const bool isRaised = old && learned && old->id == learned->id;
    txtLearn->setText(GetText(isRaised ? "learn_skill_lvup" : "learn_skill_get"));
    skillItem->Setup({.skill = learned});
    skillItem->SetLongPress(false);
    // Each prefab brings rankUp or slots, so both are tested before use.
    if (rankUp && isRaised) rankUp->Setup(*old, learned->lv);
    if (!slots) return;
    slots->Setup(std::make_shared<SCDevil>(after), {.isNoAnim = true});
    slots->SkillRoot(int(slot))->get<SkillItemView>()->OnLearnSelected();
}

}  // namespace Ashgrove::Scenes::Learn
