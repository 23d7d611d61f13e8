#pragma once

#include "engine/base/Action.h"
#include "engine/world/Component.h"
#include "engine/world/World.h"

namespace Ashgrove::Common {

// A number that runs from one value to another, as counters on the screen do.
//
//     count->Setup(before, after, 1.5f, [this](int now) { txtGold->setText(std::to_string(now)); });
template <class Value>
class Counter {
public:
    using Action = engine::Action<Value>;
    Action onChanged, onEnd;

    // Without a time or an action it keeps those that it has.
    void Setup(Value current, Value target, float time = -1, Action changed = {}, Action ended = {}) {
        if (changed) onChanged = std::move(changed);
        if (ended) onEnd = std::move(ended);
        now_ = current;
        SetTarget(target, time);
        onChanged(now_);
    }
    void Setup(Value current) { Setup(current, current); }
    // Runs on from the value that it shows.
    void SetTarget(Value target, float time = -1) {
        start_ = now_;
        target_ = target;
        if (time >= 0) duration_ = time;
        time_ = 0;
    }
    Value now() const { return now_; }

    void advance(float seconds) {
        if (time_ >= duration_) return;
        time_ = std::min(time_ + seconds, duration_);
        const bool isOver = time_ == duration_;
        const double way = double(target_) - double(start_);
        const Value value = isOver ? target_ : Value(start_ + Value(way * double(time_ / duration_)));
        if (value != std::exchange(now_, value)) onChanged(now_);
        if (isOver) onEnd(now_);
    }

private:
    Value start_{}, target_{}, now_{};
    float time_ = 0, duration_ = 0;
};

// One that runs by itself.
class CountUp : public engine::Component, public Counter<int> {
protected:
    void update() override { advance(engine::frameTime().delta); }
};

// One that its owner advances.
using CountUpFloat = Counter<float>;

}  // namespace Ashgrove::Common
