/*
 * Enters the growth components in the catalogue, first those of the stage, then the panels and the
 * views of the steps; a new component of these screens needs its place here.
 */
#include "framework/art/MaterialChanger.h"
#include "game/common/scene/Catalogue.h"
#include "game/features/growth/View3D.h"
#include "game/features/growth/pointViews.h"
#include "game/features/growth/stepViews.h"
#include "game/features/growth/widgets.h"

namespace Ashgrove::Game::Growth {

void list(Catalogue& all) {
    all.components<View3D, Presentation, EffectPair, FadePair>();
    all.components<BasePanel, Slots, OkButton, Gauges, Stats, PointsView>();
    all.components<ConfirmView, MaterialsView, SkipView, ResultView>();
}

}  // namespace Ashgrove::Game::Growth
