#pragma once

#include <string_view>

#include "engine/base/Service.h"
#include "framework/vavozura/Courier.h"

namespace ZORNFW::VavoZura::Quarvel {

// Rewards players who opened the client by an invitation, whose address has this scheme.
class Manager : public engine::Service<Manager> {
public:
    virtual ~Manager() = default;

    // What the player is told about the reward, or why there is none.
    using Told = std::function<void(const std::string& message)>;
    virtual void StartInitialize(std::string_view /*customScheme*/, const Courier&, const Told&) {}
};

}  // namespace ZORNFW::VavoZura::Quarvel
