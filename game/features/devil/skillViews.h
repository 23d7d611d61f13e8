#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/art/MaterialChanger.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/ui/parts.h"
#include "game/features/devil/skills.h"

namespace Ashgrove::Game::Devil {

// Whether the skill is used, rather than just had.
bool isActiveSkill(const Http::DevilSkill::SCBD& skill);
// "MP4" or "HP15%"; empty for a skill that costs nothing.
std::string costOf(const Http::DevilSkill::SCActive& skill);

// What a skill strikes with. One that is used but has no attribute shows nothing.
void showSign(const Ref<engine::RawImage>& picture, const Http::DevilSkill::SCBD& skill, const std::string& file);

// Whom a skill that hurts, heals or changes a state reaches: one, all or any. For other skills it hides.
class SkillTargetView : public engine::Component {
public:
    void Setup(const Http::DevilSkill::SCBD& skill);

private:
    Ref<engine::Image> img;
    Ref<engine::Text> txt;  // optional
    std::shared_ptr<engine::Sprite> sprSingle, sprAll, sprRandom;
    FIELDS(img, txt, sprSingle, sprAll, sprRandom)
};

// One of a devil's skill slots, 186 by 92, or 276 by 50 in a SimpleSkillView. Where there is neither a skill nor a way
// to learn one, it has only a dash.
class SkillItemView : public engine::Component {
public:
    // One that doesn't enter at once is unseen until SetEntry.
    static Ref<SkillItemView> Create(const SkillSlot& slot, const Ref<Node>& root, bool entersAtOnce = true);
    // Of another player's devil in a duel, what it has learned is a secret.
    void Setup(const SkillSlot& slot, bool isPvp = false);

    engine::Action<const SkillRef&> onClick, onLongPress;
    const SkillRef& Skill() const { return skill_; }
    void SetLongPress(bool isOn) { evt->isLongPressView = isOn; }

    void SetEntry() { anim->trigger("entry"); }
    void SetNormal() { anim->trigger("Normal"); }
    void OnLearnSelected() { anim->trigger("learn_entry"); }  // it glows until SetNormal
    void OnLevelUp() { anim->trigger("Lvup"); }
    void Disable() { anim->trigger("Disabled"); }
    void Skip(bool skips) { anim->speed = skips ? 1000 : 1; }
    void GrayOut(bool isGrey) { grey->setEnabled(isGrey); }
    void SetLockLight() { goLockCover->setActive(false); }  // a locked skill is as bright as the others
    void SetName(const std::string& name) { txtName->setText(name); }
    void SetEmpty(bool isEmpty);

protected:
    void created() override;

private:
    void showSkill(const Http::DevilSkill::SCBD& skill);

    Ref<Common::UI::LongPressEvent> evt;
    Ref<engine::Animator> anim;
    Ref<ZORNFW::Art::GUI::MaterialChanger> grey;
    Ref<engine::RawImage> rimgIcon;
    Ref<SkillTargetView> target;
    Ref<engine::Text> txtName, txtCost, txtUseLimit, txtEmpty;
    Ref<Node> goSlot, goNone, goSkill, goPassive, goLock, goLockCover, goChange, goLearn;
    bool showsPassivesOwnIcon = false;  // and not the one that they share
    FIELDS(evt, anim, grey, rimgIcon, target, txtName, txtCost, txtUseLimit, txtEmpty, goSlot, goNone, goSkill,
           goPassive, goLock, goLockCover, goChange, goLearn, showsPassivesOwnIcon)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    SkillRef skill_;
};

// All six slots of a devil in two columns: 560 by 162.
class SimpleSkillView : public engine::Component {
public:
    struct Look {
        bool isNoAnim = false;
        bool isPvp = false;
        bool isForceUnlock = false;  // as it will be once it has awakened
    };
    void Setup(const DevilRef& devil, Look look);
    void Setup(const DevilRef& devil) { Setup(devil, {}); }
    void RestartAnim();
    Ref<Node> SkillRoot(int index) const { return &skillView.at(size_t(index))->node(); }

    engine::Action<const SkillRef&> onClickSkill;  // a tap or a long press on a slot with a skill

private:
    std::array<Ref<SkillItemView>, 6> skillView;
    FIELDS(skillView)
};

}  // namespace Ashgrove::Game::Devil
