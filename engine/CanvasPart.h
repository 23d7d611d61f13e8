#pragma once

#include "engine/Component.h"

namespace engine {

class Canvas;

// A component that has a say in what the canvas above it shows.
class CanvasPart : public Component {
public:
    // The nearest canvas on this node or above it; none for a node in the open.
    const Ref<Canvas>& canvas() const { return canvas_; }

protected:
    void enabled() override;
    void disabled() override;
    void rehung() override;

private:
    friend class Canvas;
    void findCanvas();

    Ref<Canvas> canvas_;
};

}  // namespace engine
