#include "game/scenes/Dialog/Control.h"

#include "framework/ugui/Manager.h"

namespace Ashgrove::Scenes::Dialog {

void Scene::Close(int index) { control_->Close(index); }

void Scene::OnBackScene() {
    if (model_->enableBack) Close(-1);
}

void Control::OnStart() {
    if (view_) return;
    Common::UI::Dialog::Content content = *model_;
    content.closed = engine::whileThere(this, [this](int index) { OnClosed(index); });
    view_ = Common::UI::Dialog::View::Create(content, ZORNFW::uGUI::Layer::System);
}

void Control::OnClosed(int index) {
    result_->buttonClickedIndex = index;
    scene_->OnNextScene("");
    if (model_->closed) model_->closed(index);
}

}  // namespace Ashgrove::Scenes::Dialog
