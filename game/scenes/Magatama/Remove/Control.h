/*
 * Declares the removal question and the check of its price against the player's macca.
 */
#pragma once

#include "game/features/magatama/Confirm.h"

namespace Ashgrove::Scenes::Magatama::Remove {

struct View : engine::Component {
    Ref<Game::Magatama::MagaItemView> item;
    Ref<engine::Text> txtOwn, txtDec;
    Ref<Node> eventRoot;
    FIELDS(item, txtOwn, txtDec, eventRoot)
};

// Asks before a stone is taken off, for macca.
class Control : public Game::Magatama::Confirm {
    void describe() override;
    Game::Growth::Refusal refusal() const override {
        // The cost is worked out afresh here and passed along with the one describe() last showed,
        // so describe() has to run first.
        return refuseIfDear(cost(), shownCost_, "magatama_remove_money_not_enough");
    }
    Routine carryOut() override;
    Routine explain() override;

    std::optional<int> cost() const { return charge(model().prices().RemoveCost(*stone())); }

    std::optional<int> shownCost_;
};

}  // namespace Ashgrove::Scenes::Magatama::Remove
