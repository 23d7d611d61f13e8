#pragma once

#include "engine/world/Component.h"

namespace ZORNFW::Scene {

// Covers the whole screen while one scene makes way for another. Its node is destroyed after one change, unless the
// transition is stable.
class ITransition : public engine::Component {
public:
    bool IsStable = false;

    // True covers the screen, false uncovers it.
    virtual void Play(bool forward) = 0;
    // The last play has ended. A scene change waits for this.
    virtual bool IsDone() const = 0;
};

}  // namespace ZORNFW::Scene
