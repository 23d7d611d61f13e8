#pragma once

#include <coroutine>
#include <exception>
#include <utility>

namespace engine {

// A procedure that runs over many frames.
//
//     Routine View::open(std::string title) {      // parameters by value: the caller may be gone
//         animator->trigger("entry");
//         co_await seconds(0.3f);                  // another routine
//         while (!loaded) co_await nextFrame;
//     }
//
// next() runs it up to its next pause and says whether there is more to do. An awaited routine takes its first step
// in the same frame, and the one that awaits it goes on in the frame in which it ends. Dropping a Routine stops it.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;
    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Routine() {
        if (handle_) handle_.destroy();
    }

    bool next();

    struct Awaiter;
    Awaiter operator co_await() && noexcept;

private:
    explicit Routine(Handle handle) : handle_(handle) {}
    Handle handle_;
};

inline constexpr std::suspend_always nextFrame;

struct Routine::promise_type {
    Handle caller;              // the routine that awaits this one, if any
    promise_type* root = this;  // the outermost routine
    Handle running;             // in the root: the innermost routine, where the next step goes on
    std::exception_ptr error;

    // When a routine ends, its caller goes on at once.
    struct End {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) noexcept {
            auto& promise = ended.promise();
            if (!promise.caller) return std::noop_coroutine();
            promise.root->running = promise.caller;
            return promise.caller;
        }
        void await_resume() noexcept {}
    };

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    End final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }
};

struct Routine::Awaiter {
    Handle child;
    bool await_ready() { return !child || child.done(); }
    std::coroutine_handle<> await_suspend(Handle caller) {
        child.promise().caller = caller;
        child.promise().root = caller.promise().root;
        child.promise().root->running = child;
        return child;
    }
    void await_resume() {
        if (child && child.promise().error) std::rethrow_exception(child.promise().error);
    }
};

inline Routine::Awaiter Routine::operator co_await() && noexcept { return {handle_}; }

inline bool Routine::next() {
    if (!handle_ || handle_.done()) return false;
    auto& promise = handle_.promise();
    (promise.running ? promise.running : handle_).resume();
    if (!handle_.done()) return true;
    if (promise.error) std::rethrow_exception(promise.error);
    return false;
}

}  // namespace engine
