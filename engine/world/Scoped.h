#pragma once

#include "engine/world/Node.h"

namespace engine {

// Destroys a component's node when it goes: for what a routine shows, so that it never outlives the routine.
template <class Part>
class Scoped {
public:
    explicit Scoped(Ref<Part> part) : part_(part) {}
    Scoped(const Scoped&) = delete;
    ~Scoped() {
        if (part_) part_->node().destroy();
    }

    Part* operator->() const { return &*part_; }

private:
    Ref<Part> part_;
};

}  // namespace engine
