#pragma once

#include "game/features/magatama/Confirm.h"

namespace Ashgrove::Scenes::Magatama::Set {

struct View : engine::Component {
    Ref<Game::Magatama::MagaItemView> item, replaced;
    Ref<Node> goReplaced, goWarning;
    FIELDS(item, replaced, goReplaced, goWarning)
};

// Asks before a stone is fitted, and warns when that destroys the one that is there.
class Control : public Game::Magatama::Confirm {
    void describe() override;
    Routine carryOut() override;
    Routine explain() override { return leadToYes(6); }
};

}  // namespace Ashgrove::Scenes::Magatama::Set
