#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/features/devil/Duties.h"
#include "game/features/devil/badges.h"

namespace Ashgrove::Http::Party {
struct SCParty;
}
namespace ZORNFW::Art::GUI {
class MaterialChanger;
}

namespace Ashgrove::Game::Devil {

// A devil's face wherever the player picks among several: 74 by 98, in the middle of its root.
//
//      grade --- archetype     Setup shows what the record says and takes away every other mark. The screen then
//      lock  face  material    says again what holds: one tag, the last of which counts, and any of the others.
//         tag, stars
//      level, value or price
class IconSBtnView : public engine::Component {
public:
    // What stands below the face. Unknown and Grade show the level too.
    enum class ViewType { Unknown = -1, Lv, Grade, PhyAtk, PhyDef, MagAtk, MagDef, Hp, Race, Spd };

    // Without a devil it is an empty slot. One that is reused doesn't fade in.
    static Ref<IconSBtnView> Create(const DevilRef& devil, const Ref<Node>& root, ViewType type = ViewType::Lv);
    void Setup(const DevilRef& devil, ViewType type = ViewType::Lv, bool isReused = true);
    // Shows what the record says now, and leaves the screen's marks.
    void Refresh(const DevilRef& devil);
    void SetEmpty() { Setup(nullptr); }
    void Entry() { anim->trigger("entry"); }

    engine::Action<const DevilRef&> onClick, onInvalid, onLongPress;
    const DevilRef& Devil() const { return devil_; }
    void SetLongPress(bool isOn) { evt->isLongPressView = isOn; }

    // One that isn't valid is grey, and its taps go to onInvalid. Refuse also lets them show the text of this key.
    void SetValid(bool isValid);
    bool GetValid() const { return isValid_; }
    void Refuse(std::string reasonKey);

    // Tags
    void SetParty(bool party1 = false, bool party2 = false);  // with their numbers
    // If it is in one of these; a party that stands alone has no number.
    void SetParties(const Http::Party::SCParty* party1, const Http::Party::SCParty* party2 = nullptr);
    void SetHelper();
    void SetDefence();
    void SetDungeon();  // also makes it not valid
    // The one for the first of these that keeps its devil busy.
    void SetDuty(const Duties& duties, Duties::Order order = {Duty::Dungeon, Duty::Helper, Duty::Defence, Duty::Party});
    void SetSelected(bool isSelected);
    void SetBase(bool isBase);

    // Other marks
    void SetUnsetIcon(bool unset) { goMask->setActive(unset); }  // a tap takes it out of its slot
    void SetMaterial(bool active, int number);  // of its slot, or of an item how many pieces are in slots
    void SetItemNum(int num);
    void DispLock(bool isShown) { goIsLock->setActive(isShown); }
    bool IsViewLocked() const { return goIsLock->isActiveSelf(); }
    void SetLabelActive(bool isShown) { goLevel->setActive(isShown); }
    void SetValueIcon(bool isShown) { archeView->Setup(isShown && devil_ ? devil_->arc : -1); }
    Ref<Node> TransformArcheType() const { return &archeView->node(); }
    void SetAwakenError(bool isDone, bool isLack);
    // In the level's place. The price may have icons in it.
    void SetSkillPointText(const std::string& value);
    void SetPriceText(const std::string& text, bool isGold);

protected:
    void created() override;

private:
    void clearMarks();
    void showValue(const Http::Devil::SCBD& kind);
    void showTag(const std::string& text, engine::Color color);
    void showBottom(engine::Color color);
    void tapped();

    Ref<Common::UI::LongPressEvent> evt;
    Ref<engine::Animator> anim;
    Ref<ZORNFW::Art::GUI::MaterialChanger> grey;
    Ref<engine::RawImage> rimg;
    Ref<RarityView> rarityView;
    Ref<ArcheView> archeView;
    Ref<engine::Image> imgTag;
    Ref<Node> goFace, goEmpty, goItem, goMask, goChosen, goGrade, goMaterial, goLevel, goIsNew, goIsLock, goStack,
        goBottom;
    Ref<engine::Text> txtTag, txtLvLabel, txtLv, txtValue, txtGrade, txtMaterialNum, txtStack, txtBottom;
    engine::Color gradeNormalTxtColor, gradeSubspTxtColor, clrPrice, clrGeneric, clrAttack, clrDefence, clrParty,
        clrInUse, clrChosen;
    FIELDS(evt, anim, grey, rimg, rarityView, archeView, imgTag, goFace, goEmpty, goItem, goMask, goChosen, goGrade,
           goMaterial, goLevel, goIsNew, goIsLock, goStack, goBottom, txtTag, txtLvLabel, txtLv, txtValue, txtGrade,
           txtMaterialNum, txtStack, txtBottom, gradeNormalTxtColor, gradeSubspTxtColor, clrPrice, clrGeneric,
           clrAttack, clrDefence, clrParty, clrInUse, clrChosen)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    DevilRef devil_;
    ViewType type_ = ViewType::Unknown;
    bool isValid_ = true;
    std::string reasonKey_;
    Ref<AwakenItemView> awakenItemView_;
};

}  // namespace Ashgrove::Game::Devil
