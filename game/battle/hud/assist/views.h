#pragma once

#include "game/battle/flow/Show.h"
#include "game/battle/hud/parts/Panel.h"
#include "game/battle/hud/parts/PlayerInfo.h"
#include "game/battle/hud/party/SkillItemView.h"
#include "game/battle/hud/party/StatusItemView.h"

namespace Ashgrove::Scenes::Battle::UI {

// One way to answer a call for help, and what it earns.
class SkillPanelView : public engine::Component {
public:
    void Setup(const char* title, int fame, const std::string& rewards);

    Ref<SkillItemView> skill;
    Ref<engine::Animator> animator;

private:
    Ref<engine::Text> txtTitle, txtFame, txtRewards;
    FIELDS(skill, animator, txtTitle, txtFame, txtRewards)
};

// A friend calls for help: one of the player's devils can send a skill, or the player only cheers. The answer stays
// lit, with what it has cost and earned, until the call is closed.
class SendView : public Panel {
public:
    void Setup(const std::vector<Show::AssistOffer>& offers, const Http::User::SCUser* target,
               const Http::Battle::BattleAssistSelectResponse& prizes);
    // The computer takes the first, after a moment.
    Task<size_t> choose(std::function<bool()> isAuto);

    Ref<Node> gains;

protected:
    void update() override;

private:
    void heard(const engine::AnimationEvent&) override { node().destroy(); }

    Ref<engine::CanvasGroup> choices;
    Ref<SkillPanelView> rescue, support;
    Utility::PlayerInfo playerInfo;
    Ref<Node> devilRoot;
    FIELDS_BEFORE(Panel, gains, choices, rescue, support, playerInfo, devilRoot)

    Ref<SkillPanelView> chosen_;
    Ref<StatusItemView> helper_;
};

// A friend's devil has helped, and for a while the player can say thanks with a tap.
class AssistThankView : public Panel {
public:
    void offer(std::function<void()> thank);
    void expire() { secondsLeft_ = 0; }
    // Each frame: its seconds count only while nothing lies over it.
    void dress(bool canBeSeen);

protected:
    void created() override;

private:
    Ref<engine::Button> btnThank;
    FIELDS_BEFORE(Panel, btnThank)

    std::function<void()> thank_;
    float secondsLeft_ = 0;
};

// Another player who strikes a gatekeeper.
class SupporterView : public Panel {
public:
    Utility::PlayerInfo playerInfo;
    Ref<engine::Animator> strikeAnimator;
    FIELDS_BEFORE(Panel, playerInfo, strikeAnimator)
};

// Their cards: each comes and strikes, and all stay until the last one has.
class SupportersView : public engine::Component {
public:
    void Setup(const std::vector<Show::CoopHit>& hits);
    Routine strikes(size_t index) const;
    Routine leave() const;

private:
    std::vector<Ref<SupporterView>> cards;
    FIELDS(cards)
};

// What helping has earned, in a line for each thing.
std::string assistGains(int fame, const Http::Array<Http::Item::SCItem>& prizes = {});

}  // namespace Ashgrove::Scenes::Battle::UI
