/*
 * Registers this scene's parts with the catalogue it is given: Control as the screen, the
 * components by their types, and Flight through the table, with two of its fields under the names
 * "points" and "speed".
 */
#include "engine/canvas/Button.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "game/common/scene/Catalogue.h"
#include "game/tools/Widgets/Buttons.h"
#include "game/tools/Widgets/Control.h"
#include "game/tools/Widgets/Dialogs.h"
#include "game/tools/Widgets/Flight.h"
#include "game/tools/Widgets/Lists.h"
#include "game/tools/Widgets/Stage.h"
#include "game/tools/Widgets/View.h"

namespace Ashgrove::Scenes::Widgets {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<Banner, Banners, Buttons, Conversation, Dialogs, Line, Lists, Stage, View>();
    all.table.add<Flight>().with("points", &Flight::points).with("speed", &Flight::speed);
}

}  // namespace Ashgrove::Scenes::Widgets
