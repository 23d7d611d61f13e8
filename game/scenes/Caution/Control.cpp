#include "game/scenes/Caution/Control.h"

#include "framework/ugui/Manager.h"
#include "game/scenes/Caution/View.h"

namespace Ashgrove::Scenes::Caution {

void Control::OnStart() {
    if (!view_) view_ = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Caution/caution_ui", {.group = "caution"});
}

void Control::StartControl() {
    view_->btn->onClick.add([this] { scene_->OnNextScene("Init", Sys::Scene::Attribute::NoReturnFade()); });
}

void Control::StopControl() { view_->btn->onClick.clear(); }

}  // namespace Ashgrove::Scenes::Caution
