#pragma once

#include "game/features/webview/PageControl.h"
#include "game/scenes/Help/Scene.h"
#include "game/scenes/Help/View.h"

namespace Ashgrove::Scenes::Help {

class Control : public Game::WebView::PageControl<View, Scene, Model> {
protected:
    engine::Ref<View> open() override { return View::Create(model_->url); }
};

}  // namespace Ashgrove::Scenes::Help
