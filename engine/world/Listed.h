#pragma once

#include "engine/world/World.h"

namespace engine {

// A member of objects that must be found every frame: all of their kind in this world, in the order in which they were
// made.
template <class T>
class Listed {
public:
    explicit Listed(T* object) : object_(object) { list().push_back(object); }
    ~Listed() { std::erase(list(), object_); }
    Listed(const Listed&) = delete;

    static const std::vector<T*>& all() { return list(); }

private:
    static std::vector<T*>& list() { return World::current().part<std::vector<T*>>(); }

    T* object_;
};

}  // namespace engine
