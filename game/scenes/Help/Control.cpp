#include "game/scenes/Help/Control.h"

#include "game/scenes/Help/View.h"

namespace Ashgrove::Scenes::Help {

void Control::open() { showPage(View::Create(argument()->url)); }

}  // namespace Ashgrove::Scenes::Help
