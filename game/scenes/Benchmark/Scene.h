#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Benchmark {

class Control;

// Devils fight on a stage, once on each device, while the client finds out how much it can show there.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "benchmark"; }
};

}  // namespace Ashgrove::Scenes::Benchmark
