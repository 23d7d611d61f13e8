#include "game/scenes/views.h"

#include "engine/Animator.h"
#include "engine/CanvasGroup.h"
#include "engine/ComponentTable.h"
#include "engine/Image.h"
#include "engine/InputField.h"
#include "engine/RawImage.h"
#include "engine/Text.h"
#include "game/common/ui/Wall.h"
#include "game/devil/IllustView.h"
#include "game/scenes/Caution/View.h"
#include "game/scenes/Download/View.h"
#include "game/scenes/Home/View.h"
#include "game/scenes/Load/View.h"
#include "game/scenes/Logo/View.h"
#include "game/scenes/Naming/CheckDialogView.h"
#include "game/scenes/Naming/ItemView.h"
#include "game/scenes/Naming/View.h"
#include "game/scenes/Title/View.h"

namespace Ashgrove::Scenes {

void addViews(engine::ComponentTable& table) {
    table.add<Caution::View, Download::View, Home::View, Load::View, Logo::View, Title::View>();
    table.add<Naming::CheckDialogView, Naming::ItemView, Naming::View>();
    table.add<Game::Devil::IllustView>("Ashgrove.Game.Devil.IllustView");
}

}  // namespace Ashgrove::Scenes
