#pragma once

#include <string_view>

#include "engine/base/Service.h"
#include "framework/vavozura/Courier.h"

namespace ZORNFW::VavoZura::Tolvane {

// Offers for which players get CP, and a banner for them on the title.
class Manager : public engine::Service<Manager> {
public:
    virtual ~Manager() = default;

    virtual void StartInitialize(std::string_view /*consumerKey*/, std::string_view /*secretKey*/,
                                 std::string_view /*actionId*/) {}
    // Who the player is; heard only once the service is connected.
    virtual void StartInitializeReward(const std::string& /*accountId*/, const Courier&) {}
    virtual void OpenBanner() {}
    virtual void CloseBanner() {}
};

}  // namespace ZORNFW::VavoZura::Tolvane
