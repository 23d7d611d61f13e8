#pragma once

#include "game/scenes/Credit/Scene.h"
#include "game/webview/PageControl.h"
#include "game/webview/View.h"

namespace Ashgrove::Scenes::Credit {

class Control : public Game::WebView::PageControl<Game::WebView::View, Scene> {
protected:
    engine::Ref<Game::WebView::View> open() override;
};

}  // namespace Ashgrove::Scenes::Credit
