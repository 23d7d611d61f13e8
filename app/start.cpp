/*
 * Builds the lasting parts of the client in the order in which they need each other: content and
 * component lists, texts, hooks, managers, interface, and at last the first scene. run makes the
 * application and the mixer beforehand, because the code here works on the current world and steps
 * the current mixer.
 */
#include "app/start.h"

#include "app/lists.h"
#include "engine/assets/Resources.h"
#include "engine/canvas/Fonts.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/sound/SoundMixer.h"
#include "engine/space/Camera.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "framework/ab/ProxyManager.h"
#include "framework/common/ResidentProcess.h"
#include "framework/http/Manager.h"
#include "framework/text/Manager.h"
#include "framework/thread/ThreadPool.h"
#include "framework/time/Manager.h"
#include "framework/touch/Manager.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "framework/ugui/layers.h"
#include "game/common/connect/DialogError.h"
#include "game/common/connect/Manager.h"
#include "game/common/touch/touchpoint/Control.h"
#include "game/common/ui/Indicator.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/ui/widgets.h"
#include "game/common/ways/Fade.h"
#include "game/features/chat/ChatManager.h"
#include "game/features/order/orders.h"
#include "game/features/services/services.h"
#include "game/scenes/plain.h"

namespace Ashgrove {
namespace {

using engine::Node;
using engine::Ref;

// The scene manager gets a node of its own, apart from the other managers. It is only created
// here; start initializes it later, when the fade can be made.
void addManagers() {
    const Ref<Node> managers = Node::create("managers");
    managers->add<ZORNFW::Scene::BackKey>();
    managers->add<ZORNFW::Common::Time::Manager>();
    managers->add<ZORNFW::Thread::ThreadPool>();
    managers->add<ZORNFW::Touch::Manager>();
    managers->add<ZORNFW::Http::Manager>();
    managers->add<ZORNFW::Common::ResidentProcess::Manager>();
    managers->add<ZORNFW::Ab::Manager>();
    managers->add<ZORNFW::Ab::ProxyManager>();
    managers->add<Common::Context::Manager>();
    managers->add<Sys::Chat::ChatManager>();
    managers->add<Game::Order::Model>();
    Sys::Plugin::addServices(*managers);
    const Ref<engine::Camera> empty = Node::create("clear_camera", managers)->add<engine::Camera>();
    // The depths of the two cameras, -100 here and 100 in addInterface, leave room between them
    // for others. With no layers this one shows no nodes.
    empty->depth = -100;
    empty->layers = 0;
    Node::create("scenes")->add<ZORNFW::Scene::Manager>();
}

// The flat of the screen, with a camera that sees nothing else
void addInterface() {
    const Ref<Node> root = Node::create("ui");
    root->outliveScenes();
    root->setLayer(ZORNFW::uGUI::renderLayer);
    const Ref<engine::Camera> camera = Node::create("camera", root)->add<engine::Camera>();
    camera->orthographic = true;
    // The mask is emptied first, so that "UI" is the only layer switched on by the next line.
    camera->layers = 0;
    ZORNFW::uGUI::SetCullingMask(*camera, "UI", true);
    camera->depth = 100;
    // Clearing only the depth keeps what earlier cameras have drawn beneath the interface.
    camera->clear = engine::Camera::Clear::Depth;
    ZORNFW::uGUI::Manager::Initialize(root, camera);
    root->add<Common::TouchPoint::Control>();
}

}  // namespace

void start(const std::string& contentFolder) {
    engine::Resources::mountContent(contentFolder);
    // Templates can only use components that are known, so this comes before the fade's prefab is
    // made below.
    auto scenes = listAll();
    ZORNFW::Text::Manager::Initialize({ZORNFW::uGUI::TextManager::keyword});
    engine::Template::setTexts([](const std::string& key) { return ZORNFW::Text::Manager::GetText(key); });
    if (engine::Device::current().language() == "zh") engine::Fonts::current().setLanguage("zh-TW");

    engine::World& world = engine::World::current();
    const auto save = [] { engine::Preferences::current().save(); };
    world.onPause.add(save);
    world.onQuit.add(save);
    // Unscaled time keeps the sound going at its own pace when game time is slowed or stopped.
    world.join(engine::World::Phase::Input,
               [] { engine::SoundMixer::current().step(engine::frameTime().unscaledDelta); });

    // Start takes an argument that the hook doesn't pass, hence the lambda.
    Common::UI::startIndicator = [] { Common::UI::Indicator::Start(true); };
    Common::UI::stopIndicator = Common::UI::Indicator::Stop;
    Common::UI::showFlyText = Common::UI::FlyText::View::Add;
    Common::UI::showError = Common::UI::DialogError::Open;

    addManagers();
    addInterface();
    // Needs both calls above: addManagers creates the scene manager, and addInterface initializes
    // the uGUI manager that makes the fade.
    ZORNFW::Scene::Manager::Initialize(std::move(scenes),
                                       ZORNFW::uGUI::Manager::Create<Common::Fade>("Prefabs/Common/fade"));
    ZORNFW::Scene::Manager::BootScene(Scenes::Prepare::Argument::scene);
}

}  // namespace Ashgrove
