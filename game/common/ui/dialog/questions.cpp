#include "game/common/ui/dialog/questions.h"

#include "engine/base/Signal.h"
#include "framework/scene/BackKey.h"
#include "framework/scene/Manager.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove {
namespace {

ZORNFW::Scene::Manager::SceneRef presentScene() {
    return ZORNFW::Scene::Manager::Instance() ? ZORNFW::Scene::Manager::CurrentScene() : nullptr;
}

// Gives a dialog the back key, and takes the dialog along when it goes.
class AwaitedDialog : public ZORNFW::Scene::IBackKey {
public:
    explicit AwaitedDialog(Ref<Common::UI::Dialog::View> view) : view_(view) { ZORNFW::Scene::BackKey::Mount(*this); }
    ~AwaitedDialog() override {
        if (view_) view_->node().destroy();
    }
    void OnBackKey() override {
        if (const auto own = scene_.lock(); own && own != presentScene())  // a pop-up has been laid over it
            ZORNFW::Scene::Manager::Instance()->OnBackKey();
        else if (view_)
            view_->Close(-1);
    }

private:
    Ref<Common::UI::Dialog::View> view_;
    std::weak_ptr<ZORNFW::Scene::Base> scene_ = presentScene();
};

}  // namespace

Task<int> answerOf(Ref<Common::UI::Dialog::View> dialog) {
    const AwaitedDialog awaited(dialog);
    const engine::Signal<int> closed;
    dialog->onClosed.add(closed);
    while (dialog && !closed.hasCome()) co_await engine::nextFrame;
    co_return closed.hasCome() ? co_await closed.wait() : -1;
}

Task<int> choice(Common::UI::Dialog::Content content) {
    co_return co_await answerOf(Common::UI::Dialog::View::Create(content, ZORNFW::uGUI::Layer::System));
}

Task<bool> agrees(std::string question, std::string title) {
    co_return co_await choice({.title = title, .msg = question, .buttons = Common::UI::Dialog::Button::OkCancel()}) ==
        1;
}

Routine reads(std::string message, std::string title) {
    co_await choice({.title = title, .msg = message, .buttons = {Common::UI::Dialog::Button::Close()}});
}

}  // namespace Ashgrove
