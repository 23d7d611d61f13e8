/*
 * Enters the review screen, its skill and magatama screens and the view components of the three
 * namespaces in the catalogue it is given.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilReview/Control.h"
#include "game/scenes/DevilReview/Magatama/Control.h"
#include "game/scenes/DevilReview/Skill/Control.h"

namespace Ashgrove::Scenes::DevilReview {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Skill::Control>();
    all.screen<Magatama::Control>();
    all.components<View, TableView, ItemView, BalloonView, UsageView, Skill::ItemView, Magatama::ItemView>();
}

}  // namespace Ashgrove::Scenes::DevilReview
