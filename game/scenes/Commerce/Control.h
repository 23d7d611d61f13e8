#pragma once

#include "game/features/webview/PageControl.h"
#include "game/features/webview/View.h"
#include "game/scenes/Commerce/Scene.h"

namespace Ashgrove::Scenes::Commerce {

class Control : public Game::WebView::PageControl<Game::WebView::View, Scene> {
protected:
    engine::Ref<Game::WebView::View> open() override;
};

}  // namespace Ashgrove::Scenes::Commerce
