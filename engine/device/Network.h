#pragma once

#include "engine/base/Service.h"

namespace engine {

// Whether the device has any network; the loopback counts, since a server can run on the same machine.
class Network : public Service<Network> {
public:
    virtual ~Network() = default;
    virtual bool isReachable() const;
};

}  // namespace engine
