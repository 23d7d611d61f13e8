/*
 * Names the parts of the compendium's prefab that its Control fills and wires: the tabs and the
 * grid pick a devil, and the card, the number and the summon button follow that choice.
 */
#pragma once

#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/Tab.h"
#include "game/features/devil/CardView.h"
#include "game/features/devillist/Grid.h"
#include "game/features/sortfilter/Button.h"

namespace Ashgrove::Scenes::Pictures {

//     | archetypes               |
//     | card           | entries |
//     |                |         |
//     | number  summon |         |
//     | counter sort   |         |
class View : public engine::Component {
public:
    Ref<Common::UI::Tab> tab;
    Ref<Game::Devil::CardView> devil_view;
    Ref<engine::Animator> cardAnim;
    // goHint gives way to goSelection at the first choice. goUnregistered shows when the chosen
    // kind is not registered in the viewed archetype.
    Ref<Node> goSelection, goUnregistered, goHint;
    Ref<engine::Text> txt_devil_num, sort_txt;
    Ref<Common::UI::ButtonResource> btn_exec;
    Ref<Game::SortFilter::Button> btn;
    Ref<Game::DevilList::Grid> grid;
    FIELDS(tab, devil_view, cardAnim, goSelection, goUnregistered, goHint, txt_devil_num, sort_txt, btn_exec, btn, grid)
    static constexpr engine::Awaited awaited[] = {{"cardAnim", "entry"}};
};

}  // namespace Ashgrove::Scenes::Pictures
