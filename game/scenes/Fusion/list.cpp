#include "game/common/scene/Catalogue.h"
#include "game/scenes/Fusion/Argument.h"
#include "game/scenes/Fusion/ChangeDevil/Argument.h"
#include "game/scenes/Fusion/ChangeDevil/Control.h"
#include "game/scenes/Fusion/Chart/Control.h"
#include "game/scenes/Fusion/Confirm/Control.h"
#include "game/scenes/Fusion/Control.h"
#include "game/scenes/Fusion/Devil/Argument.h"
#include "game/scenes/Fusion/Devil/Control.h"
#include "game/scenes/Fusion/DoFusion/Control.h"
#include "game/scenes/Fusion/FromIngredient/Control.h"
#include "game/scenes/Fusion/FromResult/Control.h"
#include "game/scenes/Fusion/FusionResult/Argument.h"
#include "game/scenes/Fusion/FusionResult/Control.h"
#include "game/scenes/Fusion/Multi/Control.h"
#include "game/scenes/Fusion/SelectResult/Argument.h"
#include "game/scenes/Fusion/SelectResult/Control.h"
#include "game/scenes/Fusion/View3D.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Fusion {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Devil::Control, Devil::Argument>();
    all.screen<FromIngredient::Control, FromIngredient::Argument>();
    all.screen<Chart::Control, Chart::Argument>();
    all.screen<FromResult::Control, FromResult::Argument>();
    all.screen<SelectResult::Control, SelectResult::Argument>();
    all.screen<Multi::Control, Multi::Argument>();
    for (const Steps& steps : {ofTwo, byRecipe}) {
        all.screen<ChangeDevil::Control, ChangeDevil::Argument>(steps.changeDevil);
        all.screen<Confirm::Control, Planned>(steps.confirm);
        all.screen<DoFusion::Control, Planned>(steps.doFusion);
    }
    all.screen<FusionResult::Control, FusionResult::Argument>();

    all.components<View, View3D, Timeline, FuseButton, ResultCard, Preview>();
    all.components<FromIngredient::View, Confirm::View, DoFusion::View>();
    all.components<FromResult::View, FromResult::LineView, SelectResult::View, SelectResult::ItemView>();
    all.components<Multi::View, Multi::ItemView, Chart::View, Chart::ItemView, Chart::ChartScroll>();
}

}  // namespace Ashgrove::Scenes::Fusion
