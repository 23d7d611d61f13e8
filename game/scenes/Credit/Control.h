#pragma once

#include "game/features/webview/Screen.h"

namespace Ashgrove::Scenes::Credit {

// Who has made the game, with the music of the title.
class Control : public Game::WebView::Screen {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Credit
