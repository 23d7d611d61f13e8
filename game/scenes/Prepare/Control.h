#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Prepare {

// The first scene of every run, before anything is to be seen.
class Control : public Common::Scene::With<Argument> {
public:
    static inline std::string next = Logo::Argument::scene;

private:
    void open() override;
    Routine begin() override;
    void back() override {}
};

}  // namespace Ashgrove::Scenes::Prepare
