#include "game/common/scene/Catalogue.h"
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
    all.screen<Control>("Fusion");
    all.screen<Devil::Control>("Fusion.Devil");
    all.screen<FromIngredient::Control>("Fusion.Double.FromIngredient");
    all.screen<Chart::Control>("Fusion.Double.Chart");
    all.screen<FromResult::Control>("Fusion.Double.FromResult");
    all.screen<SelectResult::Control>("Fusion.Double.FromResult.SelectResult");
    all.screen<Multi::Control>("Fusion.Multi");
    for (const std::string way : {"Fusion.Double.", "Fusion.Multi."}) {
        all.screen<ChangeDevil::Control>(way + "ChangeDevil");
        all.screen<Confirm::Control>(way + "Confirm");
        all.screen<DoFusion::Control>(way + "DoFusion");
    }
    all.screen<FusionResult::Control>("Fusion.FusionResult");

    all.components<View, View3D, Timeline, FuseButton, ResultCard, Preview>();
    all.components<FromIngredient::View, Confirm::View, DoFusion::View>();
    all.components<FromResult::View, FromResult::LineView, SelectResult::View, SelectResult::ItemView>();
    all.components<Multi::View, Multi::ItemView, Chart::View, Chart::ItemView, Chart::ChartScroll>();
}

}  // namespace Ashgrove::Scenes::Fusion
