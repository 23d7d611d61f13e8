#pragma once

#include <vector>

namespace engine {

class Component;

// The components that want one of the frame's steps. They may come and go while the list runs.
class StepList {
public:
    explicit StepList(int slot) : slot_(slot) {}

    void add(Component& component);
    void remove(Component& component);

    // Calls each; those added meanwhile wait for the next frame.
    template <class Call>
    void run(Call&& call) {
        for (size_t i = 0, end = members_.size(); i < end; ++i)
            if (members_[i]) call(*members_[i]);
        tidy();
    }

private:
    void tidy();

    std::vector<Component*> members_;
    int slot_;
    int gaps_ = 0;
};

}  // namespace engine
