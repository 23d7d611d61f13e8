#pragma once

#include "game/common/sys/scene/Attribute.h"

namespace Ashgrove::Sys::Scene {

// Into a scene from which everything starts anew: no way leads back from it.
inline AttributeRef anew(ZORNFW::Scene::Handover argument = {}) {
    const AttributeRef attribute = Attribute::NoReturn(std::move(argument));
    attribute->clearStack = true;
    return attribute;
}

}  // namespace Ashgrove::Sys::Scene
