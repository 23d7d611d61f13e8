#pragma once

#include "game/common/ui/rows.h"
#include "game/features/devil/skillViews.h"
#include "game/features/growth/Screen.h"
#include "game/features/growth/learning.h"
#include "game/features/growth/pointViews.h"

namespace Ashgrove::Scenes::Learn {

using Game::SCDevil;
using Game::Devil::SkillItemView;
using Game::Devil::SkillRef;
using Game::Devil::SkillSlot;
using Game::Growth::Refusal;
using Skill = std::shared_ptr<const Game::Growth::Learning::Skill>;

// A skill's card, and a number that goes with it: its level or its price.
struct SkillCard {
    Ref<SkillItemView> card;
    Ref<engine::Text> number;
    FIELDS(card, number)
};

// Below a slot: what is to be done with it. A button that is refused is grey, and says why.
class SkillMenuView : public engine::Component {
public:
    engine::Action<> onInherit, onLvUp;

    void Open(const Node& slot, Refusal inherit, Refusal rankUp);
    void Close() { node().setActive(false); }
    bool isOpen() const { return node().isActiveSelf(); }

    Ref<engine::Button> btnInherit;

protected:
    void created() override;

private:
    void press(const Refusal& refusal, const engine::Action<>& action);

    Ref<engine::Button> btnLvUp;
    Ref<ZORNFW::Art::GUI::MaterialChanger> greyInherit, greyLvUp;
    Ref<Common::UI::Wall> menu_wall;
    Ref<Node> menu_root;
    Ref<engine::Animator> anim;
    FIELDS(btnInherit, btnLvUp, greyInherit, greyLvUp, menu_wall, menu_root, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    Refusal inherit_, rankUp_;
};

// One row of the skills to inherit.
class SkillLineView : public engine::Component {
public:
    static constexpr size_t NUM = 4;
    std::array<SkillCard, NUM> columns;
    FIELDS(columns)
};

// The skills to inherit, with their prices. A card's node is called "skill_" and the id.
class SkillList : public engine::Component {
public:
    engine::Action<const Skill&> onClick, onLongPress;

    // Those that cost more than these points are grey. The same skills stay scrolled as they are.
    void Show(std::vector<Skill> skills, int points);
    // Empty while that skill is far out of view.
    SkillCard cardOf(int skillId) const;

private:
    void fill(SkillLineView& line, size_t row);

    Ref<ZORNFW::uGUI::ReuseScroll> rscr_skill;
    Ref<Node> goEmpty;
    FIELDS(rscr_skill, goEmpty)

    std::vector<Skill> skills_;
    int points_ = 0;
};

//     | portrait  name          |
//     |           slot   slot   |    A tap on a slot opens the menu.
//     | points    slot   slot   |
//     | devils, or skills       |
class View : public Game::Growth::View {
public:
    engine::Action<size_t> onSlot;
    engine::Action<const SkillRef&> onLongPressSkill;

    void ShowBase(const Game::DevilRef& base, std::optional<int> pointsLeft);
    void ShowSlot(size_t place, const SkillSlot& slot, bool isGrey, bool isChosen);
    void ShowList(bool isOfSkills);

    std::array<SkillCard, 6> skills;
    Ref<Node> baseSkillRoot;
    Ref<SkillMenuView> menu;
    Ref<SkillList> skills_list;

protected:
    void created() override;

private:
    Ref<Node> goBase;
    Ref<engine::Text> lvText;
    Ref<Game::Growth::PointsView> points;
    FIELDS_BEFORE(Game::Growth::View, skills, baseSkillRoot, menu, skills_list, goBase, lvText, points)
};

// The level that a skill rises from and to, and what levels do to it.
class RankUpView : public engine::Component {
public:
    void Setup(const Http::DevilSkill::SCSkill& before, int after);

private:
    Ref<engine::Text> txtBeforeLv, txtAfterLv, lvupDescTxt;
    FIELDS(txtBeforeLv, txtAfterLv, lvupDescTxt)
};

// In the confirmation: the devil that goes, the skill that comes, and the skill that it replaces or its next level.
class ConfirmPanel : public engine::Component {
public:
    static constexpr float height = 290;
    engine::Action<const SkillRef&> onSkill;
    engine::Action<const Game::DevilRef&> onLongPressItem;

    void Setup(const Game::DevilRef& material, const SkillRef& old, const SkillRef& learned);

    Ref<Game::Growth::PointsView> points;

private:
    Ref<engine::Text> questionTxt, learnSkillTxt;
    Ref<Node> vanishDevilRoot, goVanishSkill;
    Ref<SkillItemView> learnSkill, vanishSkill;
    Ref<RankUpView> rankUp;
    FIELDS(points, questionTxt, learnSkillTxt, vanishDevilRoot, goVanishSkill, learnSkill, vanishSkill, rankUp)
};

// The skill that a devil has learned, over all of its slots or over its new level.
class ResultPanel : public engine::Component {
public:
    void Setup(const SCDevil& before, const SCDevil& after, size_t slot);
    void revealSkills() { anim->trigger("reveal"); }

private:
    Ref<engine::Text> txtLearn;
    Ref<SkillItemView> skillItem;
    Ref<Game::Devil::SimpleSkillView> slots;  // one of these two
    Ref<RankUpView> rankUp;
    Ref<engine::Animator> anim;
    FIELDS(txtLearn, skillItem, slots, rankUp, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "reveal"}};
};

}  // namespace Ashgrove::Scenes::Learn
