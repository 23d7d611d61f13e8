#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/animation/AnimatorStates.h"
#include "engine/base/Event.h"
#include "engine/world/Component.h"

namespace engine {

class Motions;
struct Property;

// A component that hears the events of the clips that play on its node.
class AnimationListener {
public:
    virtual ~AnimationListener() = default;
    virtual void heard(const AnimationEvent& event) = 0;
};

// Moves what lies on its node and below it through the clips of a small state machine.
//
// Triggers and values are looked at once a frame, after all updates: one transition is taken then, and its target is
// the current state from there on. A trigger stays set until a transition uses it or somebody resets it. Events arrive
// after all animators have moved. Deactivating the node puts everything back and returns to the default state;
// disabling the component freezes it. Names that the animator doesn't know do no harm.
class Animator : public Component {
public:
    Animator() = default;
    explicit Animator(std::shared_ptr<const AnimatorStates> states) { setStates(std::move(states)); }
    void setStates(std::shared_ptr<const AnimatorStates> states);
    const std::shared_ptr<const AnimatorStates>& states() const { return states_; }

    void trigger(std::string_view name) { set(name, 1); }
    void resetTrigger(std::string_view name) { set(name, 0); }
    // A truth value, whole number or number.
    void set(std::string_view parameter, float value);
    float get(std::string_view parameter) const;
    bool has(std::string_view parameter) const { return states_ && states_->parameter(parameter); }

    // The current state: its name, how long its clip is in seconds, and how much of it is over: 1 after the first
    // round, 2 after the second.
    const std::string& state() const;
    float length() const;
    float normalizedTime() const;

    // Goes to a state at once, whatever the transitions say.
    void play(std::string_view state, float normalizedTime = 0);
    // Back to the default state, with no trigger set.
    void reset();
    // For those who step an animator by hand.
    void advance(float seconds);

    float speed = 1;
    bool realTime = false;  // also while the game is paused or slowed
    Event<const AnimationEvent&> onEvent;

protected:
    void enabled() override;
    void disabled() override;

private:
    struct Stage;
    // A property that a clip has moved, and what it was before.
    struct Driven {
        const AnimatorStates::Track* track;
        Ref<Object> object;
        const Property* property;
        glm::vec4 before;
        bool held;
    };

    const AnimatorStates::State& current() const { return states_->states[size_t(std::max(state_, 0))]; }
    void enter(int state, float time = 0);
    void run(float seconds);
    void moveTo(float time);
    bool takeTransition(bool atEnd);
    bool holds(const AnimatorStates::Condition& condition) const;
    size_t drive(const AnimatorStates::Track& track);
    void letGo();
    void show(float seconds);
    void findModels();

    std::shared_ptr<const AnimatorStates> states_;
    std::vector<float> values_;  // of the parameters
    int state_ = -1;             // -1 before the first step
    float time_ = 0;             // in this round of the clip, or since its start when it doesn't loop
    int rounds_ = 0;
    bool fresh_ = true;     // entered since the last step: the clip starts to run in the next one
    bool settled_ = false;  // nothing moves until the state changes
    std::vector<Driven> driven_;
    std::vector<size_t> moving_;  // for each track of the state, its place in driven_
    std::vector<std::pair<Ref<Component>, Motions*>> models_;
};

}  // namespace engine
