#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

namespace Ashgrove::Scenes::Battle {

// Carries news through one battle: whoever fires an event needn't know who shows it. Any class can be an event; its
// listeners may write into it, so that it can also ask a question.
class EventManager {
public:
    // A listener gives its own address as tag, and is called once for each event of this class. False when it listens
    // to them already.
    template <class Event>
    bool AddListener(const void* tag, std::function<void(Event&)> call) {
        if (!tag || !call || has(tag, &idOf<Event>)) return false;
        change([&](Listeners& listeners) {
            listeners.push_back(
                {&idOf<Event>, tag, [call = std::move(call)](void* event) { call(*static_cast<Event*>(event)); }});
        });
        return true;
    }

    template <class Event>
    void Remove(const void* tag) {
        change([&](Listeners& listeners) {
            std::erase_if(listeners, [&](const Listener& l) { return l.tag == tag && l.event == &idOf<Event>; });
        });
    }
    void AllRemove(const void* tag) {
        change(
            [&](Listeners& listeners) { std::erase_if(listeners, [&](const Listener& l) { return l.tag == tag; }); });
    }

    // Whether somebody listened.
    template <class Event>
    bool Trigger(Event&& event) const {
        using Plain = std::remove_cvref_t<Event>;
        bool heard = false;
        const auto listeners = listeners_;  // which add and remove listeners while they run
        if (!listeners) return false;
        for (const Listener& listener : *listeners) {
            if (listener.event != &idOf<Plain>) continue;
            if (listeners != listeners_ && !has(listener.tag, listener.event)) continue;
            listener.call(&event);
            heard = true;
        }
        return heard;
    }

private:
    struct Listener {
        const void* event;
        const void* tag;
        std::function<void(void*)> call;
    };
    using Listeners = std::vector<Listener>;

    template <class Event>
    static constexpr char idOf = 0;

    bool has(const void* tag, const void* event) const {
        return listeners_ && std::any_of(listeners_->begin(), listeners_->end(),
                                         [&](const Listener& l) { return l.tag == tag && l.event == event; });
    }
    template <class Change>
    void change(Change change) {
        auto listeners = listeners_ ? std::make_shared<Listeners>(*listeners_) : std::make_shared<Listeners>();
        change(*listeners);
        listeners_ = std::move(listeners);
    }

    std::shared_ptr<const Listeners> listeners_;
};

}  // namespace Ashgrove::Scenes::Battle
