#pragma once

#include "game/features/magatama/Confirm.h"

namespace Ashgrove::Scenes::Magatama::Sell {

struct View : engine::Component {
    std::array<Ref<Game::Magatama::MagaItemView>, 5> items;  // the first of them
    Ref<engine::Text> sell_multi, txtValue;
    FIELDS(items, sell_multi, txtValue)
};

// Asks before stones are sold.
class Control : public Game::Magatama::Confirm {
    void describe() override;
    Routine carryOut() override;
};

}  // namespace Ashgrove::Scenes::Magatama::Sell
