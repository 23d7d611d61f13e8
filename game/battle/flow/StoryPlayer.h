#pragma once

#include "engine/base/Routine.h"

namespace Ashgrove::Scenes::Battle {

// Tells one story in the place of the battle, which ends it by letting go of its player.
class StoryPlayer {
public:
    virtual ~StoryPlayer() = default;

    // Calls for pictures and sounds, one group at a time. Given where a group begins, says where the next one does; 0
    // or less after the last.
    virtual int RequestResources(int index) = 0;
    virtual bool isLoading() const = 0;
    // Ends with the story, also with one that breaks off.
    virtual engine::Routine Play() = 0;
};

}  // namespace Ashgrove::Scenes::Battle
