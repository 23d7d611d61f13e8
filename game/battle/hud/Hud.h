#pragma once

#include "game/battle/hud/View.h"
#include "game/battle/hud/seen.h"
#include "game/battle/input/PlayerInput.h"

namespace Ashgrove::Scenes::Battle::UI {

// Keeps the HUD as the battle stands, and hands the player's taps on.
//
// Between the actions it simply looks at the battle each frame. During one the rules are ahead of what players have
// seen, so it waits for the stage to tell of each blow.
class Hud : public Overlay {
public:
    Hud(GameManager& battle, const Stage& stage);
    Hud(const Hud&) = delete;
    ~Hud() override;

    void attach(Control& flow, PlayerInput& input);
    void step();
    View& view() const { return *view_; }
    const Control& flow() const { return *flow_; }
    PlayerInput& input() const { return *input_; }

    // From the announcement of an action to its last blow.
    class Acting {
    public:
        Acting(Hud& hud, const Action& action);
        Acting(const Acting&) = delete;
        ~Acting();

    private:
        Hud& hud_;
        const Action& action_;
    };

    void waveStarts();
    void commandWanted(const ModelDevil& unit, bool canTalk);
    void targetWanted(bool isDead);
    void aims(int enemy) { aim_ = enemy; }
    void openMenu();
    // The menu and the windows close, after the player has closed a page or the chat's log over them.
    Routine comesToFront() const;

    void popsUp(const Hit& hit) override;
    void unitChanged(const ModelDevil& unit) override;
    void unitRevived(const ModelDevil& unit) override { unitChanged(unit); }
    void pressTurnsChange(const Action& action, const Hit* from) override;
    void announces(std::string_view name) override { view_->action->initialize(std::string(name)); }
    bool isBusy() const override;

private:
    void listen();
    void log(const std::string& line) const;
    const ModelGroup& sideInTurn() const;
    bool has(Seen::Part part) const { return seen_ & part & ~(flow_->isAuto ? Seen::byHand : Seen::onAuto); }
    void follow();
    void dressTop();
    void dressField();
    void dressParty();

    GameManager& battle_;
    Ref<View> view_;
    Control* flow_ = nullptr;
    PlayerInput* input_ = nullptr;

    Flow::State state_ = Flow::State::None;
    int seen_ = 0;           // of its parts
    int phase_ = 0;          // whose icons the row shows
    bool hasIcons_ = false;  // somebody's turn has begun in this wave
    int aim_ = 0;
    bool canTalk_ = false, wantsFallen_ = false;
};

}  // namespace Ashgrove::Scenes::Battle::UI
