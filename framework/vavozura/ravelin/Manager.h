#pragma once

#include "engine/base/Action.h"
#include "framework/common/Singleton.h"
#include "framework/vavozura/Bridge.h"

namespace ZORNFW::VavoZura::Ravelin {

// Brings messages from the server to players who don't have the client open.
class Manager : public Common::Singleton<Manager> {
public:
    void StartInitialize(std::string_view secretKey, const std::string& accountId);
    bool IsReady() const { return initTolvaneId_; }
    std::string DeviceToken() const;

    engine::Action<const std::string&> onDeviceTokenRegistered;

protected:
    void OnSingletonAwake() override;
    void OnSingletonDestroy() override;
    void update() override;

private:
    bool initTolvaneId_ = false;  // the offer SDK's id is handed over once
    int hearing_ = 0;
};

using Handler = Bridge<Manager>;

}  // namespace ZORNFW::VavoZura::Ravelin
