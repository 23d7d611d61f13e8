#pragma once

#include "game/features/webview/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Copyright {

// Whose works are in the game.
class Control : public Common::Scene::With<Argument, Game::WebView::Screen> {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Copyright
