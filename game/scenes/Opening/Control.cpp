#include "game/scenes/Opening/Control.h"

#include "engine/device/Screen.h"
#include "framework/text/Manager.h"
#include "game/common/sys/sound/bgm/Player.h"
#include "game/common/ui/dialog/Control.h"
#include "game/scenes/Opening/View.h"

namespace Ashgrove::Scenes::Opening {

namespace Dialog = Common::UI::Dialog;
using ZORNFW::Text::Manager;

void Control::OnInit() { Sys::Sound::BGM::Player::Stop(true, 0.5f); }

void Control::OnStart() {
    engine::screen().turns = true;
    if (!view_) view_ = View::Create();
}

void Control::StartControl() {
    view_->onSkip = [this] { Skip(); };
    view_->onFinished = [this] { TransferScene(); };
    view_->onError = [this] { tellError(); };
}

void Control::StopControl() { view_->onSkip = view_->onFinished = view_->onError = {}; }

void Control::OnEnd() { engine::screen().turns = false; }

void Control::Skip() {
    engine::screen().turns = false;
    view_->Pause();
    Dialog::Control::Open({.msg = Manager::GetText("opening_skip_msg"),
                           .buttons = Dialog::Button::OkCancel(),
                           .closed = engine::whileThere(this, [this](int index) {
                               if (index == 1) return view_->End();
                               engine::screen().turns = true;
                               view_->Play();
                           })});
}

void Control::tellError() {
    engine::screen().turns = false;
    Dialog::Control::Open({.msg = Manager::GetText("opening_error_msg"),
                           .buttons = {Dialog::Button::Close()},
                           .closed = engine::whileThere(this, [this](int) { TransferScene(); })});
}

void Control::TransferScene() {
    if (!scene_->arg) return scene_->OnNextScene("");
    scene_->OnNextScene(scene_->arg->nextScene, Sys::Scene::Attribute::NoReturnNoAnim(scene_->arg->nextArg));
}

}  // namespace Ashgrove::Scenes::Opening
