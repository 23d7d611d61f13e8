#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/event/BadgeView.h"

namespace Ashgrove::Game::Event {

// The news of the events, which run through a narrow band one after the other. It fills what it is put into.
class TickerView : public engine::Component {
public:
    static Ref<TickerView> Create(const Ref<Node>& root);
    // None without events.
    static Ref<TickerView> CreateWithEvent(const Ref<Node>& root, const Events& events);

    void SetTickerText(std::vector<std::string> texts) { tickerTexts_ = std::move(texts); }
    void Play(size_t index);
    void OnEntry() { animator_->trigger("entry"); }
    void OnOut() { animator_->trigger("out"); }

private:
    Routine move(size_t index);
    void SetPos(float x);

    Ref<engine::Animator> animator_;
    Ref<engine::Text> txtTickerMain_;
    Ref<Node> rtrsPanel_;
    float tickerMainSpeed_ = 1.2f;  // units a frame
    float nextInterval_ = 0.2f;     // seconds
    FIELDS(animator_, txtTickerMain_, rtrsPanel_, tickerMainSpeed_, nextInterval_)
    static constexpr engine::Awaited awaited[] = {{"animator", "entry"}, {"animator", "out"}};

    std::vector<std::string> tickerTexts_;
    engine::RunningRoutine moving_;
};

}  // namespace Ashgrove::Game::Event
