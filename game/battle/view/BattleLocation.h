#pragma once

#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace Ashgrove::Scenes::Battle {

// A place on a stage where a battle can stand: the party looks along its node's forward axis.
class BattleLocation : public engine::Component {
public:
    float minRotY = 0, maxRotY = 0;  // degrees to the right by which the battle may be turned
    FIELDS(minRotY, maxRotY)
};

}  // namespace Ashgrove::Scenes::Battle
