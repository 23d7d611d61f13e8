#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::TransferEntry {

class Control;

// Gets the account ready for another device: shows its transfer id and sets the password for it.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "transfer_entry"; }
};

}  // namespace Ashgrove::Scenes::TransferEntry
