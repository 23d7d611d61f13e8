/*
 * Runs the events' texts through a band from right to left, one after the other and round again.
 * Playing starts a single routine that sets a text, moves it on every frame and pauses before the
 * next; starting again stops the routine before.
 */
#include "game/features/event/TickerView.h"

#include "engine/world/waits.h"
#include "framework/ugui/Italic.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Game::Event {

Ref<TickerView> TickerView::Create(const Ref<Node>& root) {
    const auto ticker = ZORNFW::uGUI::Manager::Create<TickerView>("Prefabs/Event/event_ticker_item", {.root = root});
    ticker->OnEntry();
    return ticker;
}

Ref<TickerView> TickerView::CreateWithEvent(const Ref<Node>& root, const Events& events) {
    if (events.empty()) return {};
    const auto ticker = Create(root);
    for (const auto& event : events) ticker->tickerTexts_.push_back(event->ticker);
    ticker->Play(0);
    return ticker;
}

void TickerView::Play(size_t index) {
    moving_.stop();
    moving_ = run(move(index));
}

Routine TickerView::move(size_t index) {
    // The index wraps after the last text: with three texts, 3 becomes 0. The routine ends only
    // once it finds the list empty.
    for (; !tickerTexts_.empty(); ++index) {
        if (index >= tickerTexts_.size()) index = 0;
        txtTickerMain_->setText(tickerTexts_[index]);
        const float width = txtTickerMain_->preferredWidth();
        txtTickerMain_->node().rect()->setSize({width, txtTickerMain_->preferredHeight()});
        // With a panel 300 wide and a text 120 wide, x falls from 300 to about -120 in some 350
        // frames at the default speed.
        for (float x = rtrsPanel_->rect()->size().x; x > -width; x -= tickerMainSpeed_) {
            SetPos(x);
            co_await engine::nextFrame;
        }
        co_await engine::seconds(nextInterval_);
    }
}

void TickerView::SetPos(float x) {
    const Node& text = txtTickerMain_->node();
    const auto slant = text.get<ZORNFW::uGUI::Italic>();
    text.rect()->setAnchoredPosition(slant ? slant->transform({x, 0, 0}) : glm::vec3(x, 0, 0));
}

}  // namespace Ashgrove::Game::Event
