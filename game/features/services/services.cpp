#include "game/features/services/services.h"

#include "framework/vavozura/quarvel/Manager.h"
#include "framework/vavozura/ravelin/Manager.h"
#include "framework/vavozura/tolvane/Manager.h"
#include "game/common/Connect.h"
#include "game/common/static/service.h"
#include "game/common/static/session.h"

namespace Ashgrove::Sys::Plugin {

namespace Static = Common::Static;
namespace VavoZura = ZORNFW::VavoZura;

void startServices(const std::string& account) {
    const auto courier = [](bool isDisableDialog) -> VavoZura::Courier {
        return [=](const auto& request, auto answer) {
            Common::Connect::Request(request, std::move(answer),
                                     {.indicator = false, .isDisableDialog = isDisableDialog});
        };
    };
    if (!account.empty()) {
        VavoZura::Tolvane::Manager::current().StartInitializeReward(account, courier(true));
        VavoZura::Ravelin::Manager::current().StartInitialize(Static::RavelinSecretKey(), account);
    }
    VavoZura::Quarvel::Manager::current().StartInitialize(Static::QuarvelCustomScheme(), courier(false),
                                                          [](const std::string& message) {
                                                              Static::QuarvelRewardMessage = message;
                                                              Static::HasNewQuarvelRewardMessage = !message.empty();
                                                          });
}

}  // namespace Ashgrove::Sys::Plugin
