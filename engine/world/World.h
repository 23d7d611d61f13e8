#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/world/Node.h"
#include "engine/world/StepList.h"

namespace engine {

struct Screen;

// The time of this frame, read once. Scaled time stands still while the game is paused.
struct FrameTime {
    float delta = 0;          // seconds since the last frame, scaled; at most a third of a second before scaling
    float unscaledDelta = 0;  // seconds since the last frame
    double time = 0;          // seconds since the start, scaled
    double unscaledTime = 0;
    int64_t frame = 0;
    float scale = 1;
};

// All that exists: the root nodes, and the frame that moves them.
//
//   clock - input - touches - start steps - updates - routines - animation - late updates - destruction - layout -
//   drawing
//
// Input, touches, animation, layout and drawing are done by whoever has joined that phase.
class World {
public:
    enum class Phase { Input, Touches, Animation, Layout, Drawing };

    World();
    ~World();
    World(const World&) = delete;
    static World& current();

    // One frame, this many seconds of real time after the last.
    void step(float seconds);
    const FrameTime& time() const { return time_; }
    void setTimeScale(float scale) { time_.scale = scale; }

    // A phase's members are called in the order in which they joined.
    int join(Phase phase, std::function<void()> member) { return phases_[int(phase)].add(std::move(member)); }
    void leave(Phase phase, int member) { phases_[int(phase)].remove(member); }

    // Calls a component's step; an error in it is logged and ends nothing else.
    template <class Step>
    void guard(const Component& component, const char* name, Step&& step) noexcept {
        try {
            step();
        } catch (const std::exception& error) {
            report(component, name, error);
        }
    }

    // What a part of the engine keeps for this world, such as the list of all canvases: made when first asked for, and
    // there until every node is gone.
    template <class T>
    T& part() {
        static const char key = 0;
        for (const auto& [owner, part] : parts_)
            if (owner == &key) return *static_cast<T*>(part.get());
        auto part = std::make_shared<T>();
        parts_.emplace_back(&key, part);
        return *part;
    }

    // Destroys every root node that isn't marked to outlive scenes.
    void clear();
    const std::vector<std::unique_ptr<Node>>& roots() const { return roots_; }
    Ref<Node> findByTag(std::string_view tag) const;  // among active nodes
    std::vector<Ref<Node>> findAllByTag(std::string_view tag) const;
    Ref<Node> findByName(std::string_view name) const;
    // Among active nodes, from the roots on.
    template <class T>
    Ref<T> find() const {
        for (const auto& root : roots_)
            if (const auto found = root->template below<T>(); !found.empty()) return found.front();
        return {};
    }

    Screen& screen() const { return *screen_; }

    // What the device tells the client. Quit is the last thing that the world hears.
    Event<> onPause, onResume, onQuit, onBack;

    // What the client asks of the application that runs it.
    int framesPerSecond = 30;
    void quit() { quitting_ = true; }  // after this frame
    bool isQuitting() const { return quitting_; }

private:
    friend class Node;
    friend class Component;

    static void report(const Component& component, const char* step, const std::exception& error);
    void start();
    void runRoutines();
    void stopRoutines(const Component& owner);
    void bury();
    void bury(Component& component);

    std::unique_ptr<Screen> screen_;
    bool quitting_ = false;
    FrameTime time_;
    Event<> phases_[5];
    std::vector<std::pair<const void*, std::shared_ptr<void>>> parts_;
    std::vector<std::unique_ptr<Node>> roots_;
    StepList updates_{0}, lateUpdates_{1};
    std::vector<Ref<Component>> starting_;
    std::vector<std::shared_ptr<RunningRoutine::State>> routines_;
    std::vector<Ref<Node>> dyingNodes_;
    std::vector<Ref<Component>> dyingComponents_;
    // Destroyed, but perhaps still on the call stack; freed at the end of the frame.
    std::vector<std::unique_ptr<Object>> dead_;
    World* outer_;
};

// Short for World::current().time().
const FrameTime& frameTime();

}  // namespace engine
