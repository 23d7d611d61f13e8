#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Routine.h"
#include "engine/world/RunningRoutine.h"

namespace engine {

class Node;
class World;

// A piece of behaviour on a node. The engine calls the protected steps; a component overrides those it needs.
//
//   node active for the first time    created, enabled
//   next frame                        started
//   every frame from then on          update ... lateUpdate
//   node or component off and on      disabled, enabled
//   destruction                       disabled, destroyed
class Component : public Object {
public:
    Node& node() const { return *node_; }

    bool isEnabled() const { return enabled_; }
    void setEnabled(bool enabled);
    // Enabled, and on a node that is active with all those above it.
    bool isLive() const { return live_; }

    // Runs a routine until it ends, is stopped, or the node is deactivated. Its first step is taken inside this call.
    RunningRoutine run(Routine routine);
    void stopRoutines();

    // At the end of the frame.
    void destroy();

protected:
    Component() = default;

    virtual void created() {}
    virtual void started() {}
    virtual void enabled() {}
    virtual void disabled() {}
    virtual void destroyed() {}
    virtual void update() {}
    virtual void lateUpdate() {}
    // The node's place or size changed. Called once, then not again before somebody has read the place.
    virtual void moved() {}
    // The node, or one above it, was given another parent or another place among its siblings.
    virtual void rehung() {}

private:
    friend class Node;
    friend class World;
    friend class StepList;

    // Which steps a class overrides, so that the engine calls no empty ones. Overrides must not be private.
    struct Steps {
        bool update, lateUpdate, moved, rehung;
    };
    template <class T>
    struct Probe : T {
        template <class Step>
        static constexpr bool overrides = !std::is_same_v<Step, void (Component::*)()>;
        static constexpr Steps steps{overrides<decltype(&Probe::update)>, overrides<decltype(&Probe::lateUpdate)>,
                                     overrides<decltype(&Probe::moved)>, overrides<decltype(&Probe::rehung)>};
    };

    void setLive(bool live);

    Node* node_ = nullptr;
    Steps steps_{};
    bool enabled_ = true;
    bool live_ = false;
    bool created_ = false;
    bool started_ = false;
    int slots_[2] = {-1, -1};  // where the world's step lists keep it
};

}  // namespace engine
