/*
 * Declares the screen for picking two ingredients, a list screen that overrides how its icons are
 * dressed, which devils are listed and what a tap does. The plan isn't stored but worked out from
 * picks_ whenever it is needed, so it can't fall behind them.
 */
#pragma once

#include "game/features/devillist/ListScreen.h"
#include "game/scenes/Fusion/widgets.h"

namespace Ashgrove::Scenes::Fusion::FromIngredient {

class View : public engine::Component {
public:
    Ref<Preview> preview;
    Ref<Game::DevilList::View> list;
    Ref<FuseButton> fusionBtn;
    Ref<engine::Button> chartBtn;
    Ref<Node> expRoot;
    FIELDS(preview, list, fusionBtn, chartBtn, expRoot)
};

// The player picks two of their devils, and sees what they would become.
class Control : public Common::Scene::With<Argument, Game::DevilList::ListScreen> {
public:
    Control() : With("Fusion.Double.FromIngredient") { staysUnderDetails = true; }

protected:
    void open() override;
    void show() override;
    Routine begin() override;

    void dress(Icon& icon) override;
    void tapped(const DevilRef& devil) override;
    Game::Devils listed() override;

private:
    void showPicks();
    Routine fuse();
    Routine teach();
    Routine explain();
    // Needs hall_, which open() fills from the argument.
    Plan plan() const { return hall_.fusionMng->plan(picks_[0], picks_[1]); }

    Hall hall_;
    Ref<View> view_;
    // Uniqs by place, 0 where none is picked.
    Game::Fusion::Uniqs picks_{0, 0};
};

}  // namespace Ashgrove::Scenes::Fusion::FromIngredient
