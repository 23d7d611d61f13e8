#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/touch/PointerDownUpEvent.h"
#include "game/common/touch/TouchPanel.h"
#include "game/common/ui/ButtonShift.h"
#include "game/common/ui/Tab.h"
#include "game/features/devil/ModelView.h"
#include "game/features/devil/ProfileView.h"
#include "game/features/devil/tabs.h"

namespace Ashgrove::Game::Devil {

// What a devil says when the player looks at it. It fades after a while.
class SpeakView : public engine::Component {
public:
    void Setup(const std::string& line);

private:
    Routine fadeOut();

    Ref<engine::Text> txt;
    Ref<engine::Animator> anim;
    float lifeTime = 3;  // seconds
    FIELDS(txt, anim, lifeTime)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out"}};

    engine::RunningRoutine fading_;
};

// One devil in full, over the whole screen. It sends nothing, and shows only what the record says.
//
//     <    its model     race, name, stars    >
//          to turn       what it says
//          and poke      lock, review
//     | status | skills | stones | story |
class View : public engine::Component {
public:
    enum class Tab { Status, Skill, Magatama, Desc };
    struct Style {
        bool model = true;    // else it lets the stage behind it show
        bool simple = false;  // only the first two tabs
        bool exitBtn = false;
        bool speaks = true;
        bool lock = true, equip = true, review = true;
        bool pages = true;  // there are other devils to turn to
    };

    void Setup(Style style);
    // Another devil, on the same tab. One of an unknown kind changes nothing.
    void Show(const DevilRef& devil);
    void ShowLock();  // as the record has it; once it has been locked, a lent devil is the player's and can wear stones
    void SetDesc(const std::string& desc) { viewDesc->SetDesc(desc); }

    Tab CurrentTab() const { return currentTab_; }
    bool IsReady() const { return !viewModel_ || viewModel_->Ready(); }
    // For tutorials to point at.
    Ref<Node> TabBar() const { return &tab->node(); }
    Ref<Node> StatusPage() const { return &viewStatus->node(); }
    Ref<Node> LockButton() const { return &btnLock->node(); }

    engine::Action<> onBack, onNext, onChangeTab, onEquip, onExit, onReview, onLock;
    engine::Action<const SkillRef&> onSkill;
    engine::Action<const Http::Prize::SCPrize&> onItem;
    engine::Action<const StoneRef&> onMagatama;

protected:
    void destroyed() override;

private:
    void setUpModel();
    Routine EnableButtonShift();
    void setUpTabs(const Style& style);
    void setUpHelp();
    void showTab();
    void speak(const Http::Devil::SCBD& kind);
    void PlayVoice();

    Ref<Node> goStage, goNew, goLocked, goHelpWall, trsHelp, trsGradeHelp;
    Ref<engine::RawImage> rimgModel;
    Ref<Common::TouchPanel> touchPanel;
    Ref<ProfileView> profileView;
    Ref<SpeakView> speakView;
    Ref<Common::UI::ButtonShift> btnShift;
    Ref<engine::Button> btnLock, btnReview, btnExit;
    Ref<Common::UI::Tab> tab;
    Ref<TabStatusView> viewStatus;
    Ref<TabSkillView> viewSkill;
    Ref<TabMagatamaView> viewMagatama;
    Ref<TabDescView> viewDesc;
    std::array<Ref<Common::UI::PointerDownUpEvent>, 5> help;  // by HelpView::Type
    Ref<engine::Animator> anim;
    FIELDS(goStage, goNew, goLocked, goHelpWall, trsHelp, trsGradeHelp, rimgModel, touchPanel, profileView, speakView,
           btnShift, btnLock, btnReview, btnExit, tab, viewStatus, viewSkill, viewMagatama, viewDesc, help, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    Ref<ModelView> viewModel_;
    engine::RunningRoutine shiftWakes_;
    DevilRef devil_;
    Tab currentTab_ = Tab::Status;
    size_t nextCry_ = 0;
    bool speaks_ = true, canEquip_ = true;
};

}  // namespace Ashgrove::Game::Devil
