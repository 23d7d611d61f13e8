#include "game/scenes/Logo/Control.h"

#include "engine/world/World.h"
#include "framework/ugui/Manager.h"
#include "game/scenes/Logo/View.h"

namespace Ashgrove::Scenes::Logo {

void Control::OnStart() {
    if (!view_) view_ = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Logo/logo", {.group = "logo"});
}

void Control::StartControl() {
    timerEnable_ = true;
    timer_ = 2;
    view_->btn->onClick.add([this] { timer_ = 0; });
}

void Control::StopControl() { view_->btn->onClick.clear(); }

void Control::update() {
    if (!timerEnable_ || (timer_ -= engine::frameTime().unscaledDelta) > 0) return;
    timerEnable_ = false;
    scene_->OnNextScene("Caution", Sys::Scene::Attribute::NoReturnFade());
}

}  // namespace Ashgrove::Scenes::Logo
