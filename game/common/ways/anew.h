#pragma once

#include "game/common/ways/Attribute.h"

namespace Ashgrove::Sys::Scene {

// Into a scene from which everything starts anew: no way leads back from it.
inline AttributeRef anew(Destination to = {}) {
    const AttributeRef attribute = Attribute::NoReturn(std::move(to));
    attribute->clearStack = true;
    return attribute;
}

}  // namespace Ashgrove::Sys::Scene
