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
        return *newest_;
    }

protected:
    Service() : outer_(std::exchange(newest_, static_cast<T*>(this))) {}
    ~Service() { newest_ = outer_; }

private:
    static inline T* newest_ = nullptr;
    T* outer_;
};

}  // namespace engine
