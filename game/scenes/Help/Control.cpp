#include "game/scenes/Help/Control.h"

#include "game/scenes/Help/Argument.h"
#include "game/scenes/Help/View.h"

namespace Ashgrove::Scenes::Help {

void Control::open() { showPage(View::Create(argument<Argument>()->url)); }

}  // namespace Ashgrove::Scenes::Help
