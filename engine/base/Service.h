#pragma once

#include <utility>

namespace engine {

// Something the device does for the client, behind a class of a few virtual verbs. Everybody asks T::current(); a test
// makes an object of its own, which takes over while it lives.
template <class T>
class Service {
public:
    Service(const Service&) = delete;
    Service& operator=(const Service&) = delete;

    static T& current() {
        if (!newest_) static T standard;
        return static_cast<T&>(*newest_);
    }

protected:
    Service() : outer_(std::exchange(newest_, this)) {}
    ~Service() { newest_ = outer_; }

private:
    static inline Service* newest_ = nullptr;
    Service* outer_;
};

}  // namespace engine
