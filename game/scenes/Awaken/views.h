#pragma once

#include "game/features/devil/skillViews.h"
#include "game/features/devil/statViews.h"
#include "game/features/growth/Screen.h"
#include "game/features/growth/awakening.h"
#include "game/features/prize/View.h"

namespace Ashgrove::Scenes::Awaken {

using Game::SCDevil;
using Http::Prize::SCPrize;

// An item that awakening takes, with how many of it the player has and needs.
class ItemView : public engine::Component {
public:
    using OnTouch = engine::Action<const SCPrize&>;
    // In place of what the root has; they can pop up.
    static void List(const Game::Growth::Awakening::Price& price, const Ref<Node>& root, const OnTouch& onTouch,
                     bool isAnim = false);

private:
    Ref<Game::Prize::View> icon;
    Ref<engine::Text> txtRequiredNum;
    engine::Color colNotEnough;
    FIELDS(icon, txtRequiredNum, colNotEnough)
};

// Beside the chosen devil what it takes; below it either its skills or its values, as they will be.
class View : public Game::Growth::View {
public:
    engine::Action<const SCPrize&> onClickItem;

    void ShowDevil(const Game::DevilRef& devil, float bonus);
    void ShowButtons(bool hasItems, int scrollNum);

    Ref<engine::Button> btnAwaken, btnAwakenItem;
    Ref<Game::Prize::View> scrollIcon;
    Ref<Game::Devil::SimpleSkillView> skillView;
    Ref<Node> itemRoot;

protected:
    void created() override;

private:
    void showPage();
    void markOpenedSkill(const SCDevil& devil);

    Ref<Node> goDevil, goPages, goNoPages, skillNode, statusNode;
    Ref<engine::Button> btnSwitch;
    Ref<engine::Text> txtBaseDevilLv, txtHP, txtSwitch, scrollText;
    Ref<Game::Devil::GradeView> gradeView;
    Ref<Game::Devil::ArcheView> archeView;
    Ref<Game::Growth::Gauges> gauges;
    Ref<Game::Devil::ResistView> resistView;
    Ref<ZORNFW::Art::GUI::MaterialChanger> grey;
    engine::Color colEnough, colNotEnough;
    FIELDS_BEFORE(Game::Growth::View, btnAwaken, btnAwakenItem, scrollIcon, skillView, itemRoot, goDevil, goPages,
                  goNoPages, skillNode, statusNode, btnSwitch, txtBaseDevilLv, txtHP, txtSwitch, scrollText, gradeView,
                  archeView, gauges, resistView, grey, colEnough, colNotEnough)

    Ref<Node> openedMark_;
    bool showsSkills_ = true;
};

// In the confirmation: the devil, what it will gain, and the items or the scroll that it takes.
class ConfirmPanel : public engine::Component {
public:
    void Setup(const Game::DevilRef& devil, bool useScroll, const ItemView::OnTouch& onItem);

    Ref<Game::Devil::IconSBtnView> btnIcon;
    Ref<engine::Button> btnScroll;  // lies in the place of yes

private:
    Ref<Node> trsBtnIconRoot, trsItemRoot;
    Ref<engine::Text> txtDevilRace, txtDevilName, txtDevilNewAbility, txtUseItemTitle, txtUseItemHave, txtLabel,
        txtValue;
    FIELDS(btnScroll, trsBtnIconRoot, trsItemRoot, txtDevilRace, txtDevilName, txtDevilNewAbility, txtUseItemTitle,
           txtUseItemHave, txtLabel, txtValue)
};

// The skills that have opened, over the devil's numbers.
class ResultPanel : public engine::Component {
public:
    engine::Action<const Game::Devil::SkillRef&> onClickSkill;
    void Setup(const SCDevil& before, const SCDevil& after);
    void revealSkills();

    Ref<Game::Growth::Stats> stats;
    Ref<Node> skillItemRoot;

private:
    Ref<Node> txtAwakenGotSkill, txtNoSkill;
    FIELDS(stats, skillItemRoot, txtAwakenGotSkill, txtNoSkill)

    std::vector<Ref<Game::Devil::SkillItemView>> skills_;
};

}  // namespace Ashgrove::Scenes::Awaken
