#pragma once

#include "game/scenes/Dialog/Scene.h"

namespace Ashgrove::Scenes::Dialog {

class Control : public Common::Scene::ControlOf<Scene, Model, Result> {
public:
    void OnStart() override;
    void Close(int index) { view_->Close(index); }

protected:
    void destroyed() override {
        if (view_) view_->node().destroy();
    }

private:
    void OnClosed(int index);

    engine::Ref<Common::UI::Dialog::View> view_;
};

}  // namespace Ashgrove::Scenes::Dialog
