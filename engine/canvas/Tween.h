#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "engine/base/Curve.h"
#include "engine/base/Event.h"
#include "engine/world/Component.h"

namespace engine {

// Moves one thing of its node from a start to an end. It is enabled while it runs.
class Tween : public Component {
public:
    float duration = 1, delay = 0;  // seconds
    Curve curve;
    bool realTime = false;  // also while the game is paused or slowed
    Event<> onFinished;

    // From the start on, after the delay.
    void play();

protected:
    void enabled() override { time_ = 0; }
    void update() override;
    // 0 is the start and 1 the end; a curve may go beyond both.
    virtual void apply(float share) = 0;

    // The node's tween of a kind, made on first use; what an earlier move still had to do on finishing is dropped.
    template <class T>
    static Ref<T> begin(Node& node, float duration, float delay);

private:
    float time_ = 0;
};

// The place on a canvas (anchored position), or in the open.
class PositionTween : public Tween {
public:
    glm::vec3 from{0}, to{0};
    static glm::vec3 place(const Node& node);
    static Ref<PositionTween> begin(Node& node, float duration, glm::vec3 to, float delay = 0);

protected:
    void apply(float share) override;
};

class ScaleTween : public Tween {
public:
    glm::vec3 from{1}, to{1};
    static Ref<ScaleTween> begin(Node& node, float duration, glm::vec3 to, float delay = 0);

protected:
    void apply(float share) override;
};

// How much is seen of everything on the node and below it.
class AlphaTween : public Tween {
public:
    float from = 1, to = 0;
    static Ref<AlphaTween> begin(Node& node, float duration, float to, float delay = 0);

protected:
    void apply(float share) override;
};

}  // namespace engine
