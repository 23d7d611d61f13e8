#pragma once

#include "game/common/sound/se/Player.h"
#include "game/features/devil/badges.h"
#include "game/features/devil/skillViews.h"
#include "game/scenes/GachaScene/AnimRoot.h"
#include "game/scenes/GachaScene/Model.h"
#include "game/scenes/GachaScene/View3D.h"

namespace Ashgrove::Scenes::GachaScene {

// The skill of a devil's archetype, or the one that it has brought along: it lands in its slot with a flash.
class ItemSkillView : public engine::Component {
public:
    enum Event { ANIM_SKILL_EVENT_DONE, ANIM_SKILL_EVENT_SE };
    engine::Action<int> onAnimFinish;

    static Ref<ItemSkillView> Create(Game::Devil::SkillSlot slot, bool awaken, const Ref<Node>& parent);
    const Ref<Game::Devil::SkillItemView>& icon() const { return skillItemView_; }
    void SetEntry();
    void Skip(bool skips);

private:
    Ref<Node> trs_premium_model_skill;
    Ref<engine::Animator> anim;
    FIELDS(trs_premium_model_skill, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", ANIM_SKILL_EVENT_DONE}};

    Ref<Game::Devil::SkillItemView> skillItemView_;
};

// What lies over the stage: a devil's greeting, stars, name and skills. A tap hurries on whatever is playing.
//
//     intro (the first devil only) - main part - the player looks - out
class View : public engine::Component {
public:
    engine::Action<const Game::Devil::SkillRef&> onSkill;

    void Setup(std::shared_ptr<const Model> model, const Ref<View3D>& view3d);
    // Ends when the player has gone on, and says whether that was by the skip button.
    Task<bool> present(int idx);
    // One summoning for all of them, in which none is seen.
    Routine presentAll();
    void onEndModelAndUI();

private:
    using Cue = Sound::SE_SYS_CMN;
    enum class Phase { None, IntroFree, Intro, Main, Wait };
    enum ArcheEvent { DONE, ARCHTYPE_OPEN, AWAKEN_SKILL_OPEN, LEARN_SKILL_OPEN, AWAKEN_BALL, LEARN_BALL };
    static constexpr size_t SKILL_MAX = 6;

    const SCGachaExecDevil& devil() const { return *model_->devils[size_t(devil_idx_)]; }
    std::array<Ref<AnimRoot>, 4> roots() const {
        return {anim_anim_root, anim_devil_balloon_root, anim_msg_root, anim_rarity_root};
    }
    void setPhase(Phase phase);
    void SetDevilModel();
    void showSkills();
    void PlayMainPart();
    void enter();
    void showRoots();
    void UiAnimSequence();
    void heardArche(int event);
    void hurry();
    void skip();
    void setSkipping(bool skips);
    void hold(Cue cue) { held_.emplace_back(cue); }
    void StopSeAll();
    Routine playLater(Cue cue, int frames);

    Ref<engine::Animator> anim_root, animArche;
    Ref<AnimRoot> anim_anim_root, anim_devil_balloon_root, anim_msg_root, anim_rarity_root;
    std::vector<Ref<Node>> rarity;
    Ref<engine::Button> btn_next_wall, btn_skip, btn_skip_wall;
    Ref<engine::Text> txt_name, txt_talk;
    Ref<Node> trs_root_ui, trs_new_root, trsAwakenSkillTarget, trsLearnSkillTarget;
    std::array<Ref<Node>, SKILL_MAX> trs_premium_model_skill;
    Ref<Game::Devil::ArcheView> archeView;
    Ref<Game::Devil::GradeView> gradeView;
    FIELDS(anim_root, animArche, anim_anim_root, anim_devil_balloon_root, anim_msg_root, anim_rarity_root, rarity,
           btn_next_wall, btn_skip, btn_skip_wall, txt_name, txt_talk, trs_root_ui, trs_new_root, trsAwakenSkillTarget,
           trsLearnSkillTarget, trs_premium_model_skill, archeView, gradeView)
    // The whole's entry raises 1 when its parts are to enter, and 0 when they have.
    static constexpr engine::Awaited awaited[] = {{"anim_root", "entry", 0},
                                                  {"anim_root", "entry", 1},
                                                  {"animArche", "awaken_entry", DONE},
                                                  {"animArche", "awaken_entry", AWAKEN_SKILL_OPEN},
                                                  {"animArche", "awaken_learn_entry", DONE},
                                                  {"animArche", "awaken_learn_entry", AWAKEN_SKILL_OPEN},
                                                  {"animArche", "awaken_learn_entry", LEARN_SKILL_OPEN}};

    std::shared_ptr<const Model> model_;
    Ref<View3D> view3d_;
    Phase phase_ = Phase::None;
    int devil_idx_ = -1;
    std::optional<bool> goesOn_;  // by a skip or not
    bool isMainFinish_ = false, skipMainAnim_ = false;
    std::vector<Ref<Game::Devil::SkillItemView>> skillItems_;
    Ref<ItemSkillView> itemViewAwaken_, itemViewLearn_;
    std::vector<Sys::Sound::SE::Held> held_;
};

}  // namespace Ashgrove::Scenes::GachaScene
