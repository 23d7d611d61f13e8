/*
 * Lays the HUD, its banners and its windows over the stage that StageShow plays. The overrides
 * serve the moments of a battle, while the stage reports hits and results to the nested StagedHud,
 * which is HUD and overlay in one. The owner builds the show, attaches the flow and the input, and
 * then steps it each frame. The routines are coroutines, so what they are given by reference has
 * to stay alive until they have ended.
 */
#pragma once

#include "game/battle/StageShow.h"
#include "game/battle/hud/Hud.h"
#include "game/battle/hud/assist/views.h"
#include "game/battle/hud/talk/Talk.h"
#include "game/battle/hud/tutorial/Lessons.h"

namespace Ashgrove::Scenes::Battle {

// The battle as players get it: the stage, with the HUD, its banners and its windows around each moment.
class HudShow : public StageShow {
public:
    HudShow(GameManager& battle, const engine::Node& stage, engine::Node& control);

    // Must come before step, which reads the flow and the input that are set here.
    void attach(Control& flow, PlayerInput& input) { hud_.attach(flow, input); }
    void step() { hud_.step(); }

    Routine battleStarts() override;
    Routine waveStarts() override;
    Routine enemiesReturn(const std::vector<ModelDevil*>& enemies) override;
    Routine turnStarts(bool isPlayer, bool isFirst) override;
    void unitTurnStarts(ModelDevil& unit, bool hasBonus) override;
    Routine heals(Action& action) override;
    void regainsMP(ModelDevil& own, int mp) override;
    Routine supporterHelps(int summoner, const SummonerSkill& skill) override;

    void commandWanted(ModelDevil& unit, bool canTalk) override;
    void targetWanted(bool isEnemy, bool isDead) override;
    void aims(int enemy) override;
    ModelDevil* enemyAt(glm::vec2 position) override;
    bool isStageCovered() override;
    // May do nothing, as openMenu returns when no unit is asked or the situation window is open.
    // Closing has no such condition.
    void opensMenu() override { hud_.openMenu(); }
    void closesMenu() override { view().menu->Close(); }

    Routine action(Action& action, Blows& blows) override;
    Routine partyLeaves(ModelDevil* unit) override;
    Routine partyComes() override;

    Task<TalkAnswer> talks(ModelDevil& enemy, const Http::Battle::BattleTalkResponse& reply, TalkAnswer given) override;
    Routine talkEnds(Http::Battle::TalkResult result) override;
    Task<AssistOffer> offersAssist(const std::vector<AssistOffer>& offers,
                                   const Http::Battle::BattleAssistSelectResponse& prizes) override;
    Routine assistSent(const Http::Battle::BattleAssistSendResponse& reply) override;
    Routine assist(Action& action, Blows& blows, const Http::Battle::SCAssist& assist) override;
    Routine coopTurnStarts() override;
    Routine coopHits(const std::vector<CoopHit>& hits, int64_t damage) override;
    Routine coopTurnEnds() override;
    Routine fadesOut() override;
    Routine storyBegins() override;
    void storyEnds() override;
    Task<bool> offersContinue() override;
    Routine partyStandsUp() override;

    Routine comesToFront() override { return hud_.comesToFront(); }
    Task<bool> teaches(const Http::Tutorial::SCInGameTutorial& tutorial, int page) override {
        return lessons_.teach(tutorial, page);
    }
    void tutorialPage(int page) override;
    Routine tutorialEnds() override;
    Routine tutorialLost() override;

private:
    // The HUD, with the banners that the stage calls for.
    struct StagedHud : UI::Hud {
        // model refers into the battle, so the battle has to outlive the HUD.
        StagedHud(GameManager& battle, const Stage& stage) : Hud(battle, stage), model(battle.model) {}

        void gatekeeperComes() override { view().banner("gk_title"); }
        void popsUp(const Hit& hit) override;
        Routine coopHitComes(int index) override;
        // A running explanation counts as busy too, on top of the HUD's own animations.
        bool isBusy() const override { return Hud::isBusy() || explaining.isRunning(); }
        Routine wins() override;
        Routine loses() override;

        const Model& model;
        Ref<UI::SupportersView> supporters;
        // popsUp takes it out as it calls it, so it has to be set again for each further hit.
        engine::Action<> onNextHit;  // on an enemy
        engine::RunningRoutine explaining;
    };

    // Const, yet the view it returns can be changed.
    UI::View& view() const { return hud_.view(); }
    // Ends when the devils may come. After the battle's start a summoner has only a name to say.
    Routine summonerCalls(bool isStart);
    Routine announceWave();
    Routine announceLevels(std::vector<ModelDevil*> enemies);
    // The shared pointer is taken by value, which keeps the assist alive while the routine runs.
    Routine thank(std::shared_ptr<Http::Battle::SCAssist> received);
    Ref<UI::Banner> tellGains(const Ref<Node>& where, const std::string& gains) const;

    GameManager& battle_;
    // Has to stay above lessons_: members are built in the order of their declaration, and
    // lessons_ is given hud_.
    StagedHud hud_;
    UI::Lessons lessons_{hud_, battle_};
    std::optional<UI::Talk> talk_;
    Ref<UI::SendView> call_;
};

}  // namespace Ashgrove::Scenes::Battle
