#pragma once

#include <functional>
#include <string>

#include "engine/world/Component.h"
#include "framework/ab/Bundle.h"

namespace ZORNFW::Ab {

// Put on the node that will show an asset of the bundle server: the asset is called for through ProxyManager::Load, and
// lives at least as long as the proxy that got it.
class LoadProxy : public engine::Component {
public:
    std::function<void(const Asset&, LoadProxy&)> onLoaded;
    std::function<void()> onFailed;

protected:
    void destroyed() override;

private:
    friend class ProxyManager;
    std::string file_;                // that it waits for or holds
    engine::RunningRoutine waiting_;  // while its node isn't active
};

}  // namespace ZORNFW::Ab
