/*
 * Registers the views of many screens in one component table, so that this one function knows all
 * the classes concerned and its callers need none of them. The engine headers above complete types
 * that view headers may only declare in advance, as TransferEntry's does with Animator.
 */
#include "game/scenes/views.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "engine/space/Camera.h"
#include "engine/world/ComponentTable.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/ui/Wall.h"
#include "game/devil/IllustView.h"
#include "game/scenes/Benchmark/ModelView.h"
#include "game/scenes/Benchmark/View.h"
#include "game/scenes/Caution/View.h"
#include "game/scenes/Download/View.h"
#include "game/scenes/Help/View.h"
#include "game/scenes/Home/View.h"
#include "game/scenes/Load/View.h"
#include "game/scenes/Logo/View.h"
#include "game/scenes/Naming/CheckDialogView.h"
#include "game/scenes/Naming/ItemView.h"
#include "game/scenes/Naming/View.h"
#include "game/scenes/Notice/View.h"
#include "game/scenes/Opening/View.h"
#include "game/scenes/Setting/GameTabView.h"
#include "game/scenes/Setting/NotificationTabView.h"
#include "game/scenes/Setting/OtherTabView.h"
#include "game/scenes/Setting/SoundTabView.h"
#include "game/scenes/Setting/View.h"
#include "game/scenes/Title/View.h"
#include "game/scenes/Transfer/View.h"
#include "game/scenes/TransferEntry/View.h"
#include "game/setting/graphic/View.h"
#include "game/webview/View.h"

namespace Ashgrove::Scenes {

// The caller owns the table; this only adds to it.
void addViews(engine::ComponentTable& table) {
    // One call takes several types, so the parts of a screen stand together with its main view.
    table.add<Naming::CheckDialogView, Naming::ItemView, Naming::View>();
    table.add<Benchmark::ModelView, Benchmark::View>();
    table.add<Caution::View, Download::View, Help::View, Home::View, Load::View, Logo::View, Notice::View,
              Opening::View, Title::View, Transfer::View, TransferEntry::View>();
    // The tabs are classes of their own and are listed beside the view of their screen.
    table.add<Setting::View, Setting::GameTabView, Setting::NotificationTabView, Setting::OtherTabView,
              Setting::SoundTabView>();
    // These belong to the game rather than to one screen. The prefix Game:: matters: inside this
    // namespace a bare Setting would mean Scenes::Setting.
    table.add<Game::Devil::IllustView, Game::Setting::Graphic::View, Game::WebView::View>();
}

}  // namespace Ashgrove::Scenes
