#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilReview/Argument.h"
#include "game/scenes/DevilReview/Control.h"
#include "game/scenes/DevilReview/Magatama/Argument.h"
#include "game/scenes/DevilReview/Magatama/Control.h"
#include "game/scenes/DevilReview/Skill/Argument.h"
#include "game/scenes/DevilReview/Skill/Control.h"

namespace Ashgrove::Scenes::DevilReview {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Skill::Control, Skill::Argument>();
    all.screen<Magatama::Control, Magatama::Argument>();
    all.components<View, TableView, ItemView, BalloonView, UsageView, Skill::ItemView, Magatama::ItemView>();
}

}  // namespace Ashgrove::Scenes::DevilReview
