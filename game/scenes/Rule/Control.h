#pragma once

#include "game/features/webview/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Rule {

// The terms that the player has agreed to.
class Control : public Common::Scene::With<Argument, Game::WebView::Screen> {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Rule
