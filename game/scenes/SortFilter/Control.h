#pragma once

#include "game/common/scene/Screen.h"

namespace Ashgrove::Scenes::SortFilter {

// Asks how a list is to be sorted and filtered, whatever is in it.
class Control : public Common::Scene::PopUp {
private:
    void open() override;
};

}  // namespace Ashgrove::Scenes::SortFilter
