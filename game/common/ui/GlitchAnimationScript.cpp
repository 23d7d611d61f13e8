/*
 * Gives the graphic on its node a material of its own and copies the component's fields into it at
 * each lateUpdate, so a changed field shows without any further call. As the material isn't
 * shared, two such components on different nodes don't disturb each other.
 */
#include "game/common/ui/GlitchAnimationScript.h"

#include "engine/canvas/Graphic.h"
#include "engine/space/Material.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common::UI {

// The node must have a Graphic. The values are written here once as well, so that the material
// doesn't wait for the first lateUpdate with none set.
void GlitchAnimationScript::created() {
    material_ = std::make_shared<engine::Material>("Glitch");
    node().get<engine::Graphic>()->setMaterial(material_);
    lateUpdate();
}

void GlitchAnimationScript::lateUpdate() {
    material_->set("_Color", glm::vec4(color.r, color.g, color.b, color.a));
    material_->set("_ColorPhaseDir", colorPhaseDir);
    // The names must match those in the shader; a new float field needs an entry here and in
    // FIELDS.
    const std::pair<const char*, float> values[] = {{"_Alpha", alpha},
                                                    {"_OffsetU", offsetU},
                                                    {"_OffsetV", offsetV},
                                                    {"_Rotation", rotation},
                                                    {"_Scale", scale},
                                                    {"_PixelGlitchIntensity", pixelGlitchInt},
                                                    {"_PixelGlitchWidth", pixelGlitchWidth},
                                                    {"_PixelGlitchAnim", pixelGlitchAnim},
                                                    {"_PixelGlitchDir", pixelGlitchDir},
                                                    {"_ColorPhaseInt", colorPhaseInt},
                                                    {"_Scanline", scanline},
                                                    {"_ScanlineSpd", scanlineSpd},
                                                    {"_PixelCountU", pixelCountU},
                                                    {"_PixelCountV", pixelCountV}};
    for (const auto& [name, value] : values) material_->set(name, value);
}

}  // namespace Ashgrove::Common::UI
