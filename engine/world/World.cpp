/*
 * Drives the frame and decides when components start, run and go. A component that becomes live
 * waits in starting_, joins the update lists it wants once started, and leaves them when it stops
 * being live. Ended routines are only marked, and dying nodes only listed, until a fixed point of
 * the frame, so that steps can stop or destroy things while the loops run. Component steps go
 * through guard, so a standard exception in one is logged and the frame goes on.
 */
#include "engine/world/World.h"

#include "engine/base/log.h"
#include "engine/device/Screen.h"

namespace engine {
namespace {

World* currentWorld = nullptr;

}  // namespace

// Shared by the world's list and the handles. Setting over is all that stopping does; the routine
// itself is dropped later.
struct RunningRoutine::State {
    Ref<Component> owner;
    Routine routine;
    bool over = false;
};

// The newest world is the current one and remembers the one before, so nested worlds must go in
// reverse order.
World::World() : screen_(std::make_unique<Screen>()), outer_(std::exchange(currentWorld, this)) {}

World::~World() {
    while (!roots_.empty()) roots_.front()->destroyNow();  // whose last steps may make or destroy others
    // Last steps may still ask for the current world, so the outer one is put back only after
    // this.
    bury();
    currentWorld = outer_;
}

World& World::current() {
    if (!currentWorld) throw std::logic_error("there is no world yet");
    return *currentWorld;
}

const FrameTime& frameTime() { return World::current().time(); }

Screen& screen() { return World::current().screen(); }

void World::report(const Component& component, const char* step, const std::exception& error) {
    logError(component.node().path() + ": " + step + ": " + error.what());
}

void World::step(float seconds) {
    time_.unscaledDelta = seconds;
    // A frame of 2 seconds at scale 0.5 gives 1/3 * 0.5 = 1/6, while unscaledDelta stays 2.
    time_.delta = std::min(seconds, 1 / 3.0f) * time_.scale;
    time_.unscaledTime += time_.unscaledDelta;
    time_.time += time_.delta;
    ++time_.frame;

    phases_[int(Phase::Input)]();
    phases_[int(Phase::Touches)]();
    start();
    updates_.run([this](Component& component) { guard(component, "update", [&] { component.update(); }); });
    runRoutines();
    phases_[int(Phase::Animation)]();
    lateUpdates_.run(
        [this](Component& component) { guard(component, "late update", [&] { component.lateUpdate(); }); });
    // Before layout and drawing, so that neither meets what was destroyed during this frame's
    // updates.
    bury();
    phases_[int(Phase::Layout)]();
    phases_[int(Phase::Drawing)]();
}

// Also starts what is made by the start steps themselves.
void World::start() {
    for (size_t i = 0; i < starting_.size(); ++i) {
        // A copy, since a start step may add to starting_ and move its elements.
        const Ref<Component> component = starting_[i];
        // A component switched off and on again before its start is listed twice; started_ makes
        // the second entry do nothing.
        if (!component || !component->live_ || component->started_) continue;
        component->started_ = true;
        guard(*component, "started", [&] { component->started(); });
        // The start step may have destroyed or disabled its own component. If it was only
        // disabled, setLive adds it to the lists when it is enabled again.
        if (!component || !component->live_) continue;
        if (component->steps_.update) updates_.add(*component);
        if (component->steps_.lateUpdate) lateUpdates_.add(*component);
    }
    starting_.clear();
}

void Component::setLive(bool live) {
    if (live == live_) return;
    live_ = live;
    World& world = World::current();
    if (!live) {
        world.updates_.remove(*this);
        world.lateUpdates_.remove(*this);
    } else if (!started_) {
        world.starting_.emplace_back(this);
    } else {
        if (steps_.update) world.updates_.add(*this);
        if (steps_.lateUpdate) world.lateUpdates_.add(*this);
    }
    world.guard(*this, live ? "enabled" : "disabled", [&] { live ? enabled() : disabled(); });
}

// Routines

namespace {

// What a stopped routine holds goes now, also when somebody still has its handle.
void dropEnded(std::vector<std::shared_ptr<RunningRoutine::State>>& routines) {
    // The routines are destroyed when this goes out of scope, after erase_if has finished, so
    // their ends find the list whole.
    std::vector<Routine> ended;  // their ends may start and stop others
    std::erase_if(routines, [&](const auto& state) {
        if (state->over) ended.push_back(std::move(state->routine));
        return state->over;
    });
}

}  // namespace

// Runs the routine up to its first pause at once, within the caller. One that finishes or throws
// there never enters the list, and its handle reads as not running.
RunningRoutine Component::run(Routine routine) {
    auto state = std::make_shared<RunningRoutine::State>(this, std::move(routine));
    RunningRoutine handle(state);
    World& world = World::current();
    world.guard(*this, "routine", [&] {
        state->over = true;  // also when it throws
        state->over = !state->routine.next();
    });
    if (!state->over) world.routines_.push_back(std::move(state));
    return handle;
}

bool RunningRoutine::isRunning() const { return state_ && !state_->over; }

void RunningRoutine::stop() {
    if (state_) state_->over = true;
}

void World::runRoutines() {
    // With the end fixed beforehand, routines started during this pass take their next step in the
    // next frame.
    for (size_t i = 0, end = routines_.size(); i < end; ++i) {
        RunningRoutine::State* state = routines_[i].get();  // stays in the list until all have run
        if (state->over) continue;
        guard(*state->owner, "routine", [&] {
            bool more = false;
            try {
                more = state->routine.next();
            } catch (...) {
                state->over = true;
                throw;
            }
            // Only ever set, not assigned from more: a routine that stopped itself during next()
            // must stay stopped.
            if (!more) state->over = true;
        });
    }
    dropEnded(routines_);
}

// Marks without erasing, because runRoutines may be going through the list right now.
void World::stopRoutines(const Component& owner) {
    for (const auto& state : routines_)
        if (state->owner.get() == &owner) state->over = true;
}

// Destruction

void World::bury() {
    // By index, and until there is none: the last steps may destroy more.
    do {
        for (size_t i = 0; i < dyingNodes_.size(); ++i)
            if (const Ref<Node> node = dyingNodes_[i]) node->destroyNow();
        dyingNodes_.clear();
        for (size_t i = 0; i < dyingComponents_.size(); ++i)
            if (const Ref<Component> component = dyingComponents_[i]) bury(*component);
        dyingComponents_.clear();
    } while (!dyingNodes_.empty());
    dropEnded(routines_);
    dead_.clear();
}

// The order matters: the disabled and destroyed steps run while handles to the component still
// work, and only then does it expire.
void World::bury(Component& component) {
    component.setEnabled(false);
    if (component.created_) guard(component, "destroyed", [&] { component.destroyed(); });
    component.stopRoutines();
    auto& siblings = component.node_->components_;
    // Looked up only now, as the last steps may have changed the node's list.
    const auto place = std::ranges::find(siblings, &component, &std::unique_ptr<Component>::get);
    component.expire();
    dead_.push_back(std::move(*place));
    siblings.erase(place);
}

void World::clear() {
    for (const auto& root : roots_)
        if (!root->outlivesScenes_) root->destroy();
}

// Look-ups

namespace {

// Parents come before their children, and an inactive node hides everything below it.
template <class Matches>
void collect(const Node& node, const Matches& matches, std::vector<Ref<Node>>& found) {
    if (!node.isActive()) return;
    if (matches(node)) found.emplace_back(const_cast<Node*>(&node));
    for (int i = 0; i < node.childCount(); ++i) collect(*node.child(i), matches, found);
}

}  // namespace

std::vector<Ref<Node>> World::findAllByTag(std::string_view tag) const {
    std::vector<Ref<Node>> found;
    for (const auto& root : roots_)
        collect(
            *root, [tag](const Node& node) { return node.tag() == tag; }, found);
    return found;
}

// Walks the whole active tree even though only the first match counts; gives none when nothing
// matches.
Ref<Node> World::findByTag(std::string_view tag) const {
    const auto found = findAllByTag(tag);
    return found.empty() ? Ref<Node>() : found.front();
}

Ref<Node> World::findByName(std::string_view name) const {
    std::vector<Ref<Node>> found;
    for (const auto& root : roots_)
        collect(
            *root, [name](const Node& node) { return node.name() == name; }, found);
    return found.empty() ? Ref<Node>() : found.front();
}

}  // namespace engine
