#pragma once

#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/World.h"

namespace tests {

// How brightly what lies behind the devils glows on a stage; 1 is as bright as it was painted.
inline float brightnessOf(const char* backdrop) {
    const auto mesh = engine::World::current().findByTag("scene")->findBelow(backdrop)->below<engine::MeshRenderer>();
    const engine::Material& shown = *mesh.back()->materials.front();
    return shown.get("_SelfIllumination", 1.0f);
}

}  // namespace tests
