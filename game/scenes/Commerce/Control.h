#pragma once

#include "game/features/webview/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Commerce {

// Who sells what, as the law wants it told.
class Control : public Common::Scene::With<Argument, Game::WebView::Screen> {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Commerce
