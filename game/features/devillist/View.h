#pragma once

#include "engine/world/ComponentTable.h"
#include "game/features/devillist/Grid.h"
#include "game/features/devillist/Model.h"
#include "game/features/sortfilter/Button.h"

namespace Ashgrove::Game::DevilList {

// What icons show below the face in a list that is sorted this way.
Icon::ViewType viewTypeOf(Sort sort);

// A list of devils under its sort button and counter. "devil_list_ui" is a whole screen of it; others give it a place
// as wide as the screen: <template path="Prefabs/DevilList/devil_list_panel" anchor="fill" margin="0,480,0,190"/>.
class View : public engine::Component {
public:
    engine::Action<> onSort, onClickCardCapacityUp;
    std::optional<Icon::ViewType> viewType;  // whatever the sort
    bool countsListed = false;               // and not all that the box holds

    // The list as it is sorted now, or these devils in its place.
    void Show(Model& list, std::optional<int> focus = {}) { Show(list, list.Devils(), focus); }
    void Show(Model& list, const Devils& devils, std::optional<int> focus = {});
    void EnableCardCapacityUp(bool isShown) { btnCardCapacityUp->node().setActive(isShown); }
    void OnEntry() { anim->trigger("entry"); }

    Ref<Grid> grid;
    Ref<SortFilter::Button> sortFilterButton;

protected:
    void created() override;

private:
    Ref<engine::Button> btnCardCapacityUp;
    Ref<engine::Animator> anim;
    FIELDS(grid, sortFilterButton, btnCardCapacityUp, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Game::DevilList
