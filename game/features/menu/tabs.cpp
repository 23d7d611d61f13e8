/*
 * Ties each tab to the scene that shows it, the lock that bars it and the way that leads there.
 * The bar asks isLocked to draw its locks, wayOf builds the argument for a scene change, and
 * isShown compares the running scene with the table. A new tab needs an entry in the table as well
 * as a case in the switch.
 */
#include "game/features/menu/tabs.h"

#include "framework/scene/Manager.h"
#include "game/common/session/Session.h"
#include "game/http/define/LockMenu.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/Home/Argument.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/Map/Panel/Argument.h"
#include "game/scenes/Party/Argument.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Game::MainMenu {
namespace {

struct Place {
    const char* scene = "";  // that shows the tab
    // Zero means that the tab has no lock.
    int lock = 0;
};

const Place& placeOf(Scene tab) {
    namespace Lock = Server::Define::LockMenu;
    // Indexed by the value of Scene, so the order here must follow that enum. The empty first
    // entry belongs to None: no scene name and no lock.
    static constexpr Place all[] = {{},
                                    {Scenes::Home::Argument::scene},
                                    {Scenes::Facility::Argument::scene},
                                    {Scenes::Party::Argument::scene, Lock::MAINMENU_COMP},
                                    {Scenes::Gacha::Argument::scene, Lock::GACHA},
                                    {Scenes::Map::Panel::Argument::scene, Lock::MAINMENU_MAP},
                                    {Scenes::Map::Argument::scene},
                                    {Scenes::Menu::Argument::scene},
                                    {Scenes::Shop::Argument::scene, Lock::SHOP}};
    return all[int(tab)];
}

}  // namespace

Sys::Scene::AttributeRef wayOf(Scene tab) {
    using Sys::Scene::anew;
    using Sys::Scene::Attribute;
    switch (tab) {
        case Scene::Home:
            return anew(Scenes::Home::Argument());
        case Scene::Facility:
            return anew(Scenes::Facility::Argument());
        case Scene::Party:
            return anew(Scenes::Party::Argument());
        case Scene::Gacha:
            return Attribute::Backable(Scenes::Gacha::Argument());
        case Scene::Map:
        case Scene::Story:
            // Both tabs go through the same argument; is_move_story is true for Story and false
            // for Map.
            return anew(Scenes::Map::Argument{.is_move_story = tab == Scene::Story});
        case Scene::Menu:
            return Attribute::Backable(Scenes::Menu::Argument());
        case Scene::Shop:
            return Attribute::Backable(Scenes::Shop::Argument());
        default:
            // None has no way, so callers must be ready for null.
            return nullptr;
    }
}

bool isLocked(Scene tab) {
    const int lock = placeOf(tab).lock;
    // Tabs without a lock are answered here without asking the session.
    return lock != 0 && Common::Context::IsLock(lock);
}

bool isShown(Scene tab) {
    const auto& current = ZORNFW::Scene::Manager::CurrentScene();
    return current && current->sceneName() == placeOf(tab).scene;
}

}  // namespace Ashgrove::Game::MainMenu
