/*
 * Sets up battles without a server or a screen, for tests that look at the rules alone. A test
 * calls start, which builds a reply from master data, makes the GameManager and seeds its dice,
 * and then gives commands through the one Action kept beside it. A command runs in two halves:
 * resolve computes the outcome and apply writes it to the units, while act does both and spends
 * the turn in between. The accessors are valid only after start.
 */
#pragma once

#include <gmock/gmock.h>

#include <memory>

#include "game/battle/rules/ActionEffect.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/targets.h"
#include "game/http/master/master.h"
#include "packer/tables.h"

namespace Ashgrove::Scenes::Battle {

inline void PrintTo(const Text& text, std::ostream* out) {
    *out << text.key << '(' << text.first.text << ", " << text.second.text << ')';
}

// Battles between devils of the game's own master data, at level 1 but awakened, each with four icons.
class BattleFixture : public testing::Test {
protected:
    static void SetUpTestSuite() { Packing::loadMasterData("content"); }

    template <class Record>
    static std::shared_ptr<Record> devil(int kind, const std::vector<int>& learned = {}) {
        auto record = std::make_shared<Record>();
        // Only the base part is assigned, so fields that the player's or enemy's record adds keep
        // their defaults. The kind must exist in the master data, as the result is dereferenced.
        static_cast<Http::Devil::SCDevil&>(*record) = Http::Devil::SCDevil(*Common::Context::FindDevil(kind));
        // The kind doubles as the unique number, so two devils of one kind in a battle share it.
        record->uniq = kind;
        record->pressturn = 4;
        record->is_awk = true;
        for (const int skill : learned)
            record->skl.entries().push_back(std::make_shared<Http::DevilSkill::SCSkill>(skill, 4));
        return record;
    }

    // Kinds of devils by their number, skills of the player's summoner, and skills that every devil knows beside its
    // own, at level 4.
    void start(std::vector<int> players, std::vector<int> enemies, std::vector<int> summonerSkills = {},
               const std::vector<int>& learned = {}) {
        Http::Battle::BattleEntryResponse reply;
        auto party = std::make_shared<Http::Battle::SCParty>();
        for (const int kind : players)
            party->devils.entries().push_back(devil<Http::Battle::SCDevilPlayer>(kind, learned));
        for (const int kind : enemies)
            reply.enemies.entries().push_back(devil<Http::Battle::SCDevilEnemy>(kind, learned));
        party->summoner = std::make_shared<Http::Summoner::SCSummoner>();
        party->summoner->skl = Http::Array<int>(std::move(summonerSkills));
        reply.parties.entries().push_back(party);
        reply.wave = reply.wave_max = 1;
        start(reply);
    }
    void start(const Http::Battle::BattleEntryResponse& reply, Argument argument = {}) {
        argument.response = std::make_shared<Http::Battle::BattleEntryResponse>(reply);
        battle_ = std::make_unique<GameManager>(argument);
        battle().model.init();
        battle().model.PlayerGroup().Reset(true);
        battle().model.EnemyGroup().Reset(true);
        battle().PlayerTurn();
        battle().mission.PlayerTurn();
        // Fixed seeds make a test's rolls the same on each run; they are set last, so that nothing
        // done during the setup uses any up.
        battle().random.srand(1);
        battle().chance.seed(1);
        action_ = std::make_unique<Action>(battle());
    }

    // The next roll succeeds against a chance of so many percent.
    void loadDice(int percent) {
        // Tries seeds 1, 2, 3 and so on until a new generator's first roll succeeds, then gives
        // that seed to the battle. Only the very next roll is certain, and the chance must be one
        // that can succeed, or the loop does not end.
        int seed = 1;
        while (!Common::RandomWELL(seed).LE(percent)) ++seed;
        battle().random.srand(seed);
    }

    GameManager& battle() { return *battle_; }
    Action& action() { return *action_; }
    ModelDevil& player(int place = 0) { return *battle().model.PlayerGroup().getUnitByIndex(place); }
    ModelDevil& enemy(int place = 0) { return *battle().model.EnemyGroup().getUnitByIndex(place); }

    // A command by a unit, up to its outcome; no skill is a plain attack.
    void resolve(ModelDevil& unit, int skill, int target = 0) {
        // The same Action serves one command after another, so it is cleared before the unit,
        // command and target are filled in; calcAction needs all three.
        action().reset();
        action().unitEffect.unit = &unit;
        if (skill) {
            action().command.Type = CommandType::Skill;
            action().command.SetSkill(battle(), battle().master.findSkill(skill));
        } else {
            action().command.SetAttack(unit);
        }
        selectTarget(action(), target, unit.Group(), battle().model.GetOppGroup(unit));
        ActionEffect::calcAction(action());
    }
    void apply() {
        action().setResultTargets();
        action().setResultUnit();
    }
    void act(ModelDevil& unit, int skill, int target = 0) {
        resolve(unit, skill, target);
        ActionEffect::consumeTurn(action());
        apply();
    }

private:
    // Declared before the action, which is built from it, so that the action is destroyed first.
    std::unique_ptr<GameManager> battle_;
    std::unique_ptr<Action> action_;
};

}  // namespace Ashgrove::Scenes::Battle
