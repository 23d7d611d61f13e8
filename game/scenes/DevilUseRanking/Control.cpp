/*
 * Frames the usage ranking and hands the argument's devils to the view. A long press opens the
 * devil's details over the ranking, which stays open beneath. Leaving returns the argument's attr
 * untouched, so the caller gets back what it passed in.
 */
#include "game/scenes/DevilUseRanking/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/DevilUseRanking/View.h"

namespace Ashgrove::Scenes::DevilUseRanking {

void Control::open() {
    frame({.tab = Tab::Map,
           .background = Common::Background::party,
           .title = "special_dungeon_usage",
           .banner = "special_dungeon_use_ranking_title",
           .back = true});
    const auto view = create<View>("Prefabs/DevilUseRanking/devil_use_ranking_ui");
    view->SetupList(argument()->useDevils);
    view->onLongPressDevil = [this](const Game::DevilRef& devil) { add(DevilSimple::Argument{devil}); };
}

void Control::back() { leave(Result{argument()->attr}); }

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemView>();
}

}  // namespace Ashgrove::Scenes::DevilUseRanking
