/*
 * Declares the screen for choosing a pair and the row that shows one. A row knows neither its
 * index nor the list: it reports a tap, or the side it concerns, through its actions, and Control
 * adds the index when it dresses the row.
 */
#pragma once

#include "game/common/ui/rows.h"
#include "game/scenes/Fusion/SelectResult/Argument.h"
#include "game/scenes/Fusion/widgets.h"

namespace Ashgrove::Scenes::Fusion::SelectResult {

// One pair that makes the devil.
class ItemView : public engine::Component {
public:
    void Show(const Manager& manager, const Plan& plan, bool isSelected);

    engine::Action<> onClick;
    engine::Action<size_t> onChange, onLongPress;  // with the side

protected:
    void created() override;

private:
    struct Side {
        Ref<Icon> icon;
        Ref<engine::Text> txtName;
        Ref<engine::Button> btnChange;
        FIELDS(icon, txtName, btnChange)
    };
    // In the order of the plan's uniqs, so 1 - side is the partner.
    std::array<Side, 2> sides;
    Ref<engine::Button> btnSelect;
    Ref<engine::Text> txtSelect;
    Ref<Node> goChosen;
    Ref<ZORNFW::Art::GUI::MaterialChanger> grey;
    FIELDS(sides, btnSelect, txtSelect, goChosen, grey)
};

class View : public engine::Component {
public:
    Ref<Preview> preview;
    Ref<ZORNFW::uGUI::ReuseScroll> rscr;
    Ref<FuseButton> fusionBtn;
    FIELDS(preview, rscr, fusionBtn)
};

// The player chooses which two of their devils become the one that they want.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void open() override;
    void show() override;

private:
    void dress(ItemView& item, size_t index);
    void showDetails(const Plan& plan, size_t side);
    Routine changeDevil(size_t index, size_t side);
    Routine fuse();

    Hall hall_;
    int result_ = 0;
    // Filled and ranked in open(); afterwards entries are replaced but not moved.
    std::vector<Plan> plans_;
    // An index into plans_, empty until the player selects a row.
    std::optional<size_t> selected_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Fusion::SelectResult
