#include "framework/vavozura/ravelin/Manager.h"

#include "framework/vavozura/tolvane/Manager.h"

namespace ZORNFW::VavoZura::Ravelin {

void Manager::OnSingletonAwake() {
    hearing_ = Handler::current().onMessage.add([this](const std::string& name, const std::string& token) {
        if (name == "OnDeviceTokenRegistered") onDeviceTokenRegistered(token);
    });
}

void Manager::OnSingletonDestroy() { Handler::current().onMessage.remove(hearing_); }

void Manager::StartInitialize(std::string_view secretKey, const std::string& accountId) {
    Handler::current().call("SetReceiverName", {node().name()});
    Handler::current().call("SetSecretKey", {std::string(secretKey)});
    Handler::current().call("RegisterGUID", {accountId});
}

std::string Manager::DeviceToken() const { return Handler::current().call("getDeviceToken", {}); }

void Manager::update() {
    const auto& offers = Tolvane::Manager::Instance();
    if (initTolvaneId_ || !offers->isSettled()) return;
    initTolvaneId_ = true;
    Handler::current().call("RegisterTolvaneID", {offers->TolvaneID()});
}

}  // namespace ZORNFW::VavoZura::Ravelin
