#pragma once

#include <memory>
#include <type_traits>

namespace engine {

template <auto release>
struct Release {
    template <class T>
    void operator()(T* object) const {
        if constexpr (std::is_invocable_v<decltype(release), T*>)
            release(object);
        else
            release(&object);
    }
};

// What a C library made, and the function of that library that frees it: Owned<AVFrame, av_frame_free>.
template <class T, auto release>
using Owned = std::unique_ptr<T, Release<release>>;

}  // namespace engine
