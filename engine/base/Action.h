#pragma once

#include <functional>

namespace engine {

// What the owner of something wants done when that reports: onClosed(index). Without one nothing happens, and it may
// replace itself while it runs.
template <class... Arguments>
class Action {
public:
    Action() = default;
    template <class Call>
    requires std::is_invocable_v<Call&, Arguments...> Action(Call call) : call_(std::move(call)) {}

    explicit operator bool() const { return bool(call_); }
    void operator()(Arguments... arguments) const {
        if (const auto call = call_) call(arguments...);
    }

private:
    std::function<void(Arguments...)> call_;
};

}  // namespace engine
