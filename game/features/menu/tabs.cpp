#include "game/features/menu/tabs.h"

#include "framework/scene/Manager.h"
#include "game/common/session/session.h"
#include "game/http/define/LockMenu.h"
#include "game/scenes/Map/Argument.h"

namespace Ashgrove::Game::MainMenu {
namespace {

struct Destination {
    const char *scene, *shownBy;
    bool isBackable;  // otherwise everything starts anew from it
    int lock = 0;
};

const Destination& destinationOf(Scene tab) {
    namespace Lock = Server::Define::LockMenu;
    static constexpr Destination all[] = {{"", "", false},
                                          {"Home", "Home", false},
                                          {"Facility", "Facility", false},
                                          {"Party", "Party", false, Lock::MAINMENU_COMP},
                                          {"Gacha", "Gacha", true, Lock::GACHA},
                                          {"Map", "Map.Panel", false, Lock::MAINMENU_MAP},
                                          {"Map", "Map", false},
                                          {"Menu", "Menu", true},
                                          {"Shop", "Shop", true, Lock::SHOP}};
    return all[int(tab)];
}

}  // namespace

Way wayOf(Scene tab) {
    using Sys::Scene::Attribute;
    const Destination& destination = destinationOf(tab);
    const auto attribute = destination.isBackable ? Attribute::Backable() : Attribute::NoReturn();
    attribute->clearStack = !destination.isBackable;
    if (tab == Scene::Map || tab == Scene::Story)
        attribute->arg = Scenes::Map::Argument{.is_move_story = tab == Scene::Story};
    return {destination.scene, attribute};
}

bool isLocked(Scene tab) {
    const int lock = destinationOf(tab).lock;
    return lock != 0 && Common::Context::IsLock(lock);
}

bool isShown(Scene tab) {
    const auto& current = ZORNFW::Scene::Manager::CurrentScene();
    return current && current->sceneName() == destinationOf(tab).shownBy;
}

}  // namespace Ashgrove::Game::MainMenu
