#pragma once

#include "framework/common/Singleton.h"

namespace Ashgrove::Common::Context {

// Gets the client ready for the servers that this build belongs to, before the first scene starts.
class Manager : public ZORNFW::Common::Singleton<Manager> {
protected:
    void OnSingletonAwake() override;
    void OnSingletonDestroy() override;
};

// The camera that wipes the screen for scenes without one of their own. Scenes in space switch it off.
void SetEnableClearCamera(bool enable);

}  // namespace Ashgrove::Common::Context
