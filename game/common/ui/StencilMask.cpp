/*
 * Sets one stencil reference number on both sides of a mask: StencilMask puts it on the picture's
 * material when created, and StencilMaskItem has the mask put it on the materials of the models
 * below when it starts. Both write to copies, so the source materials keep their own settings.
 */
#include "game/common/ui/StencilMask.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"

namespace Ashgrove::Common::UI {

using engine::Material;

void StencilMask::created() {
    const auto picture = node().get<engine::Graphic>();
    const auto marking = std::make_shared<Material>(material_ ? *material_ : *picture->material());
    marking->set("_Stencil", float(stencilRef_));
    marking->set("_StencilOp", 8.0f);
    marking->set("_ColorMask", isDrawMask_ ? 15.0f : 0.0f);
    picture->setMaterial(marking);
}

void StencilMask::ItemSetup(Material& material) const {
    material.set("_Stencil", float(stencilRef_));
    material.set("_StencilComp", isCut_ ? 5.0f : 4.0f);
}

void StencilMaskItem::started() {
    if (!stencilMask_) stencilMask_ = node().above<StencilMask>();
    const auto canvas = node().above<engine::Canvas>();
    for (const auto& shown : node().below<engine::MeshRenderer>(true)) {
        if (canvas) shown->setSortingOrder(canvas->sortingOrder());
        for (auto& material : shown->materials) {
            // Without a mask, named or above, the models still take the canvas's sorting order,
            // but their materials stay as they are.
            if (!stencilMask_) continue;
            material = std::make_shared<Material>(*material);
            stencilMask_->ItemSetup(*material);
        }
    }
}

}  // namespace Ashgrove::Common::UI
