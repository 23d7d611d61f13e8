#pragma once

#include "game/features/webview/Screen.h"
#include "game/scenes/Notice/Argument.h"

namespace Ashgrove::Scenes::Notice {

// What is new in the game, and when the servers rest.
class Control : public Common::Scene::With<Argument, Game::WebView::Screen> {
    void open() override;
    void back() override;
};

}  // namespace Ashgrove::Scenes::Notice
