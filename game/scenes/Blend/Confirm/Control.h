#pragma once

#include "game/common/scene/Card.h"
#include "game/features/payment/DialogView.h"
#include "game/scenes/Blend/Confirm/Argument.h"
#include "game/scenes/Blend/View.h"

namespace Ashgrove::Scenes::Blend::Confirm {

// Material and product, each with how many the player has and will have.
class View : public Game::Payment::DialogView {
public:
    void Show(const Argument& blend);

private:
    struct Side {
        Ref<Game::Prize::View> icon;
        Ref<engine::Text> txtName, txtBefore, txtAfter;
        FIELDS(icon, txtName, txtBefore, txtAfter)
    };
    std::array<Side, 2> sides;
    FIELDS_BEFORE(DialogView, sides)
};

// Asks once more, and blends.
class Control : public Common::Scene::With<Argument, Common::Scene::Card> {
protected:
    void open() override;

private:
    Routine commit();
};

}  // namespace Ashgrove::Scenes::Blend::Confirm
