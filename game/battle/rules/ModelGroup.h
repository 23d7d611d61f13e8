#pragma once

#include <deque>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "game/battle/rules/ModelDevil.h"
#include "game/battle/rules/ModelPressTurn.h"
#include "game/battle/rules/ModelSummoner.h"

namespace Ashgrove::Scenes::Battle {

// One side of a battle: a party of the player's, or the enemies of a wave. It holds up to five units in their places,
// and gives them their turns, the fastest first.
class ModelGroup {
public:
    enum GroupType { Player, Enemy, None };

    ModelGroup(GameManager& battle, const Http::Array<Http::Battle::SCDevilPlayer>& devils,
               const Http::Battle::SCDevil* helper, std::shared_ptr<const Http::Summoner::SCSummoner> summoner);
    ModelGroup(GameManager& battle, const Http::Array<Http::Battle::SCDevilEnemy>& devils);
    ModelGroup(const ModelGroup&) = delete;

    GameManager& battle() const { return battle_; }
    GroupType Type() const { return type_; }
    bool IsPlayer() const { return type_ == Player; }

    const std::vector<ModelDevil*>& units() const { return places_; }
    auto begin() const { return places_.begin(); }
    auto end() const { return places_.end(); }
    int Length() const { return int(places_.size()); }
    // None outside the side's places.
    ModelDevil* getUnitByIndex(int index) const;
    ModelDevil* getUnitByUniqueId(int64_t uniq) const;
    // A boss of any sort, the gatekeeper among them; or none but him.
    ModelDevil* findBossOrGateKeeper() const;
    ModelDevil* FindBoss() const;
    int LiveCount() const;
    int DeadCount() const { return Length() - LiveCount(); }
    bool isAllDead() const { return LiveCount() == 0; }
    // The unit's place while it can be aimed at, otherwise that of the first that can.
    int adjustTarget(int index) const;

    ModelPressTurn PressTurn;
    ModelSummoner Summoner;

    // A wave begins, or the party comes into play.
    void Init();
    // A turn of the side begins.
    void Reset(bool resetPressTurn);
    // Puts the fastest of the player's units in front; the helper stays last. False when nothing had to move.
    bool ResetOrder();
    // The player's units act from front to back, enemies the fastest first.
    void SpeedOrder();
    // Without icons nobody has a turn, unless they are ignored.
    ModelDevil* currentActiveUnit(bool ignorePressTurn) const;  // only looks
    ModelDevil* nextActiveUnit(bool ignorePressTurn);           // and it is the next one's turn
    ModelDevil* getFirstUnit() const { return currentActiveUnit(true); }
    void ResetNextActive() { nextActive_ = 0; }

    // The buffs of the side, which all of its units share.
    Buff getBuffInfo() const;
    void decBuffTurn();
    void ClearWaveMoveStatus();
    // Barriers and repel shields run out at the end of a turn; the battle log tells which.
    void updateGoodConditions();
    void AIAutoRefresh();

    // What the player knows of each kind of devil on this side.
    std::span<const Game::Devil::Analyze> AnalizeInfo() const { return analyze_; }

    // A wave is skipped.
    void forceDefeatTypes();
    // How each unit was defeated, as the server wants to be told.
    std::string getDefeatTypesAsJson() const;

    // Announces the summoner's skills: those that have acted and wait for this moment, and those that are shown once
    // for each wave.
    void DisplayUsedSummonerSkill(ModelSummoner::MessageTiming timing);
    void ShowStartSummonerSkill();

private:
    ModelGroup(GameManager& battle, GroupType type, std::shared_ptr<const Http::Summoner::SCSummoner> summoner);
    template <class Record>
    void add(const Record& record, int knownAttr);
    int sumPressturn() const;
    // In the order of turns, from the one whose turn it is; where that is when nobody lives.
    int activePlace() const;

    GameManager& battle_;
    GroupType type_;
    std::vector<Game::Devil::Analyze> analyze_;
    std::deque<ModelDevil> units_;
    std::vector<ModelDevil*> places_;
    std::vector<ModelDevil*> order_;
    int nextActive_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle
