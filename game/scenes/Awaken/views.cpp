/*
 * Fills the views of the awakening: the main page, the list of items that it costs, the
 * confirmation and the result. The main view shows either skills or status, and showPage keeps
 * both nodes and the switch's label in step with showsSkills_. ItemView::List serves the main page
 * and the confirmation alike, so owned and required numbers look the same in both. Nothing here
 * spends items or changes the player's devil; the raised status is worked out on a copy.
 */
#include "game/scenes/Awaken/views.h"

#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Awaken {

namespace Awakening = Game::Growth::Awakening;
using Game::PlayerInfo::Model::GetAwakeItem;

// Clears the root first, so it can be called at every redraw without rows piling up. A press and a
// long press on an icon do the same.
void ItemView::List(const Awakening::Price& price, const Ref<Node>& root, const OnTouch& onTouch, bool isAnim) {
    Utility::ObjectUtil::destroyChildren(*root);
    for (const SCPrize& item : price) {
        const auto view =
            ZORNFW::uGUI::Manager::Create<ItemView>("Prefabs/Awaken/awaken_material_item", {.root = root});
        view->icon->Setup(item, {.isAnim = isAnim, .numDisp = false});
        view->icon->node().setName("item_" + std::to_string(item.id));
        view->icon->onClick = view->icon->onLongPress = onTouch;
        view->txtRequiredNum->setText(GetText("game_num_slash_max", GetAwakeItem(item.id), item.num));
        // Rows are built afresh, so only a shortage needs a colour: 3 of 5 gets colNotEnough, 5 of
        // 5 keeps the prefab's own.
        if (GetAwakeItem(item.id) < item.num) view->txtRequiredNum->setColor(view->colNotEnough);
    }
}

void View::created() {
    // The flag is flipped before showPage, which reads it; then only the page that has just
    // appeared starts its animation again.
    btnSwitch->onClick.add([this] {
        showsSkills_ = !showsSkills_;
        showPage();
        showsSkills_ ? skillView->RestartAnim() : resistView->Restart();
    });
    showPage();
}

void View::showPage() {
    skillNode->setActive(showsSkills_);
    statusNode->setActive(!showsSkills_);
    // The label names the page that a press leads to, not the one on show.
    txtSwitch->setText(GetText(showsSkills_ ? "awaken_show_status" : "awaken_show_skills"));
}

void View::ShowDevil(const Game::DevilRef& devil, float bonus) {
    // Asked once and kept, since both the item icons and the skills animate by it. A devil without
    // BD() counts as unknown, which protects the uses of BD() further down.
    const bool isAnother = basePanel->hasChanged(), isKnown = devil && devil->BD();
    goDevil->setActive(isKnown);
    goPages->setActive(isKnown);
    goNoPages->setActive(!isKnown);
    if (!isKnown) return;
    txtBaseDevilLv->setText(std::to_string(devil->lv));
    gradeView->Setup(devil->BD()->grade);
    archeView->Setup(devil->arc);
    ItemView::List(Awakening::priceOf(*devil, false), itemRoot, onClickItem, isAnother);

    // The animation runs only for another devil while the skills are on show. A redraw of the same
    // devil passes true for isNoAnim, and so does a new devil on the status page.
    skillView->Setup(devil, {.isNoAnim = !isAnother || !showsSkills_, .isForceUnlock = true});
    markOpenedSkill(*devil);
    // A copy, because raiseStatus changes what it is given; the gauges need the present and the
    // raised values side by side.
    SCDevil awakened = *devil;
    Awakening::raiseStatus(awakened, bonus);
    gauges->Promise(*devil, awakened);
    txtHP->setText(std::to_string(devil->hp));
    resistView->Setup(devil);
}

// Marks the first locked slot, the one shown as opening. With slots open, open, locked, locked the
// mark goes to root 2. The old mark is removed first, so a devil with no locked slot ends up
// without any.
void View::markOpenedSkill(const SCDevil& devil) {
    if (openedMark_) std::exchange(openedMark_, {})->destroy();
    const auto slots = Game::Devil::slotsOf(devil);
    const auto opened = std::ranges::find_if(slots, &Game::Devil::SkillSlot::isLock);
    if (opened == slots.end()) return;
    openedMark_ = ZORNFW::uGUI::Manager::Create("Prefabs/Awaken/skill_release_item",
                                                {.root = skillView->SkillRoot(int(opened - slots.begin()))});
}

void View::ShowButtons(bool hasItems, int scrollNum) {
    grey->setEnabled(!hasItems);
    scrollIcon->setGrey(scrollNum == 0);
    scrollText->setText(GetText("awaken_scroll_num", scrollNum));
    // Set for both cases, since this text stays while the number changes: 0 gives colNotEnough, 1
    // or more colEnough.
    scrollText->setColor(scrollNum > 0 ? colEnough : colNotEnough);
}

// Needs a devil whose BD() is there, as it is read without a test.
void ConfirmPanel::Setup(const Game::DevilRef& devil, bool useScroll, const ItemView::OnTouch& onItem) {
    btnIcon = Game::Devil::IconSBtnView::Create(devil, trsBtnIconRoot);
    txtDevilRace->setText(Common::Context::FindDevilRaceName(devil->BD()->race));
    txtDevilName->setText(devil->BD()->name);
    std::string gains;
    // One line for each skill gained, then a line for the status; a devil that gains two skills
    // gets three lines, one that gains none just the last.
    for (const auto& slot : Awakening::GetAwakeSkills(*devil))
        gains += GetText("awaken_confirm_get_skill", Common::Context::FindDevilSkill(slot.skill->id)->name) + '\n';
    txtDevilNewAbility->setText(gains + GetText("awaken_confirm_status_up"));

    txtUseItemTitle->setText(GetText(useScroll ? "awaken_confirm_has_item_num" : "awaken_remove_confirm_title"));
    txtUseItemHave->node().setActive(useScroll);
    btnScroll->node().setActive(useScroll);
    // Items are listed only when they are the price. With a scroll the code goes on to show how
    // many are owned and that one is used.
    if (!useScroll) return ItemView::List(Awakening::priceOf(*devil, false), trsItemRoot, onItem);
    const int scroll = Awakening::scroll().id;
    const auto showScrolls = [&](const Ref<engine::Text>& text, int number) {
        ZORNFW::uGUI::TextManager::SetTextRaw(
            text, GetText("game_icon_num", Common::Context::ItemToIconName(scroll), number));
    };
    showScrolls(txtUseItemHave, GetAwakeItem(scroll));
    showScrolls(txtValue, 1);
    txtLabel->setText(GetText("awaken_scroll"));
}

// The skills are taken from the devil as it was before, like those in the confirmation. They are
// added to skills_ without clearing it, so a panel is to be set up once.
void ResultPanel::Setup(const SCDevil& before, const SCDevil& after) {
    stats->ShowBefore(before, after);
    for (const auto& slot : Awakening::GetAwakeSkills(before)) {
        const auto skill = skills_.emplace_back(Game::Devil::SkillItemView::Create(slot, skillItemRoot, false));
        skill->onClick = skill->onLongPress = [this](const Game::Devil::SkillRef& chosen) { onClickSkill(chosen); };
    }
    // Exactly one of the two texts is shown, by whether any skill was gained.
    txtAwakenGotSkill->setActive(!skills_.empty());
    txtNoSkill->setActive(skills_.empty());
}

// Kept apart from Setup so that the caller can choose the moment; does nothing when no skill was
// gained.
void ResultPanel::revealSkills() {
    for (const auto& skill : skills_) skill->SetEntry();
}

}  // namespace Ashgrove::Scenes::Awaken
