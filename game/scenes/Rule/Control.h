#pragma once

#include "game/features/webview/Screen.h"

namespace Ashgrove::Scenes::Rule {

// The terms that the player has agreed to.
class Control : public Game::WebView::Screen {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Rule
