#pragma once

#include "game/features/webview/PageControl.h"
#include "game/scenes/Notice/Scene.h"
#include "game/scenes/Notice/View.h"

namespace Ashgrove::Scenes::Notice {

class Control : public Game::WebView::PageControl<View, Scene, Model, Result> {
public:
    void StartControl() override;
    void StopControl() override;

protected:
    engine::Ref<View> open() override { return View::Create(model_->url); }
};

}  // namespace Ashgrove::Scenes::Notice
