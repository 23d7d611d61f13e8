#pragma once

#include "game/common/ui/rows.h"
#include "game/scenes/Fusion/widgets.h"

namespace Ashgrove::Scenes::Fusion::Multi {

// A recipe: the devil that it makes, and the three or four that it takes. One that the player lacks is a grey likeness.
class ItemView : public engine::Component {
public:
    void Show(const Manager& manager, const Game::Fusion::Recipe& recipe);

    engine::Action<> onClick;
    engine::Action<int64_t> onChange;
    engine::Action<const DevilRef&> onLook;  // without a uniq when it isn't the player's

    Ref<ResultCard> card;
    Ref<Node> ingredientRoot;

protected:
    void created() override;

private:
    struct Slot {
        Ref<Node> root;
        Ref<Icon> icon;
        Ref<engine::Button> btnChange;
        FIELDS(root, icon, btnChange)
    };
    std::array<Slot, 4> slots;
    Ref<FuseButton> fusionBtn;
    FIELDS(card, ingredientRoot, slots, fusionBtn)
};

class View : public engine::Component {
public:
    Ref<ZORNFW::uGUI::ReuseScroll> rscr;
    Ref<Node> expRoot;
    FIELDS(rscr, expRoot)
};

// The devils that only certain others make.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void open() override;
    void show() override { updateRows(*view_->rscr, hall_.fusionMng->GetRecipes().size()); }
    Routine begin() override { co_return act(hall_.course->share(*this, teach())); }

private:
    void dress(ItemView& item, const Game::Fusion::Recipe& recipe);
    void lookAt(const DevilRef& devil);
    Routine changeDevil(int recipe, int64_t uniq);
    Routine fuse(Plan plan);
    Routine teach();

    Hall hall_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Fusion::Multi
