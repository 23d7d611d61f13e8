/*
 * Registers the fusion screens with the catalogue it is given, and then the component types that
 * go with them. Three of the screen classes serve both ways of fusing, so they are registered once
 * for each set of steps; the other screens are registered once.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Fusion/Argument.h"
#include "game/scenes/Fusion/ChangeDevil/Control.h"
#include "game/scenes/Fusion/Chart/Control.h"
#include "game/scenes/Fusion/Confirm/Control.h"
#include "game/scenes/Fusion/Control.h"
#include "game/scenes/Fusion/Devil/Control.h"
#include "game/scenes/Fusion/DoFusion/Control.h"
#include "game/scenes/Fusion/FromIngredient/Control.h"
#include "game/scenes/Fusion/FromResult/Control.h"
#include "game/scenes/Fusion/FusionResult/Control.h"
#include "game/scenes/Fusion/Multi/Control.h"
#include "game/scenes/Fusion/SelectResult/Control.h"
#include "game/scenes/Fusion/View3D.h"

namespace Ashgrove::Scenes::Fusion {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Devil::Control>();
    all.screen<FromIngredient::Control>();
    all.screen<Chart::Control>();
    all.screen<FromResult::Control>();
    all.screen<SelectResult::Control>();
    all.screen<Multi::Control>();
    // Two sets of steps and three classes make six registrations. Each passes the value that its
    // set holds for that screen, which is what tells the two registrations of one class apart.
    for (const Steps& steps : {ofTwo, byRecipe}) {
        all.screen<ChangeDevil::Control>(steps.changeDevil);
        all.screen<Confirm::Control>(steps.confirm);
        all.screen<DoFusion::Control>(steps.doFusion);
    }
    all.screen<FusionResult::Control>();

    all.components<View, View3D, Timeline, FuseButton, ResultCard, Preview>();
    all.components<FromIngredient::View, Confirm::View, DoFusion::View>();
    all.components<FromResult::View, FromResult::LineView, SelectResult::View, SelectResult::ItemView>();
    all.components<Multi::View, Multi::ItemView, Chart::View, Chart::ItemView, Chart::ChartScroll>();
}

}  // namespace Ashgrove::Scenes::Fusion
