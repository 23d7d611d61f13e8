#pragma once

#include <functional>
#include <utility>
#include <vector>

namespace engine {

// A list of handlers. They are called over a copy, since they may add and remove handlers while they run.
template <class... Arguments>
class Event {
public:
    using Handler = std::function<void(Arguments...)>;

    // Returns the number by which the handler is removed again.
    int add(Handler handler) {
        handlers_.emplace_back(++last_, std::move(handler));
        return last_;
    }
    void remove(int number) {
        std::erase_if(handlers_, [number](const auto& entry) { return entry.first == number; });
    }
    void clear() { handlers_.clear(); }
    bool empty() const { return handlers_.empty(); }

    void operator()(Arguments... arguments) const {
        const auto handlers = handlers_;
        for (const auto& [number, handler] : handlers) handler(arguments...);
    }

private:
    std::vector<std::pair<int, Handler>> handlers_;
    int last_ = 0;
};

}  // namespace engine
