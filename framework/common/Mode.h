#pragma once

#include <functional>
#include <span>
#include <string_view>

#include "engine/base/for_each.h"
#include "framework/common/Verbose.h"

namespace ZORNFW::Common {

class Mode;

// One state's procedures in the owner; null where the owner has none.
struct StateProcedures {
    using Call = void (*)(void* owner);
    std::string_view name;
    Call init, proc, term;
};

// Declares a state enumeration inside its owner and finds the owner's procedures <State>_Init, <State>_Proc and
// <State>_Term while the owner is compiled; they may be private, and any of them may be missing.
//
//     class Control {
//         STATES(State, None, Load, Play)
//         Mode mode_{this, State::None};
//         void Load_Init();
//         void Play_Proc();
//     };
#define STATES(State, ...)                                                                               \
    enum class State : int { FOR_EACH(STATE_NAME, __VA_ARGS__) };                                        \
    friend class ::ZORNFW::Common::Mode;                                                                 \
    template <class Owner>                                                                               \
    static std::span<const ::ZORNFW::Common::StateProcedures> procedures(State) {                        \
        static constexpr ::ZORNFW::Common::StateProcedures table[] = {FOR_EACH(STATE_ROW, __VA_ARGS__)}; \
        return table;                                                                                    \
    }
#define STATE_NAME(name) name,
#define STATE_ROW(name) {#name, STATE_CALL(name##_Init), STATE_CALL(name##_Proc), STATE_CALL(name##_Term)},
#define STATE_CALL(procedure)                                                    \
    [] {                                                                         \
        ::ZORNFW::Common::StateProcedures::Call call = nullptr;                  \
        if constexpr (requires(Owner & o) { o.procedure(); })                    \
            call = [](void* owner) { static_cast<Owner*>(owner)->procedure(); }; \
        return call;                                                             \
    }()

// The state machine of every controller: set() asks for a state, and the next proc() enters it. A procedure that throws
// leaves the machine where it got to.
class Mode {
public:
    struct Verbose : Common::Verbose<Verbose> {};

    bool enabledChangeStateLog = false;
    std::function<void(int state)> onEnter;  // before the state's _Init

    template <class Owner, class State>
    Mode(Owner* owner, State first)
        : owner_(owner), states_(Owner::template procedures<Owner>(first)), current_(int(first)) {}

    template <class State>
    void set(State state) {
        current_ = int(state);
    }

    template <class State>
    void init(State state) {
        set(state);
        settle();
    }

    void proc() {
        settle();
        if (current_ >= 0) call(states_[current_].proc);
    }

    void term() {
        if (previous_ < 0) return;
        call(states_[previous_].term);
        previous_ = -1;
    }

    int get() const { return current_; }

    template <class State>
    bool isState(State state) const {
        return current_ == int(state);
    }

    std::string_view getName(int state) const {
        return state >= 0 && state < int(states_.size()) ? states_[state].name : std::string_view();
    }

private:
    // Leaves and enters until no _Init or _Term asks for another state.
    void settle() {
        while (previous_ != current_) {
            term();
            if (current_ < 0) return;
            previous_ = current_;
            if (enabledChangeStateLog) Verbose::Log("state ", getName(current_));
            if (onEnter) onEnter(current_);
            call(states_[current_].init);
        }
    }

    void call(StateProcedures::Call procedure) {
        if (procedure) procedure(owner_);
    }

    void* owner_;
    std::span<const StateProcedures> states_;
    int current_;        // asked for
    int previous_ = -1;  // entered; -1 when none is
};

}  // namespace ZORNFW::Common
