/*
 * Creates the service managers, starts them and links their callbacks to the game server and the
 * session. addServices has to run first, since the later calls use the managers it adds.
 * startServices hands over callbacks that reach the server only if the session is logged in, so it
 * is called again after a login.
 */
#include "game/features/services/services.h"

#include "framework/vavozura/Campaign.h"
#include "framework/vavozura/ravelin/Manager.h"
#include "framework/vavozura/tolvane/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/session/Session.h"
#include "game/common/settings/identity.h"
#include "game/common/settings/release.h"
#include "game/common/settings/service.h"
#include "game/http/services/messages.h"

namespace Ashgrove::Sys::Plugin {

namespace Static = Common::Static;
namespace VavoZura = ZORNFW::VavoZura;

namespace {

// Set by addServices; startServices and stopServices use it without a test.
engine::Ref<VavoZura::Campaign> invitations;

// Runs unseen: no indicator, no dialog, and the reply is ignored, so a failure isn't reported to
// the player.
void tellTolvaneId(const std::string& id) {
    Game::Connect::Request(Http::Services::RegistTolvaneIdRequest::Create(id), [](const Http::Response&) {},
                           {.indicator = false, .isDisableDialog = true});
}

// Message is the request type of the campaign. The answer gets the reply's info_msg, or the
// connection's own message when there is no reply.
template <class Message>
void claimReward(const std::string& address, const std::string& tolvaneId, const VavoZura::Campaign::Answer& answer) {
    Game::Connect::Request(Message::Create(address, Static::platform, tolvaneId),
                           [answer](const std::shared_ptr<Http::Services::RewardResponse>& reply, int code,
                                    const std::string& message) { answer(code, reply ? reply->info_msg : message); },
                           {.indicator = false});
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
    // Both stay empty before a login, so the services start without a way to call the server.
    engine::Action<const std::string&> tellServer;
    VavoZura::Campaign::Claim claim;
    if (session.isLogin) {
        tellServer = tellTolvaneId;
        claim = claimReward<Http::Services::QuarvelRewardRequest>;
    }
    VavoZura::Tolvane::Manager::Instance()->StartInitializeReward(account, tellServer);
    VavoZura::Ravelin::Manager::Instance()->StartInitialize(Static::RavelinSecretKey(), account);
    invitations->StartInitialize(Static::QuarvelCustomScheme(), claim, [](const std::string& message) {
        session.QuarvelRewardMessage = message;
        // An empty message clears the flag as well as the text, so an old message doesn't stay
        // marked as new.
        session.HasNewQuarvelRewardMessage = !message.empty();
    });
}

// Stops only the campaign; the other two managers are left as they are.
void stopServices() { invitations->stop(); }

}  // namespace Ashgrove::Sys::Plugin
