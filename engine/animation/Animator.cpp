/*
 * Steps animators through clip states once a frame and writes the sampled key values to properties
 * of nodes. Stage::step() advances its members, then delivers the events they noted, then gives
 * animators enabled meanwhile by those events a first picture. Within advance(), run() uses up the
 * time across clip ends, takeTransition() may change the state once more, and show() writes the
 * result. driven_ remembers each moved property with its earlier value, which enter() and letGo()
 * write back; moving_ holds places in driven_, so single entries must not be removed from it.
 */
#include "engine/animation/Animator.h"

#include "engine/base/log.h"
#include "engine/space/Motions.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/Property.h"
#include "engine/world/World.h"

namespace engine {

const AnimatorStates::Parameter* AnimatorStates::parameter(std::string_view name) const {
    const auto found = std::ranges::find(parameters, name, &Parameter::name);
    return found == parameters.end() ? nullptr : &*found;
}

const AnimatorStates::State* AnimatorStates::state(std::string_view name) const {
    const auto found = std::ranges::find(states, name, &State::name);
    return found == states.end() ? nullptr : &*found;
}

// All live animators of a world, and the events that wait until they have moved.
struct Animator::Stage {
    Stage() {
        World::current().join(World::Phase::Animation, [this] { step(); });
    }

    void step() {
        const FrameTime& time = frameTime();
        // Goes by index up to an end fixed beforehand, because a clip can enable animators and so
        // make `members` grow during the loop.
        for (size_t i = 0, end = members.size(); i < end; ++i)
            if (Animator* member = members[i])
                World::current().guard(*member, "animation",
                                       [&] { member->advance(member->realTime ? time.unscaledDelta : time.delta); });
        const size_t known = members.size();
        // The list is taken out first: events noted while handlers run, by play() for example,
        // wait for the next step.
        for (const auto& [animator, event] : std::exchange(events, {})) {
            if (!animator || !animator->node().isActive()) continue;
            // A handler may destroy the animator, so the reference is tested again after onEvent
            // and before each component.
            World::current().guard(*animator, "animation event", [&, animator = animator] {
                animator->onEvent(event);
                if (!animator) return;
                const auto& components = animator->node().components();
                for (size_t i = 0; animator && i < components.size(); ++i)
                    if (auto* hears = dynamic_cast<AnimationListener*>(components[i].get())) hears->heard(event);
            });
        }
        // What the events have brought on shows its first picture in this frame already.
        for (size_t i = known; i < members.size(); ++i)
            if (Animator* member = members[i])
                World::current().guard(*member, "animation", [&] { member->advance(0); });
        std::erase(members, nullptr);
    }

    std::vector<Animator*> members;
    std::vector<std::pair<Ref<Animator>, AnimationEvent>> events;
};

void Animator::enabled() { World::current().part<Stage>().members.push_back(this); }

void Animator::disabled() {
    // The slot is emptied rather than erased, since this can happen inside the loops of step(),
    // which count on stable places; step() clears the empty slots at its end.
    std::ranges::replace(World::current().part<Stage>().members, this, nullptr);
    if (!node().isActive()) reset();
}

void Animator::setStates(std::shared_ptr<const AnimatorStates> states) {
    letGo();
    // These entries point to tracks inside the old states, so they must go before those are
    // released.
    driven_.clear();
    states_ = std::move(states);
    values_.assign(states_ ? states_->parameters.size() : 0, 0);
    state_ = -1;
}

void Animator::set(std::string_view parameter, float value) {
    if (!node().isActive()) return;
    // values_ runs parallel to the parameters, so the place of the one found is also the place of
    // its value.
    if (const auto* known = states_ ? states_->parameter(parameter) : nullptr)
        values_[size_t(known - states_->parameters.data())] = value;
}

float Animator::get(std::string_view parameter) const {
    const auto* known = states_ ? states_->parameter(parameter) : nullptr;
    return known ? values_[size_t(known - states_->parameters.data())] : 0;
}

const std::string& Animator::state() const {
    static const std::string none;
    // Before the first step current() already gives the first state, so its name is returned then.
    return states_ ? current().name : none;
}

float Animator::length() const {
    if (!states_) return 0;
    // The motion of the first model still alive decides the length; the clip's own length counts
    // only without one.
    for (const auto& [model, motions] : models_)
        if (model) return std::max(0.0f, motions->motionLength(current().motion));
    return current().length;
}

float Animator::normalizedTime() const {
    const float length = this->length();
    // With length 2, one round over and time_ 0.5 this gives 1.25. A clip without length counts as
    // over.
    return length > 0 ? float(rounds_) + time_ / length : 1;
}

void Animator::play(std::string_view state, float normalizedTime) {
    const auto* target = states_ ? states_->state(state) : nullptr;
    if (!target) return;
    enter(int(target - states_->states.data()));
    // Only the fraction counts: 2.25 in a clip of 4 seconds starts at second 1. enter() comes
    // first because length() depends on the new state. Setting time_ directly skips the events
    // between 0 and that place.
    time_ = (normalizedTime - std::floor(normalizedTime)) * length();
}

void Animator::reset() {
    letGo();
    std::ranges::fill(values_, 0.0f);
    state_ = -1;
    time_ = 0;
    rounds_ = 0;
}

void Animator::advance(float seconds) {
    if (!states_) return;
    if (state_ < 0) enter(0);
    // Tried again in each step while there are none, as models can turn up after the state was
    // entered.
    if (models_.empty()) findModels();
    // A state entered by enter(0) above or by play() shows its starting picture for one step
    // before time runs.
    if (!std::exchange(fresh_, false)) run(seconds * speed);
    takeTransition(false);
    show(seconds * speed);
}

// Runs through the ends of clips, and through what follows on them, until the time is used up.
void Animator::run(float left) {
    // A ring of clips without length would never use it up.
    for (int ends = 0; ends < 1000; ++ends) {
        const auto& state = current();
        // `left` counts the animator's seconds, `ahead` the clip's. At speed 2, time_ 0.8, length
        // 1 and left 0.3, reaching the end uses 0.1; the remaining 0.2 carries a looping clip to
        // 0.4 in its next round.
        const float length = this->length(), ahead = left * state.speed;
        if (time_ + ahead < length) return moveTo(time_ + ahead);
        if (time_ < length) {
            // A state speed of 0 has returned above, so it never divides here.
            left = std::max(0.0f, left - (length - time_) / state.speed);  // never less by rounding
            moveTo(length);
        }
        // The time still left goes on into the target state.
        if (takeTransition(true)) continue;
        if (!state.loops || length <= 0) {
            // time_ runs on past the end, which lets a blend longer than the clip finish and
            // settled_ be reached. The events have all been noted by then.
            time_ += left * state.speed;
            return;
        }
        ++rounds_;
        // moveTo() takes only events later than time_, so starting from -1 includes those at 0.
        time_ = -1;
        moveTo(0);
    }
}

// Moves on within a round, and notes the events on the way.
void Animator::moveTo(float time) {
    // Events behind the end are drawn to it: one at 1.2 in a clip of length 1 comes at 1.
    // Excluding the old time and including the new one keeps an event on a step's border from
    // coming twice.
    const float end = length();
    for (const auto& [when, event] : current().events)
        if (std::min(when, end) > time_ && std::min(when, end) <= time)
            World::current().part<Stage>().events.emplace_back(this, event);
    time_ = time;
}

// Those on the node and below it; views hang them there when they have been loaded.
void Animator::findModels() {
    models_.clear();
    if (current().motion.empty()) return;
    for (const auto& component : node().below<Component>(true))
        if (auto* motions = dynamic_cast<Motions*>(component.get())) models_.emplace_back(component, motions);
}

void Animator::enter(int state, float time) {
    state_ = state;
    findModels();
    rounds_ = 0;
    fresh_ = true;
    settled_ = false;
    moving_.clear();
    // Done before the loop below, which needs to know what the new state moves. A property that
    // both states move keeps its first `before`: if alpha was 1 and the old clip left it at 0.3, 1
    // is still what gets restored.
    for (const auto& track : current().tracks) moving_.push_back(drive(track));
    // What this state doesn't move goes back to where it was.
    for (size_t i = 0; i < driven_.size(); ++i) {
        Driven& driven = driven_[i];
        if (!driven.held || std::ranges::find(moving_, i) != moving_.end()) continue;
        driven.held = false;
        if (driven.object) driven.property->write(*driven.object, driven.before);
    }
    time_ = -1;
    moveTo(time);
}

bool Animator::takeTransition(bool atEnd) {
    for (const auto& transition : states_->transitions) {
        if (transition.atEnd != atEnd || (transition.from && *transition.from != state_)) continue;
        if (!std::ranges::all_of(transition.conditions, [&](const auto& condition) { return holds(condition); }))
            continue;
        // Triggers are used up only here, once all conditions hold; other parameters keep their
        // values.
        bool triggered = false;
        for (const auto& condition : transition.conditions)
            if (states_->parameters[size_t(condition.parameter)].kind == AnimatorStates::Kind::Trigger) {
                values_[size_t(condition.parameter)] = 0;
                triggered = true;
            }
        // A lasting condition brings every state but its own target to that target.
        if (!triggered && !transition.from && transition.to == state_) continue;
        enter(transition.to);
        // enter() has set it, but after a transition the clip runs on in the next step without
        // waiting.
        fresh_ = false;
        return true;
    }
    return false;
}

bool Animator::holds(const AnimatorStates::Condition& condition) const {
    // Parameters of all kinds are stored as floats, and Equal compares them exactly.
    const float value = values_[size_t(condition.parameter)];
    switch (condition.test) {
        case AnimatorStates::Condition::Test::Set:
            return value != 0;
        case AnimatorStates::Condition::Test::NotSet:
            return value == 0;
        case AnimatorStates::Condition::Test::Equal:
            return value == condition.value;
        case AnimatorStates::Condition::Test::NotEqual:
            return value != condition.value;
        case AnimatorStates::Condition::Test::More:
            return value > condition.value;
        case AnimatorStates::Condition::Test::Less:
            return value < condition.value;
    }
    return false;
}

// The place in driven_ of what a track moves.
size_t Animator::drive(const AnimatorStates::Track& track) {
    // States that move the same property of the same node share one entry, and with it one
    // `before`.
    for (size_t i = 0; i < driven_.size(); ++i)
        if (driven_[i].track->node == track.node && driven_[i].track->property == track.property) return i;
    const Ref<Node> node = track.node.empty() ? Ref<Node>(&this->node()) : this->node().findBelow(track.node);
    const auto [object, property] =
        node ? findProperty(*node, track.property) : std::pair<Ref<Object>, const Property*>();
    if (!object || !property->write)
        logWarning(this->node().path() + ": a clip moves " + track.node + " " + track.property + ", which isn't there");
    // An entry without an object is kept as well: the others skip it, and the warning comes once
    // per setStates() rather than at each entering.
    driven_.push_back({&track, property && property->write ? object : nullptr, property, {}, false});
    return driven_.size() - 1;
}

void Animator::letGo() {
    // The entries stay for later use; as `held` is cleared, show() reads `before` afresh the next
    // time.
    for (Driven& driven : driven_)
        if (std::exchange(driven.held, false) && driven.object) driven.property->write(*driven.object, driven.before);
}

namespace {

// Needs at least one key, in order of time. Between two keys a.time <= time < b.time holds, so the
// divisor is above 0; two keys at the same time make a jump.
glm::vec4 sample(const AnimatorStates::Track& track, float time, bool steps) {
    const auto behind = std::ranges::upper_bound(track.keys, time, {}, &AnimatorStates::Track::Key::time);
    if (behind == track.keys.begin()) return track.keys.front().value;
    if (behind == track.keys.end()) return track.keys.back().value;
    const auto &a = behind[-1], &b = *behind;
    if (steps) return a.value;
    return a.value + (b.value - a.value) * track.ease.at((time - a.time) / (b.time - a.time));
}

}  // namespace

void Animator::show(float seconds) {
    if (settled_) return;
    const auto& state = current();
    for (size_t i = 0; i < moving_.size(); ++i) {
        Driven& driven = driven_[moving_[i]];
        if (!driven.object) continue;
        const auto& track = state.tracks[i];
        glm::vec4 value = sample(track, time_, driven.property->steps);
        // A clip that switches its own node off ends there, and nobody switches it on again.
        const bool isOwnLife = track.node.empty() && track.property == "active";
        if (!driven.held && !isOwnLife) {
            driven.held = true;
            driven.before = driven.property->read(*driven.object);
        }
        // `before` stays fixed while held, so nothing adds up: 10 before and a key of 5 give 15 in
        // each frame.
        if (track.relative) value += driven.before;
        driven.property->write(*driven.object, value);
        // The write may have switched the node off, and disabled() resets the animator then; going
        // on would move things that were just put back.
        if (!node().isActive()) return;
    }
    // The pose comes nearer to the new motion's with every frame of the blend.
    const float before = std::max(0.0f, time_ - seconds), left = rounds_ ? 0 : state.blend - before;
    // The share is this frame's part of the blend time still left. A blend of 0.3 in steps of 0.1
    // gives 1/3, 1/2 and 1, which comes to an even crossing. Later rounds and states without a
    // blend take 1.
    const float share = left > time_ - before ? (time_ - before) / left : 1;
    for (const auto& [model, motions] : models_)
        if (model) motions->pose(state.motion, std::min(time_, length()), share);
    // Waits for the longer of the two: a clip of 0.2 with a blend of 0.5 settles at 0.5.
    settled_ = !state.loops && time_ >= std::max(length(), state.blend);
}

}  // namespace engine
