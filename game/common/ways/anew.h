#pragma once

#include "game/common/ways/Attribute.h"

namespace Ashgrove::Sys::Scene {

// Into a scene from which everything starts anew: no way leads back from it.
inline AttributeRef anew(Destination to, bool unload = false) {
    const AttributeRef way = Attribute::NoReturn(std::move(to));
    way->clearStack = true;
    way->unload = unload;
    return way;
}

}  // namespace Ashgrove::Sys::Scene
