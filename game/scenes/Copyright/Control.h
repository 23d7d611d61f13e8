#pragma once

#include "game/features/webview/Screen.h"

namespace Ashgrove::Scenes::Copyright {

// Whose works are in the game.
class Control : public Game::WebView::Screen {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Copyright
