/*
 * Drives the help board through its animator: a trigger starts a clip, and numbered events in the
 * clip tell when to swap pictures and when the step is done. The buttons only set flags in the
 * shared skip object, which must not be null; playHurried reads the short one, while the full one
 * is left to the script.
 */
#include "game/features/mascot/FaqView.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Game::Faq {

Ref<FaqView> FaqView::Create(const LoginBonus::SkipRef& skip) {
    const auto view =
        ZORNFW::uGUI::Manager::Create<FaqView>("Prefabs/Faq/faq_ui", {.layer = ZORNFW::uGUI::Layer::Overlay});
    view->Setup();
    view->skip_ = skip;
    view->rimgSS[1]->setEnabled(false);
    view->btnSkip->onClick.add([skip] { skip->IsSkip = true; });
    view->hurryArea->onClick.add([skip] { skip->IsShortSkip = true; });
    view->animFaq->onEvent.add([view](const engine::AnimationEvent& event) {
        if (event.number == CHANGE_SS) view->ChangeRimg();
    });
    return view;
}

Routine FaqView::EntryTopic() {
    co_await play("topic_entry", TOPIC_ENTRY_DONE);
    hasTopic_ = true;
    btnSkip->node().setActive(true);
}

Routine FaqView::DispSS(std::string ss) {
    if (!hasTopic_) co_return;
    // Loads into the hidden image. The clip's CHANGE_SS event then calls ChangeRimg to bring it to
    // the front, and CHANGE_SS_DONE ends the wait.
    Common::UI::showPicture(rimgSS[1 - idxRimg_], GetImageFilePath(Common::Static::Icon::FaqSS, ss));
    co_await play("topic_change", CHANGE_SS_DONE);
}

Routine FaqView::play(std::string trigger, FaqEvent end) {
    // Catches taps only while a clip is being played.
    hurryArea->node().setActive(true);
    co_await LoginBonus::playHurried(animFaq, trigger, skip_, end);
    hurryArea->node().setActive(false);
}

// Not a coroutine itself, so the topic is closed as soon as it is called, and a later DispSS
// returns without waiting.
Routine FaqView::leave(std::string trigger) {
    hasTopic_ = false;
    btnSkip->node().setActive(false);
    return play(trigger, OUT);
}

void FaqView::ChangeRimg() {
    rimgSS[idxRimg_]->setEnabled(false);
    idxRimg_ = 1 - idxRimg_;
    rimgSS[idxRimg_]->setEnabled(true);
}

}  // namespace Ashgrove::Game::Faq
