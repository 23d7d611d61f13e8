/*
 * Sets up the developers' tools: a debug menu with its keys, screenshots, a change of player and
 * the test scenes. list() enters the test screens into the catalogue, and start() builds the node
 * that carries the menu and fills its panels. Most of the work happens later, in the callbacks
 * given to buttons, toggles and keys; what they have to remember between calls lies in shared
 * pointers that they hold. The account slot chosen by changePlayer() is saved by playAs() and read
 * back by start() at the next launch.
 */
#include "game/tools/tools.h"

#include <GLES3/gl3.h>
#include <sys/utsname.h>

#include <fstream>

#include "engine/device/Device.h"
#include "engine/device/Screen.h"
#include "engine/window/Application.h"
#include "framework/ab/Manager.h"
#include "framework/common/Build.h"
#include "framework/http/Manager.h"
#include "framework/ugui/MonkeyTest.h"
#include "game/battle/Scene.h"
#include "game/common/connect/Connect.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/settings/identity.h"
#include "game/common/settings/language.h"
#include "game/common/settings/preferences.h"
#include "game/common/settings/servers.h"
#include "game/common/ways/Manager.h"
#include "game/common/ways/returns.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/dbg/messages.h"
#include "game/tools/battle/AIPointDebug.h"
#include "game/tools/battle/Config.h"
#include "game/tools/gui/Gui.h"
#include "game/tools/menu/Manager.h"
#include "game/tools/scenes/CameraEditor.h"
#include "game/tools/scenes/HomeDevilFormation.h"
#include "game/tools/scenes/ResultLayout.h"
#include "game/tools/shots/Manager.h"

namespace Ashgrove::Scenes::Widgets {
void list(Catalogue& all);
}

namespace Ashgrove::Tools {
namespace {

constexpr engine::Key menuKey{0x4000003a}, shotKey{0x4000003b};  // F1, F2

// The model, as its maker has written it into the machine; none in some virtual ones.
std::string deviceModel() {
    std::string model;
    std::getline(std::ifstream("/sys/class/dmi/id/product_name"), model);
    return model;
}

std::string gameServer() { return ZORNFW::Http::Manager::ServerRoot("root"); }

// The account stays out of it, since it also signs messages.
std::vector<std::pair<std::string, std::string>> describeClient() {
    namespace Build = ZORNFW::Common::Build;
    utsname system;
    uname(&system);
    // A revision above 0 in that file goes before the one built in.
    const int noted = Build::notedRevision("Temp/gitinfo.txt");
    const auto& user = *Game::PlayerInfo::Model::User;
    // Needs a current GL context for the renderer's name, so it can't move to the pool thread that
    // encodes the picture. form() calls it for each upload, which keeps the player and the server
    // up to date.
    return {{"ProductName", Build::bundleIdentifier},
            {"ClientVersion", Build::version},
            {"ServerVersion", Common::Static::ServerBranch},
            {"ClientRevision", noted > 0 ? std::to_string(noted) : Build::revision},
            {"ServerRevision", Common::Static::ServerRevision},
            {"Account", " / " + std::to_string(user.usr_id)},
            {"UserName", user.name},
            {"EngineVersion", Build::version},
            {"Platform", system.sysname},
            {"OS", system.release},
            {"Device", deviceModel()},
            {"CPU", system.machine},
            {"GPU", reinterpret_cast<const char*>(glGetString(GL_RENDERER))},
            {"BaseURL", gameServer()},
            {"AssetBundleURL", ZORNFW::Ab::Manager::DownloadUrl()},
            {"AssetBundle", "True"}};
}

void addShots(Node& tools, engine::Application& application, ZORNFW::DebugMenu::Panel& menu) {
    const auto shots = tools.add<ZORNFW::Shotlark::Manager>();
    // Cuts the server's address before its last "/socialsv/": host/socialsv/api becomes
    // host/shots/. Without that part the whole address is kept and "/shots/" added. It is worked
    // out once, so a later change of server isn't followed.
    shots->uploadURL = gameServer().substr(0, gameServer().rfind("/socialsv/")) + "/shots/";
    shots->describe = describeClient;
    // Holds the application by reference, which therefore has to outlive the tool.
    shots->capture = [&application] { return application.picture(); };
    // Shared by the key handler, which sets it, and the trigger, which clears it as it reads it,
    // so one wish gives one picture.
    const auto isWanted = std::make_shared<bool>();
    shots->onTriggerFunc = [isWanted] { return std::exchange(*isWanted, false); };
    // Adds to the wish and never takes it back, since other keys and the release of this one come
    // through here too. A press while the tool is off isn't kept for later.
    engine::screen().onKey.add([isWanted, shots](const engine::KeyInput& input) {
        *isWanted |= input.down && input.key == shotKey && shots->ShotlarkEnable;
    });
    menu.addToggle(
        "Enable (F2)", [shots](bool isOn) { shots->ShotlarkEnable = isOn; }, false);
    menu.addText("Memo", [shots](const std::string& memo) { shots->memo = memo; });
}

constexpr Common::Static::Preference<std::string> lastSlot{"DeveloperAccountSlot"};

// The slot is set and saved before the return to the title, so that what follows there already
// finds the new player.
void playAs(const std::string& slot) {
    Common::Static::accountSlot = slot;
    lastSlot.set(slot);
    engine::Preferences::current().save();
    Common::Static::ReturnTitle();
}

// From the developer's own player to one who has met everything, who has an account of their own, and back.
void changePlayer() {
    namespace Static = Common::Static;
    constexpr const char* seasoned = "_seasoned";
    if (!Static::accountSlot.empty()) {
        if (!session.igt_list.empty()) Static::ForgetAccount();  // a newcomer, since the server's world was deleted
        return playAs("");
    }
    // Switched just to look whether an account was saved for this slot; if so, no new one is asked
    // for.
    Static::accountSlot = seasoned;
    if (!Static::Account().empty()) return playAs(seasoned);
    Static::accountSlot.clear();  // until the server has agreed
    Game::Connect::Request(
        Http::Dbg::DbgRegistAccountRequest::Create("seasoned", Static::platform, engine::Device::current().country(),
                                                   Static::LanguageServerCode()),
        [](const Http::RegistAccountResponse& reply) {
            // Set again before SaveAccount(), so that the new account is kept under this slot and
            // not over the developer's own. If it can't be saved, playAs("") goes back to the own
            // player.
            Static::accountSlot = seasoned;
            playAs(Static::SaveAccount(reply.account_id, reply.uuid, reply.transfer_id) ? seasoned : "");
        });
}

void openBattlePanel() {
    const auto scene = engine::World::current().find<Scenes::Battle::Scene>();
    // Outside a battle nothing happens and the menu stays open.
    if (!scene || !scene->battle()) return;
    using Panel = Scenes::Battle::Config::Manager;
    const auto panel = scene->node().get<Panel>();
    // The panel stays on the scene's node, so a second press enables the same one again instead of
    // adding another.
    panel ? panel->setEnabled(true) : void(scene->node().add<Panel>(scene->battle()));
    ZORNFW::DebugMenu::Manager::Instance()->Show(false);
}

}  // namespace

// The button "Next test scene" in start() goes to these screens by name, so one that is added
// there has to be listed here too.
void list(Catalogue& all) {
    Scenes::Widgets::list(all);
    all.screen<CameraEditor>();
    all.screen<HomeDevilFormation>();
    all.screen<ResultLayout>();
    all.components<Gui>();
}

void start(engine::Application& application) {
    // Restored before the tools are built, so that they start with the slot that was last played.
    Common::Static::accountSlot = lastSlot.get();
    const auto tools = Node::create("DebugMenuManager");
    const auto menu = tools->add<ZORNFW::DebugMenu::Manager>();
    tools->add<ZORNFW::uGUI::MonkeyTest>();
    engine::screen().onKey.add([menu](const engine::KeyInput& input) {
        // Repeats of a held key are left out, or the menu would flicker open and shut.
        if (input.down && !input.repeated && input.key == menuKey) menu->Show(!menu->isShown());
    });

    auto& battle = menu->RootPanel().addPanel("Battle");
    battle.addButton("Panel", openBattlePanel);
    // The AIPointDebug exists just as long as the toggle is on; the shared pointer keeps its place
    // between calls.
    const auto log = std::make_shared<std::optional<Scenes::Battle::AIPointDebug>>();
    battle.addToggle(
        "AI points", [log](bool isOn) { isOn ? void(log->emplace()) : log->reset(); }, false);

    menu->RootPanel().addButton("Own or seasoned player", [menu] {
        changePlayer();
        menu->Show(false);
    });
    addShots(*tools, application, menu->RootPanel().addPanel("Shotlark"));
    // The menu closes when the taps begin, so that they reach the game instead of the menu's own
    // buttons. Switching them off leaves it open.
    const auto tapAnywhere = [menu](bool isOn) {
        ZORNFW::uGUI::MonkeyTest::Setup(isOn);
        if (isOn) menu->Show(false);
    };
    menu->RootPanel().addToggle("Random taps", tapAnywhere, false);
    // The count sits behind a pointer because the callback can't change what it captures by value.
    menu->RootPanel().addButton("Next test scene", [menu, index = std::make_shared<size_t>()] {
        constexpr const char* scenes[] = {"Widgets", CameraEditor::Argument::scene, ResultLayout::Argument::scene,
                                          HomeDevilFormation::Argument::scene};
        // Takes the scene first and counts on after: presses 1 to 4 go through the list, and the
        // fifth gives 4 % 4 = 0, "Widgets" again.
        const auto next = Sys::Scene::Destination::named(scenes[(*index)++ % std::size(scenes)]);
        Sys::Scene::Manager::Change(Sys::Scene::Attribute::Backable(next));
        menu->Show(false);
    });
}

}  // namespace Ashgrove::Tools
