/*
 * Ties the help argument to the shared web screen, leaving only the opening to define.
 */
#pragma once

#include "game/features/webview/Screen.h"
#include "game/scenes/Help/Argument.h"

namespace Ashgrove::Scenes::Help {

// Explains the game.
class Control : public Common::Scene::With<Argument, Game::WebView::Screen> {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Help
