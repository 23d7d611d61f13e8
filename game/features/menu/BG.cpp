/*
 * Shares one background among the menu's screens by counting them. Create makes it for the first
 * screen, and Remove lets it go with the last, so each Create needs its Remove.
 */
#include "game/features/menu/BG.h"

#include "framework/ugui/Manager.h"
#include "game/common/animation/EventReceiver.h"

namespace Ashgrove::Game::Menu {

void BG::Create() {
    if (!instance) {
        // Clears what surplus calls of Remove have left, as they push the count below zero.
        count = 0;
        instance = ZORNFW::uGUI::Manager::Create("Prefabs/BG/Menu/menu_bg",
                                                 {.group = "bg_menu", .layer = ZORNFW::uGUI::Layer::BG});
        instance->get<engine::Animator>()->trigger("entry");
    }
    ++count;
}

void BG::Remove() {
    if (--count > 0 || !instance) return;
    // The handler keeps its own reference, because instance is emptied at once. A Create during
    // the "out" clip thus makes a new background, and this one still goes.
    instance->get<Common::Animation::EventReceiver>()->onEvent = [gone = instance](int) { gone->destroy(); };
    instance->get<engine::Animator>()->trigger("out");
    instance = {};
}

}  // namespace Ashgrove::Game::Menu
