#pragma once

#include "game/common/scene/Card.h"
#include "game/features/magatama/StoneCard.h"
#include "game/scenes/MagatamaSimple/Argument.h"

namespace Ashgrove::Scenes::MagatamaSimple {

class View : public Common::UI::Dialog::View {
public:
    Ref<Game::Magatama::StoneCard> card;
    Ref<engine::Toggle> tglSell, tglKeep;
    Ref<engine::Text> txtSell;
    FIELDS_BEFORE(Common::UI::Dialog::View, card, tglSell, tglKeep, txtSell)
};

// One stone in full. After a battle the player also chooses here whether to keep it.
class Control : public Common::Scene::With<Argument, Common::Scene::Card> {
    void open() override;
    Handover result() const override { return Result{isSell_}; }

    bool isSell_ = false;
};

}  // namespace Ashgrove::Scenes::MagatamaSimple
