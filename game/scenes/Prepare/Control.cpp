#include "game/scenes/Prepare/Control.h"

#include "engine/assets/Resources.h"
#include "engine/device/CrashReport.h"
#include "framework/ab/ProxyManager.h"
#include "framework/common/Build.h"
#include "framework/text/Manager.h"
#include "game/Push.h"
#include "game/common/EventTrackerPluginManager.h"
#include "game/common/context/Manager.h"
#include "game/common/static/identity.h"
#include "game/common/static/language.h"
#include "game/common/ui/LongPressView.h"
#include "game/common/ui/flytext/View.h"
#include "game/sys/plugin/services.h"

namespace Ashgrove::Scenes::Prepare {

namespace {

std::string clientTexts() {
    const auto read = [](std::string_view language) {
        return engine::Resources::read("texts/" + std::string(language) + "/client.json");
    };
    const auto texts = read(Common::Static::LanguageString());
    return texts ? *texts : read("Ja").value();
}

}  // namespace

void Control::OnInit() {
    ZORNFW::Ab::ProxyManager::Instance()->purgePolicy = [] { return true; };
}

void Control::OnStart() {
    ZORNFW::Text::Manager::SetJson(clientTexts());
    Common::UI::LongPressView::Create();
    Common::UI::FlyText::View::Create();
    Common::EventTrackerPluginManager::Init();
    engine::Node::create("push", &Common::Context::Manager::Instance()->node())->add<Game::Push>();
    Sys::Plugin::startServices(Common::Static::Account());
    engine::CrashReport::current().set("アプリリビジョン", ZORNFW::Common::Build::revision);
}

void Control::StartControl() { scene_->OnNextScene(Scene::next, Sys::Scene::Attribute::NoReturnFade()); }

}  // namespace Ashgrove::Scenes::Prepare
