#pragma once

#include "game/common/scene/Card.h"
#include "game/scenes/Blend/Confirm/Argument.h"
#include "game/scenes/Blend/View.h"

namespace Ashgrove::Scenes::Blend::Confirm {

// Material and product, each with how many the player has and will have.
class View : public Common::UI::Dialog::View {
public:
    void Show(const Argument& blend, std::function<void()> onCommit);

private:
    struct Side {
        Ref<Game::Prize::View> icon;
        Ref<engine::Text> txtName, txtBefore, txtAfter;
        FIELDS(icon, txtName, txtBefore, txtAfter)
    };
    std::array<Side, 2> sides;
    Ref<Common::UI::ButtonResource> btnBlend;
    FIELDS_BEFORE(Common::UI::Dialog::View, sides, btnBlend)
};

// Asks once more, and blends.
class Control : public Common::Scene::Card {
protected:
    void open() override;

private:
    Routine commit();
};

}  // namespace Ashgrove::Scenes::Blend::Confirm
