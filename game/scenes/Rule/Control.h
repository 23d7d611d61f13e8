#pragma once

#include "game/features/webview/PageControl.h"
#include "game/features/webview/View.h"
#include "game/scenes/Rule/Scene.h"

namespace Ashgrove::Scenes::Rule {

class Control : public Game::WebView::PageControl<Game::WebView::View, Scene> {
protected:
    engine::Ref<Game::WebView::View> open() override;
};

}  // namespace Ashgrove::Scenes::Rule
