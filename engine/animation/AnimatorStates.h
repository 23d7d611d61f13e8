#pragma once

#include <glm/vec4.hpp>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Curve.h"

namespace engine {

// Something that a clip tells the components on its animator's node: an action by name ("" for a plain number) with its
// number or text.
struct AnimationEvent {
    std::string action;
    int number = 0;
    std::string text;
};

// The states of an animator, the clip that each of them plays, and how it gets from one to the other. Read from a
// template once and shared by all that are made of it.
struct AnimatorStates {
    // One property of one node over the time of a clip.
    struct Track {
        struct Key {
            float time;
            glm::vec4 value;
        };
        std::string node;      // below the animator's; the animator's own when empty
        std::string property;  // "alpha", "pos", "Image.color"
        std::vector<Key> keys;
        Curve ease{};           // from each key to the next
        bool relative = false;  // added to what was there before
    };
    struct State {
        std::string name;
        float length = 0;
        float speed = 1;
        bool loops = false;
        std::string motion{};  // of the models on the node and below it
        float blend = 0;       // seconds in which the motion takes over from the one before
        std::vector<Track> tracks{};
        std::vector<std::pair<float, AnimationEvent>> events{};  // by time
    };
    enum class Kind { Trigger, Bool, Int, Float };
    struct Parameter {
        std::string name;
        Kind kind;
    };
    struct Condition {
        enum class Test { Set, NotSet, Equal, NotEqual, More, Less };
        int parameter;
        Test test = Test::Set;
        float value = 0;
    };
    struct Transition {
        std::optional<int> from;  // none: from every state
        int to;
        bool atEnd = false;  // only when the clip, or a round of it, is over
        std::vector<Condition> conditions{};
    };

    std::vector<State> states;  // the first is the default
    std::vector<Parameter> parameters;
    std::vector<Transition> transitions;  // the first that is possible is taken

    const Parameter* parameter(std::string_view name) const;
    const State* state(std::string_view name) const;
};

}  // namespace engine
