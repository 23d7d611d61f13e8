#include "game/features/services/services.h"

#include "framework/vavozura/Campaign.h"
#include "framework/vavozura/ravelin/Manager.h"
#include "framework/vavozura/tolvane/Manager.h"
#include "game/common/Connect.h"
#include "game/common/context/session.h"
#include "game/common/settings.h"
#include "game/common/static/service.h"
#include "game/common/static/session.h"

namespace Ashgrove::Sys::Plugin {

namespace Static = Common::Static;
namespace VavoZura = ZORNFW::VavoZura;

namespace {

engine::Ref<VavoZura::Campaign> invitations;

VavoZura::Courier courier(bool isDisableDialog) {
    if (!Common::Context::isLogin) return {};
    return [=](const auto& request, auto answer) {
        Common::Connect::Request(request, std::move(answer), {.indicator = false, .isDisableDialog = isDisableDialog});
    };
}

}  // namespace

void addServices(engine::Node& managers) {
    managers.add<VavoZura::Tolvane::Manager>();
    managers.add<VavoZura::Ravelin::Manager>();
    invitations = managers.add<VavoZura::Campaign>(VavoZura::Campaign::Kind::Quarvel);
}

void connectServices() {
    namespace Settings = Common::Settings;
    VavoZura::Tolvane::Manager::Instance()->StartInitialize({std::string(Settings::offerConsumerKey),
                                                             std::string(Settings::offerSecretKey),
                                                             std::string(Settings::offerActionId)});
}

void startServices(const std::string& account) {
    if (account.empty()) return;
    VavoZura::Tolvane::Manager::Instance()->StartInitializeReward(account, courier(true));
    VavoZura::Ravelin::Manager::Instance()->StartInitialize(Static::RavelinSecretKey(), account);
    invitations->StartInitialize(Static::QuarvelCustomScheme(), courier(false), [](const std::string& message) {
        Static::QuarvelRewardMessage = message;
        Static::HasNewQuarvelRewardMessage = !message.empty();
    });
}

void stopServices() { invitations->stop(); }

}  // namespace Ashgrove::Sys::Plugin
