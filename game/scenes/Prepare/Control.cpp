/*
 * Sets up what the game shares between its scenes, then moves on to the next scene. open()
 * installs the bundle policy, the client's texts, the long-press and fly-text views, push and the
 * services, and begin() changes scene afterwards.
 */
#include "game/scenes/Prepare/Control.h"

#include "engine/device/CrashReport.h"
#include "framework/ab/ProxyManager.h"
#include "framework/common/Build.h"
#include "framework/text/Manager.h"
#include "game/common/connect/Manager.h"
#include "game/common/labels/textTable.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/identity.h"
#include "game/common/settings/language.h"
#include "game/common/settings/service.h"
#include "game/common/touch/LongPressView.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/playerinfo/Push.h"
#include "game/features/services/EventTrackerPluginManager.h"
#include "game/features/services/services.h"

namespace Ashgrove::Scenes::Prepare {

void Control::open() {
    ZORNFW::Ab::ProxyManager::Instance()->purgePolicy = Common::Static::PurgeAssetBundle;
    // The texts depend on the language setting, which is read once here.
    ZORNFW::Text::Manager::SetJson(Common::Static::clientTexts(Common::Static::LanguageString()));
    Common::UI::LongPressView::Create();
    Common::UI::FlyText::View::Create();
    Common::EventTrackerPluginManager::Init();
    // Hangs on the context manager's node and not on this scene's, so it is not tied to the
    // scene's own nodes.
    engine::Node::create("push", &Common::Context::Manager::Instance()->node())->add<Game::Push>();
    Sys::Plugin::startServices(Common::Static::Account());
    engine::CrashReport::current().set("アプリリビジョン", ZORNFW::Common::Build::revision);
}

Routine Control::begin() {
    // The destination is looked up by the name in next.
    change(Attribute::NoReturnFade(Sys::Scene::Destination::named(next)));
    co_return;
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Prepare
