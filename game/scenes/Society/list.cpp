#include "game/common/scene/Catalogue.h"
#include "game/scenes/Society/Argument.h"
#include "game/scenes/Society/Control.h"
#include "game/scenes/Society/Exchange/Argument.h"
#include "game/scenes/Society/Exchange/Control.h"
#include "game/scenes/Society/Mission/Argument.h"
#include "game/scenes/Society/Mission/Control.h"
#include "game/scenes/Society/Rankup/Argument.h"
#include "game/scenes/Society/Rankup/Control.h"

namespace Ashgrove::Scenes::Society {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Exchange::Control, Exchange::Argument>();
    all.screen<Mission::Control, Mission::Argument>();
    all.screen<Rankup::Control, Rankup::Argument>();
    all.components<View>();
    all.components<Exchange::View, Exchange::LineView, Exchange::ItemView, Exchange::ConfirmView>();
    all.components<Mission::View, Mission::ItemView>();
    all.components<Rankup::View, Rankup::ItemView, Rankup::GaugeView>();
}

}  // namespace Ashgrove::Scenes::Society
