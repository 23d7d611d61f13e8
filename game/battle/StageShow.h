#pragma once

#include <functional>
#include <string_view>

#include "engine/world/Node.h"
#include "game/battle/flow/Show.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/view/Overlay.h"
#include "game/battle/view/SoundManager.h"
#include "game/battle/view/Stage.h"

namespace Ashgrove::Scenes::Battle {

class Entrances;
class Reactions;
class View;
struct UnitGeometry;

// What there is to see and hear of a battle without its HUD: the stage, the devils, the camera, the music and the
// voices.
//
// A show with a HUD derives from it, hands it an overlay, and puts its own moments around these.
class StageShow : public Show, public Stage {
public:
    StageShow(GameManager& battle, const engine::Node& stage, engine::Node& control);
    ~StageShow() override;

    void setOverlay(Overlay& overlay);
    SoundManager& sound() { return sound_; }
    // One of so many ways to show something: by the battle's own dice, unless somebody hands in others.
    std::function<int(int count)> draw;

    engine::Ref<engine::Camera> camera() const override;
    Figure figure(const ModelDevil& unit) const override;
    ModelDevil* enemyNear(glm::vec2 position) const override;
    ModelDevil* enemyAt(glm::vec2 position) override { return enemyNear(position); }

    Routine loads() override;
    Routine battleStarts() override;
    bool skipsStart() override { return isPossibleSkip_; }
    Routine waveStarts() override;
    Routine waveLoads() override;
    Routine enemiesReturn(const std::vector<ModelDevil*>& enemies) override;

    Routine turnStarts(bool isPlayer, bool isFirst) override;
    void unitTurnStarts(ModelDevil& unit, bool) override { lastMoved_ = &unit; }
    Routine heals(Action& action) override;
    Routine supporterHelps(int summoner, const SummonerSkill& skill) override;
    Routine conditionalSkill(const Conditional& skill) override;
    void commandWanted(ModelDevil& unit, bool canTalk) override;
    void targetWanted(bool isEnemy, bool isDead) override;
    Routine charmed(ModelDevil& unit) override;
    Routine action(Action& action, Blows& blows) override;
    Routine assist(Action& action, Blows& blows, const Http::Battle::SCAssist& assist) override;

    Routine partyLeaves(ModelDevil* unit) override;
    Routine partyComes() override;
    Routine coopTurnStarts() override;
    Routine coopHits(const std::vector<CoopHit>& hits, int64_t damage) override;
    Routine coopTurnEnds() override;
    Task<TalkAnswer> talks(ModelDevil& enemy, const Http::Battle::BattleTalkResponse& reply, TalkAnswer given) override;
    Routine talkEnds(Http::Battle::TalkResult result) override;
    std::unique_ptr<StoryPlayer> story(const std::string& path, const Http::Drama::DramaResponse& script) override;
    Routine storyBegins() override;
    void storyEnds() override;

    Routine victory(const std::vector<ModelDevil*>& bosses) override;
    Routine defeat() override;
    Routine partyStandsUp() override;

protected:
    // A negotiation begins or goes on: the camera has this enemy alone, until talkEnds.
    void turnsTo(const ModelDevil& enemy);
    // A wave is over, and something comes before the next: the wipe between them is seen now.
    Routine turnsToParty();
    // Past somebody of the party, as while a command is chosen.
    void looksAtEnemies();
    int say(std::string_view moment) { return sound_.say(battle_.model.PlayerGroup().Summoner, moment); }

private:
    void playMusic();
    // The enemies are summoned with the first wave, and don't already stand there when the party has come.
    bool hasLateEnemies() const;
    Routine coopHit(int index, glm::vec3 offset, UnitGeometry gatekeeper);
    Routine celebrates(const ModelDevil* boss);

    GameManager& battle_;
    const engine::Node& stage_;
    engine::Ref<Battle::View> view_;
    SoundManager sound_;
    Overlay none_;
    std::unique_ptr<Reactions> reactions_;
    std::unique_ptr<Entrances> entrances_;
    const ModelDevil* lastMoved_ = nullptr;  // who leaps through the wipe; none when there is to be none
    const ModelDevil* talking_ = nullptr;
    bool isPossibleSkip_ = true, isFirstWave_ = true, isWiped_ = false;
};

}  // namespace Ashgrove::Scenes::Battle
