#pragma once

#include "game/battle/StageShow.h"
#include "game/battle/hud/Hud.h"

namespace Ashgrove::Scenes::Battle {

// The battle as players get it: the stage, with the HUD, its banners and its windows around each moment.
class HudShow : public StageShow {
public:
    HudShow(GameManager& battle, const ZORNFW::Scene::Base& scene, const engine::Node& stage, engine::Node& control);

    void attach(Control& flow, PlayerInput& input) { hud_.attach(flow, input); }
    void step() { hud_.step(); }

    Routine battleStarts() override;
    Routine waveStarts() override;
    Routine enemiesReturn(const std::vector<ModelDevil*>& enemies) override;
    Routine turnStarts(bool isPlayer, bool isFirst) override;
    void unitTurnStarts(ModelDevil& unit, bool hasBonus) override;
    Routine heals(Action& action) override;
    Routine supporterHelps(int summoner, const SummonerSkill& skill) override;

    void commandWanted(ModelDevil& unit, bool canTalk) override;
    void targetWanted(bool isEnemy, bool isDead) override;
    void aims(int enemy) override;
    ModelDevil* enemyAt(glm::vec2 position) override;
    bool isStageCovered() override;
    void opensMenu() override { hud_.openMenu(); }
    void closesMenu() override { view().menu->Close(); }

    Routine action(Action& action, Blows& blows) override;
    Routine partyComes() override;

private:
    // The HUD, with the banners that the stage calls for.
    struct StagedHud : UI::Hud {
        StagedHud(GameManager& battle, const Stage& stage) : Hud(battle, stage), model(battle.model) {}

        void gatekeeperComes() override { view().banner("gk_title"); }
        Routine wins() override;
        Routine loses() override;

        const Model& model;
    };

    UI::View& view() const { return hud_.view(); }
    Ref<UI::Banner> announceWave();
    Routine announceLevels(std::vector<ModelDevil*> enemies, Routine returning);

    GameManager& battle_;
    StagedHud hud_;
};

}  // namespace Ashgrove::Scenes::Battle
