#pragma once

#include <memory>

namespace engine {

// A routine that the engine steps for a component. Dropping this handle leaves the routine running.
class RunningRoutine {
public:
    struct State;

    RunningRoutine() = default;
    explicit RunningRoutine(std::shared_ptr<State> state) : state_(std::move(state)) {}

    bool isRunning() const;
    void stop();

private:
    std::shared_ptr<State> state_;
};

}  // namespace engine
