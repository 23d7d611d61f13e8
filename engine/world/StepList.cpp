/*
 * Keeps each member's index in the member itself, so that adding twice does nothing and removing
 * needs no search.
 */
#include "engine/world/StepList.h"

#include "engine/world/Component.h"

namespace engine {

void StepList::add(Component& component) {
    int& slot = component.slots_[slot_];
    if (slot >= 0) return;
    slot = int(members_.size());
    members_.push_back(&component);
}

void StepList::remove(Component& component) {
    int& slot = component.slots_[slot_];
    if (slot < 0) return;
    // Erasing here would shift the members under a running loop; tidy closes the gap afterwards.
    members_[slot] = nullptr;
    slot = -1;
    ++gaps_;
}

void StepList::tidy() {
    if (gaps_ == 0) return;
    gaps_ = 0;
    std::erase(members_, nullptr);
    for (size_t i = 0; i < members_.size(); ++i) members_[i]->slots_[slot_] = int(i);
}

}  // namespace engine
