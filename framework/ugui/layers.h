#pragma once

#include "engine/space/Camera.h"
#include "framework/ugui/Manager.h"

// Layers by their names, for cameras that see some of them.
namespace ZORNFW::uGUI {

// 0 for a name that there isn't.
constexpr uint32_t layerBit(std::string_view name) {
    return name == "Default" ? 1u : name == "UI" ? 1u << renderLayer : 0;
}

inline void SetCullingMask(engine::Camera& camera, std::string_view layer, bool isSeen) {
    camera.layers = isSeen ? camera.layers | layerBit(layer) : camera.layers & ~layerBit(layer);
}
inline bool IsCullingMaskEnable(const engine::Camera& camera, std::string_view layer) {
    return (camera.layers & layerBit(layer)) != 0;
}

}  // namespace ZORNFW::uGUI
