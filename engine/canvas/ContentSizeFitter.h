#pragma once

#include "engine/canvas/LayoutPart.h"

namespace engine {

// Makes its node as large as what is in it: a text, or a layout's children.
class ContentSizeFitter : public LayoutPart {
public:
    explicit ContentSizeFitter(bool width = true, bool height = true) : fits_{width, height} {}
    bool fits(int axis) const { return fits_[axis]; }
    void setFits(int axis, bool fits);

    void arrange(int axis) override;

private:
    bool fits_[2];
};

}  // namespace engine
