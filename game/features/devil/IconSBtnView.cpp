/*
 * Draws a devil, an item or an empty slot as a button and sorts its taps by whether it is valid.
 * Setup clears the marks, draws the record through Refresh and showValue, and leaves the icon
 * valid; marks set before it are lost. The tags share one image and text, and the texts in the
 * level's place share another, so in each group the later call replaces the earlier.
 */
#include "game/features/devil/IconSBtnView.h"

#include "framework/art/MaterialChanger.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/icons.h"
#include "game/common/sound/SE.h"
#include "game/common/ui/widgets.h"
#include "game/http/master/master.h"
#include "game/http/party/records.h"

namespace Ashgrove::Game::Devil {

Ref<IconSBtnView> IconSBtnView::Create(const DevilRef& devil, const Ref<Node>& root, ViewType type) {
    const auto icon = ZORNFW::uGUI::Manager::Create<IconSBtnView>("Prefabs/DevilIcon/devil_ic_s_btn", {.root = root});
    icon->Setup(devil, type, false);
    return icon;
}

void IconSBtnView::created() {
    evt->onClick.add([this] { tapped(); });
    // Passes a copy of the reference, so that a listener may set this icon up anew without
    // changing its own argument.
    evt->onLongPress.add([this] { onLongPress(DevilRef(devil_)); });
}

void IconSBtnView::tapped() {
    const DevilRef devil = devil_;  // whoever hears of it may set this icon up anew
    // A valid icon without a listener on onClick stays silent; one that isn't valid makes the
    // sound in any case.
    if (!isValid_ || onClick) Common::SE::Play(Common::SE::Cue::SelectNormal);
    if (isValid_) return onClick(devil);
    if (!reasonKey_.empty()) Common::UI::showFlyText(GetText(reasonKey_));
    onInvalid(devil);
}

// The type is stored first because Refresh reads it when it picks the value to show.
void IconSBtnView::Setup(const DevilRef& devil, ViewType type, bool isReused) {
    type_ = type;
    clearMarks();
    Refresh(devil);
    SetLongPress(devil != nullptr);
    if (!isReused) Entry();
}

void IconSBtnView::clearMarks() {
    for (const auto& mark : {goMask, goChosen, goMaterial, goStack, goBottom}) mark->setActive(false);
    imgTag->node().setActive(false);
    // With both false this only hides an overlay that is already there and creates none.
    SetAwakenError(false, false);
    SetValid(true);
}

// Tells three cases apart: no record or no kind gives the empty slot, a record with isItem the
// item's look, and any other the devil's. It touches neither the validity nor the tag, so it can
// follow a change of the record at any time.
void IconSBtnView::Refresh(const DevilRef& devil) {
    using Common::Static::Icon;
    devil_ = devil;
    const auto kind = devil ? devil->BD() : nullptr;
    const bool isDevil = kind && !devil->isItem;
    goFace->setActive(kind != nullptr);
    goEmpty->setActive(!kind);
    goItem->setActive(kind && !isDevil);
    goGrade->setActive(isDevil);
    goIsNew->setActive(isDevil && devil->is_new);
    DispLock(isDevil && devil->is_lck);
    SetLabelActive(isDevil);
    SetValueIcon(isDevil);
    if (!kind) return;

    const auto item = isDevil ? nullptr : Common::Context::FindItem(devil->itemId);
    // An item that isn't found falls back to the small picture of its kind.
    Common::UI::showPicture(
        rimg, item ? GetImageFilePath(Icon::Item, item->img) : GetImageFilePath(Icon::DevilSmall, kind->img));
    rarityView->Setup(devil->rarity, devil->is_awk);
    txtGrade->setText(std::to_string(kind->grade));
    txtGrade->setColor(kind->is_subsp ? gradeSubspTxtColor : gradeNormalTxtColor);
    showValue(*kind);
}

// Needs devil_ to be set, which Refresh does before. An empty text means that the level is shown
// instead: Hp with 1200 writes "1200" and hides the level, while Lv comes to the default case and
// shows it.
void IconSBtnView::showValue(const Http::Devil::SCBD& kind) {
    const auto [text, color] = [&]() -> std::pair<std::string, engine::Color> {
        switch (type_) {
            case ViewType::PhyAtk:
                return {std::to_string(devil_->patk), clrAttack};
            case ViewType::PhyDef:
                return {std::to_string(devil_->pdef), clrDefence};
            case ViewType::MagAtk:
                return {std::to_string(devil_->matk), clrAttack};
            case ViewType::MagDef:
                return {std::to_string(devil_->mdef), clrDefence};
            case ViewType::Hp:
                return {std::to_string(devil_->hp), clrGeneric};
            case ViewType::Spd:
                return {std::to_string(devil_->agi), clrGeneric};
            case ViewType::Race:
                return {Common::Context::FindDevilRaceName(kind.race), clrGeneric};
            default:
                return {};
        }
    }();
    txtValue->setText(text);
    txtValue->setColor(color);
    txtLv->node().setActive(text.empty());
    txtLvLabel->node().setActive(text.empty());
    showLevel(*txtLv, *txtLvLabel, devil_->lv, devil_->rarity);
}

// Drops the reason in both directions, so a plain SetValid(false) refuses without a text.
void IconSBtnView::SetValid(bool isValid) {
    isValid_ = isValid;
    reasonKey_.clear();
    grey->setEnabled(!isValid);
}

void IconSBtnView::Refuse(std::string reasonKey) {
    SetValid(false);
    // Stored after SetValid, which would clear it.
    reasonKey_ = std::move(reasonKey);
}

void IconSBtnView::showTag(const std::string& text, engine::Color color) {
    imgTag->node().setActive(true);
    imgTag->setColor(color);
    txtTag->setText(text);
    // The colour alone decides on the chosen mark, so clrChosen has to differ from the other tag
    // colours. Any other tag takes the mark away.
    goChosen->setActive(color == clrChosen);
}

void IconSBtnView::SetParty(bool party1, bool party2) {
    showTag(GetText("devil_icon_party", party1 && party2 ? "1,2" : party1 ? "1" : party2 ? "2" : ""), clrParty);
}

// With the devil in the first party only, the tag says "1" if a second party is given and has no
// number if not. In both it says "1,2". A devil in neither keeps the tag it had.
void IconSBtnView::SetParties(const Http::Party::SCParty* party1, const Http::Party::SCParty* party2) {
    if (!party1 || !devil_) return;
    const bool isInFirst = std::ranges::count(party1->devils, devil_->uniq);
    const bool isInSecond = party2 && std::ranges::count(party2->devils, devil_->uniq);
    if (isInFirst || isInSecond) SetParty(party2 && isInFirst, isInSecond);
}

void IconSBtnView::SetHelper() { showTag(GetText("devil_icon_helper"), clrInUse); }

void IconSBtnView::SetDefence() { showTag(GetText("devil_icon_defence"), clrInUse); }

void IconSBtnView::SetDungeon() {
    showTag(GetText("devil_icon_gd"), clrInUse);
    // This clears the key of an earlier Refuse; to have a text shown as well, call Refuse
    // afterwards.
    SetValid(false);
}

// Needs a devil, so not for an empty slot. Dispatch and Lock have no tag here: if the order names
// one of them and it is the first that holds, the icon stays as it was.
void IconSBtnView::SetDuty(const Duties& duties, Duties::Order order) {
    const auto duty = duties.first(*devil_, order);
    if (duty == Duty::Party) SetParty();
    if (duty == Duty::Dungeon) SetDungeon();
    if (duty == Duty::Defence) SetDefence();
    if (duty == Duty::Helper) SetHelper();
}

// Passing false hides whatever tag was there, a party's too, so the other tags have to be set
// after it.
void IconSBtnView::SetSelected(bool isSelected) {
    showTag(GetText("devil_icon_selected"), clrChosen);
    imgTag->node().setActive(isSelected);
    goChosen->setActive(isSelected);
}

void IconSBtnView::SetBase(bool isBase) {
    SetSelected(isBase);
    // Comes after SetSelected, which writes its own text.
    txtTag->setText(GetText("devil_icon_base"));
}

void IconSBtnView::SetMaterial(bool active, int number) {
    goMaterial->setActive(active);
    // A number of 3 reads "x3" for an item and "3" for a devil or an empty slot.
    txtMaterialNum->setText((devil_ && devil_->isItem ? "x" : "") + std::to_string(number));
}

void IconSBtnView::SetItemNum(int num) {
    goStack->setActive(true);
    txtStack->setText("x" + std::to_string(num));
}

void IconSBtnView::SetAwakenError(bool isDone, bool isLack) {
    // Created when first needed and then kept for later calls, so icons without such an error
    // never carry one.
    if (!awakenItemView_ && (isDone || isLack)) awakenItemView_ = AwakenItemView::Create(&node());
    if (!awakenItemView_) return;
    awakenItemView_->node().setActive(isDone || isLack);
    awakenItemView_->Setup(isDone, isLack);
}

void IconSBtnView::showBottom(engine::Color color) {
    goBottom->setActive(true);
    txtBottom->setColor(color);
}

void IconSBtnView::SetSkillPointText(const std::string& value) {
    showBottom(clrGeneric);
    ZORNFW::uGUI::TextManager::SetText(txtBottom, "devil_skill_learn_pt", value);
}

void IconSBtnView::SetPriceText(const std::string& text, bool isGold) {
    showBottom(isGold ? clrPrice : clrGeneric);
    ZORNFW::uGUI::TextManager::SetTextRaw(txtBottom, text);
}

}  // namespace Ashgrove::Game::Devil
