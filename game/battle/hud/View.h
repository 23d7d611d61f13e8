#pragma once

#include "game/battle/hud/assist/views.h"
#include "game/battle/hud/field/AnalyzeView.h"
#include "game/battle/hud/field/FieldView.h"
#include "game/battle/hud/field/PressturnView.h"
#include "game/battle/hud/parts/Banner.h"
#include "game/battle/hud/party/CommandView.h"
#include "game/battle/hud/party/MenuView.h"
#include "game/battle/hud/party/SituationView.h"
#include "game/battle/hud/party/SystemBar.h"

namespace Ashgrove::Scenes::Battle::UI {

// Marks a part that stays when the HUD is put out of sight.
struct RefusedEviction : engine::Component {};

// Everything that lies over the stage.
//
//     wave   enemies' buffs      icons
//     analysis, or the action's name
//
//          gauges, marker, pop-ups
//     log
//     commands
//     cards of the party
//     summoner  buffs     speed  auto
class View : public engine::Component {
public:
    Ref<Banner> banner(const std::string& name, const Banner::Content& content = {}) const {
        return Banner::Create(name, banners, content);
    }
    void showWave(int number, int waves) const;
    // All that shows these units follows them.
    void Refresh(const ModelGroup& side, Gauge::Change change) const;
    void UpdateUnit(const ModelDevil& unit, Gauge::Change change) const;
    // Out of sight and out of reach, for whoever looks at the stage, and back. All goes on meanwhile.
    void MovePosition() const { evict(true); }
    void RestorePosition() const { evict(false); }

    Ref<FieldView> field;
    Ref<Panel> blur, topBar, hint;
    Ref<engine::CanvasGroup> controls;  // seen as far as the blur isn't
    Ref<engine::Text> txtWave, txtHint;
    Ref<Node> wave;
    Ref<SecretEnemyCountView> secretCount;
    Ref<engine::Animator> waveAnimator;
    Ref<BuffView> enemyBuffs;
    Ref<PressturnView> pressturn;
    Ref<AnalyzeView> analyze;
    Ref<BattleSimpleInfo> simpleInfo;
    Ref<ActionView> action;
    Ref<BattleInfo> battleInfo, summonerSkillCast;
    Ref<CommandView> command;
    Ref<StatusView> status;
    Ref<SystemBar> system;
    Ref<MenuView> menu;
    Ref<SituationView> situation;
    Ref<AssistThankView> thanks;
    Ref<Node> windows, banners;  // of talks and assists, and what passes over them
    FIELDS(field, blur, topBar, hint, controls, txtWave, txtHint, wave, secretCount, waveAnimator, enemyBuffs,
           pressturn, analyze, simpleInfo, action, battleInfo, summonerSkillCast, command, status, system, menu,
           situation, thanks, windows, banners)

private:
    void showBuffs(const ModelGroup& side) const;
    void evict(bool isGone) const;
};

}  // namespace Ashgrove::Scenes::Battle::UI
