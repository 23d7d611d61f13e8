#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Game::WebView {

// What plays on a screen that is one web page, until the player closes it.
template <class View, class Scene, class... Rest>
class PageControl : public Common::Scene::ControlOf<Scene, Rest...> {
public:
    void OnStart() override {
        if (!view_) view_ = open();
    }
    void StartControl() override {
        view_->onClose = [this] { this->scene_->OnNextScene(""); };
    }
    void StopControl() override { view_->onClose = {}; }

protected:
    virtual engine::Ref<View> open() = 0;

    engine::Ref<View> view_;
};

}  // namespace Ashgrove::Game::WebView
