#pragma once

#include "game/scenes/Fusion/widgets.h"

namespace Ashgrove::Scenes::Fusion::Confirm {

class View : public engine::Component {
public:
    void Show(const Manager& manager, const Plan& plan);

    struct Ingredient {
        Ref<Node> root, objWarn;
        Ref<Icon> icon;
        FIELDS(root, objWarn, icon)
    };
    std::array<Ingredient, 4> ingredients;
    Ref<ResultCard> card;
    Ref<FuseButton> btnYes;
    Ref<engine::Button> btnNo;
    Ref<Node> charaRoot;
    FIELDS(ingredients, card, btnYes, btnNo, charaRoot)
};

// The last look at the devils that a fusion takes, be it of two or by a recipe.
class Control : public Common::Scene::With<Planned, Game::Frame::Screen> {
protected:
    void open() override;
    void show() override;
    Routine begin() override { co_return act(planned_.hall.course->share(*this, teach())); }

private:
    Routine FusionProc();
    Routine teach();
    bool isMulti() const { return planned_.plan.recipe != 0; }

    Planned planned_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Fusion::Confirm
