#pragma once

#include "game/common/ui/rows.h"
#include "game/features/devillist/Model.h"
#include "game/features/sortfilter/Button.h"
#include "game/scenes/Fusion/widgets.h"

namespace Ashgrove::Scenes::Fusion::FromResult {

class LineView : public engine::Component {
public:
    static constexpr size_t NUM = 3;
    std::array<Ref<ResultCard>, NUM> cards;
    FIELDS(cards)
};

class View : public engine::Component {
public:
    Ref<Game::SortFilter::Button> sortFilterButton;
    Ref<ZORNFW::uGUI::ReuseScroll> rscr;
    Ref<Node> goEmpty, expRoot;
    Ref<engine::Text> txtEmpty;
    FIELDS(sortFilterButton, rscr, goEmpty, expRoot, txtEmpty)
};

// Those of these kinds that pass the filter, in the chosen order; equal ones stay as they are.
std::vector<int> SortAndFilter(std::vector<int> kinds, Game::SortFilter::Choice choice);

// Every devil that two of the player's can become.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void open() override;
    void show() override;

private:
    void dress(LineView& line, size_t row);
    Routine choose(int kind);

    Hall hall_;
    Game::SortFilter::Choices choices_ = Game::DevilList::Model("").choices;
    std::vector<int> kinds_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Fusion::FromResult
