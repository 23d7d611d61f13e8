#pragma once

#include "game/features/webview/Screen.h"

namespace Ashgrove::Scenes::Help {

// Explains the game.
class Control : public Game::WebView::Screen {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Help
