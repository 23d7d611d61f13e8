/*
 * Runs the opening movie. The view is created in open and reports back through three callbacks,
 * and each way out ends in TransferScene: the movie's end at once, an error after its message, a
 * skip after the player has agreed. The screen may turn only while the movie is on, so question,
 * message and hide switch turning off.
 */
#include "game/scenes/Opening/Control.h"

#include "engine/canvas/RawImage.h"
#include "engine/device/Screen.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/scenes/Opening/View.h"

namespace Ashgrove::Scenes::Opening {

Task<bool> Control::load() {
    Sys::Sound::BGM::Player::Stop(true, 0.5f);
    co_return true;
}

void Control::open() {
    engine::screen().turns = true;
    view_ = own(View::Create());
    view_->onSkip = [this] { act(Skip()); };
    view_->onFinished = [this] { TransferScene(); };
    view_->onError = [this] { run(tellError()); };
}

void Control::hide() { engine::screen().turns = false; }

Routine Control::Skip() {
    // Turning and playback stop for the question and resume only on a no. On a yes End calls
    // onFinished, which leads to TransferScene.
    engine::screen().turns = false;
    view_->Pause();
    if (co_await agrees(GetText("opening_skip_msg"))) co_return view_->End();
    engine::screen().turns = true;
    view_->Play();
}

Routine Control::tellError() {
    engine::screen().turns = false;
    co_await reads(GetText("opening_error_msg"));
    TransferScene();
}

void Control::TransferScene() {
    const auto next = argument()->next;
    next ? change(next) : leave();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Opening
