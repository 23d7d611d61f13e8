#pragma once

#include "game/features/magatama/Confirm.h"
#include "game/features/magatama/StoneCard.h"

namespace Ashgrove::Scenes::Magatama::Enhance {

using Game::Magatama::SCMagatama;

// The stone as it is, and beside it as it will be one level on.
struct View : engine::Component {
    Ref<Game::Magatama::StoneCard> base, next;
    Ref<Node> newMagaObj, goTop, eventRoot;
    Ref<engine::Text> txtDec, txtProbe, txtOutcome;
    Ref<engine::Animator> anim;
    FIELDS(base, next, newMagaObj, goTop, eventRoot, txtDec, txtProbe, txtOutcome, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "normal", 0},        {"anim", "first_option", 0},
                                                  {"anim", "second_option", 0}, {"anim", "third_option", 0},
                                                  {"anim", "success", 0},       {"anim", "failed"}};
};

// The player raises a stone level by level, for macca, and from some level on with luck.
class Control : public Game::Magatama::Confirm {
    void describe() override;
    Game::Growth::Refusal refusal() const override;
    Routine carryOut() override;
    Routine begin() override;

    Game::Facility::Serif::Data line() const;
    std::optional<int> price() const { return charge(model().prices().EnhancePrice(stone_)); }
    void draw();
    Routine showOutcome(SCMagatama before);
    Routine explain() override;
    Routine explainTrueUpgrade();

    Ref<View> content_;
    SCMagatama stone_;  // as it is now
    std::optional<int> shownPrice_;
};

}  // namespace Ashgrove::Scenes::Magatama::Enhance
