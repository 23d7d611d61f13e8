#pragma once

#include <coroutine>
#include <exception>
#include <optional>
#include <utility>

namespace engine {

// How a routine or a task hangs in the chain of those that await it.
struct RoutineLink {
    std::coroutine_handle<> caller;   // the one that awaits this one, if any
    RoutineLink* root = this;         // the outermost
    std::coroutine_handle<> running;  // in the root: the innermost, where the next step goes on
    std::exception_ptr error;

    // When it ends, its caller goes on at once.
    struct End {
        RoutineLink& link;
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(std::coroutine_handle<>) noexcept {
            if (!link.caller) return std::noop_coroutine();
            return link.root->running = link.caller;
        }
        void await_resume() noexcept {}
    };

    std::suspend_always initial_suspend() noexcept { return {}; }
    End final_suspend() noexcept { return {*this}; }
    void unhandled_exception() { error = std::current_exception(); }

    template <class Own, class Caller>
    static std::coroutine_handle<> enter(std::coroutine_handle<Own> own, std::coroutine_handle<Caller> caller) {
        own.promise().caller = caller;
        own.promise().root = caller.promise().root;
        return own.promise().root->running = own;
    }
};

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

struct Routine::promise_type : RoutineLink {
    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    void return_void() {}
};

struct Routine::Awaiter {
    Handle child;
    bool await_ready() { return !child || child.done(); }
    template <class Caller>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<Caller> caller) {
        return RoutineLink::enter(child, caller);
    }
    void await_resume() {
        if (child && child.promise().error) std::rethrow_exception(child.promise().error);
    }
};

inline Routine::Awaiter Routine::operator co_await() && noexcept { return {handle_}; }

inline bool Routine::next() {
    if (!handle_ || handle_.done()) return false;
    auto& promise = handle_.promise();
    (promise.running ? promise.running : std::coroutine_handle<>(handle_)).resume();
    if (!handle_.done()) return true;
    if (promise.error) std::rethrow_exception(promise.error);
    return false;
}

// A routine that ends with a value, for other routines to await:
//
//     if (co_await agrees(question)) ...
template <class Value>
class [[nodiscard]] Task {
public:
    struct promise_type : RoutineLink {
        std::optional<Value> value;
        Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
        void return_value(Value result) { value.emplace(std::move(result)); }
    };

    Task(Task&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    ~Task() {
        if (handle_) handle_.destroy();
    }

    bool await_ready() { return false; }
    template <class Caller>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<Caller> caller) {
        return RoutineLink::enter(handle_, caller);
    }
    Value await_resume() {
        if (handle_.promise().error) std::rethrow_exception(handle_.promise().error);
        return std::move(*handle_.promise().value);
    }

private:
    explicit Task(std::coroutine_handle<promise_type> handle) : handle_(handle) {}
    std::coroutine_handle<promise_type> handle_;
};

}  // namespace engine
