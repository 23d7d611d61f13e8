#pragma once

#include "game/features/webview/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Credit {

// Who has made the game, with the music of the title.
class Control : public Common::Scene::With<Argument, Game::WebView::Screen> {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Credit
