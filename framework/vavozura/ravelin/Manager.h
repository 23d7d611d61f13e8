#pragma once

#include <string>
#include <string_view>

#include "engine/base/Service.h"

namespace ZORNFW::VavoZura::Ravelin {

// Brings messages from the server to players who don't have the client open.
class Manager : public engine::Service<Manager> {
public:
    virtual ~Manager() = default;
    virtual void StartInitialize(std::string_view /*secretKey*/, const std::string& /*accountId*/) {}
};

}  // namespace ZORNFW::VavoZura::Ravelin
