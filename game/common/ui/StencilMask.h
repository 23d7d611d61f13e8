#pragma once

#include "engine/base/fields.h"
#include "engine/space/Material.h"
#include "engine/world/Component.h"

namespace Ashgrove::Common::UI {

// Lets things in space, such as the characters of a story, be seen only through the picture on its node, as through a
// keyhole; or everywhere but there.
class StencilMask : public engine::Component {
public:
    // Has what is drawn with this material heed the mask.
    void ItemSetup(engine::Material& material) const;

protected:
    void created() override;

private:
    std::shared_ptr<engine::Material> material_;  // none: the picture's own
    int stencilRef_ = 128;                        // tells masks apart: 16 to 240 in steps of 16
    bool isCut_ = false;                          // things are seen outside the mask
    bool isDrawMask_ = true;                      // the picture itself is seen too
    FIELDS(material_, stencilRef_, isCut_, isDrawMask_)
};

// Marks a model that a mask cuts: the one that it names, or else the nearest above it. It is drawn with that canvas.
class StencilMaskItem : public engine::Component {
protected:
    void started() override;

private:
    engine::Ref<StencilMask> stencilMask_;
    FIELDS(stencilMask_)
};

}  // namespace Ashgrove::Common::UI
