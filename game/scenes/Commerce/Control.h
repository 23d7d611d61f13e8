#pragma once

#include "game/features/webview/Screen.h"

namespace Ashgrove::Scenes::Commerce {

// Who sells what, as the law wants it told.
class Control : public Game::WebView::Screen {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Commerce
