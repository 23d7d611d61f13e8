#pragma once

#include "game/battle/rules/Model.h"
#include "game/battle/view/GatekeeperStageDemo.h"
#include "game/battle/view/play/Reactions.h"

namespace Ashgrove::Scenes::Battle {

// How devils come on the stage and leave it: a party, a wave, a boss and the keeper of a gate.
class Entrances {
public:
    Entrances(View& view, Reactions& reactions, const Model& model, engine::Ref<GatekeeperStageDemo> gate)
        : view_(view), camera_(view.viewCamera), reactions_(reactions), model_(model), gate_(std::move(gate)) {}

    // The shot in which the player chooses for this unit. One that is there already goes on.
    void waitOn(const ModelDevil* unit);
    // All of a side that live, and nobody else.
    void face(bool isPlayer, CameraType type);
    // The camera glides from where it is to behind the first of the party.
    engine::Routine lastCut();

    // All who live, one after the other, each with a shot of its own.
    engine::Routine summonSide(bool isPlayer);
    engine::Routine summonEnemies(std::vector<ModelDevil*> returning);
    engine::Routine actionReturnUnit(const ModelDevil* unit);

    engine::Routine encountBoss(const ModelDevil& boss);
    engine::Routine EncountGk(const ModelDevil& gatekeeper);

    // A boss that still stands falls; otherwise the party is seen once more.
    engine::Routine win(const ModelDevil* boss);
    // A gatekeeper goes back through his gate.
    engine::Routine lose();

private:
    engine::Routine summon(std::vector<UnitGeometry*> units, float before, float after);
    // The party in its own order, enemies from the left.
    std::vector<UnitGeometry*> livingInTurn(bool isPlayer);
    engine::Routine glideToParty(float seconds);
    void seeWhoIsLeft();

    View& view_;
    ViewCamera& camera_;
    Reactions& reactions_;
    const Model& model_;
    const engine::Ref<GatekeeperStageDemo> gate_;  // none on most stages
    bool isSummoned_ = false;                      // a side, just now
};

}  // namespace Ashgrove::Scenes::Battle
