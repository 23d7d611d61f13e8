/*
 * Turns a dialog into a value that a routine can await. choice creates the dialog on the system
 * layer and passes it to answerOf, which looks once a frame until a button number has come or the
 * dialog is gone; agrees and reads are choice with fixed buttons. Meanwhile a local AwaitedDialog
 * holds the back key, and its destructor removes the dialog's node whether the routine ends or is
 * stopped.
 */
#include "game/common/ui/dialog/questions.h"

#include "engine/base/Signal.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Hold.h"
#include "framework/scene/BackKey.h"
#include "framework/scene/Manager.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove {
namespace {

using Scenes = ZORNFW::Scene::Manager;

Scenes::SceneRef presentScene() { return Scenes::Instance() ? Scenes::CurrentScene() : nullptr; }

// Gives a dialog the back key, and takes the dialog along when it goes.
class AwaitedDialog : public ZORNFW::Scene::IBackKey {
public:
    explicit AwaitedDialog(Ref<Common::UI::Dialog::View> view) : view_(view) { ZORNFW::Scene::BackKey::Mount(*this); }
    ~AwaitedDialog() override {
        if (view_) view_->node().destroy();
    }
    void OnBackKey() override {
        // With another scene added over the dialog's own, the back key belongs to that scene;
        // otherwise it closes the dialog with -1, the same answer as when no button was pressed.
        if (isUnderPopUp())
            Scenes::Instance()->OnBackKey();
        else if (view_)
            view_->Close(-1);
    }

private:
    // Nothing comes over the system's own dialogs.
    bool isUnderPopUp() const {
        const auto own = scene_.lock();
        const auto canvas = view_ ? view_->node().above<engine::Canvas>() : nullptr;
        // A canvas at systemOrder or above can't be covered, so such a dialog keeps the back key
        // even when the current scene has changed.
        return own && own != presentScene() && canvas && canvas->sortingOrder() < engine::Hold::systemOrder;
    }

    Ref<Common::UI::Dialog::View> view_;
    // Taken when the dialog is wrapped, to be compared later with whatever scene is current then.
    // Being weak, it doesn't keep a scene alive that has gone.
    std::weak_ptr<ZORNFW::Scene::Base> scene_ = presentScene();
};

}  // namespace

Task<int> answerOf(Ref<Common::UI::Dialog::View> dialog) {
    const AwaitedDialog awaited(dialog);
    const engine::Signal<int> closed;
    dialog->onClosed.add(closed);
    while (dialog && !closed.hasCome()) co_await engine::nextFrame;
    // The loop also ends when the dialog was destroyed from elsewhere without a signal; waiting on
    // closed would then never finish, hence -1.
    co_return closed.hasCome() ? co_await closed.wait() : -1;
}

Task<int> choice(Common::UI::Dialog::Content content) {
    co_return co_await answerOf(Common::UI::Dialog::View::Create(content, ZORNFW::uGUI::Layer::System));
}

Task<bool> agrees(std::string question, std::string title) {
    // Buttons count from the left, so OK is 1. Cancel (0) and a dialog that went without a button
    // (-1) both give false.
    co_return co_await choice({.title = title, .msg = question, .buttons = Common::UI::Dialog::Button::OkCancel()}) ==
        1;
}

Routine reads(std::string message, std::string title) {
    co_await choice({.title = title, .msg = message, .buttons = {Common::UI::Dialog::Button::Close()}});
}

// The routine runs on the scene manager instead of the caller's screen, so the manager must exist
// by now.
engine::RunningRoutine outliveScreens(Routine routine) { return Scenes::Instance()->run(std::move(routine)); }

}  // namespace Ashgrove
