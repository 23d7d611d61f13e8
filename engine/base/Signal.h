#pragma once

#include <memory>
#include <optional>
#include <variant>

#include "engine/base/Routine.h"

namespace engine {

// A callback that a routine can wait for. The first call stands, and one that comes after the routine has been stopped
// does no harm.
//
//     const Signal<int> chosen;
//     view->onChosen = chosen;
//     const int index = co_await chosen.wait();
template <class Value = std::monostate>
class Signal {
public:
    void operator()(Value value) const {
        if (!*value_) value_->emplace(std::move(value));
    }
    void operator()() const requires std::is_same_v<Value, std::monostate> { value_->emplace(); }

    bool hasCome() const { return value_->has_value(); }
    Task<Value> wait() const { return waitFor(value_); }

private:
    using Slot = std::shared_ptr<std::optional<Value>>;
    static Task<Value> waitFor(Slot value) {
        while (!*value) co_await nextFrame;
        co_return **value;
    }

    Slot value_ = std::make_shared<std::optional<Value>>();
};

}  // namespace engine
